import { onMounted, onUnmounted, ref } from 'vue'
import { type BluetoothObstacle, bluetooth, type NearbyDevice } from '@/bridge/bluetooth'
import { tipsShow } from '@/services/feedback'

const duration = 5_000

/** Searches for devices when the screen shows, and again on demand. To be called while the screen is set up. */
export function useSearch() {
  const devices = ref<NearbyDevice[]>([])
  const obstacle = ref<BluetoothObstacle>()
  const isSearching = ref(false)
  let searches = 0
  let timer: ReturnType<typeof setTimeout>

  async function search(): Promise<boolean> {
    stop()
    const mine = ++searches
    // The phone may ask the user first, who may answer after leaving.
    const isLate = () => mine !== searches
    isSearching.value = true
    try {
      const inTheWay = await bluetooth.obstacle()
      if (isLate()) return false
      devices.value = []
      obstacle.value = inTheWay
      isSearching.value = !inTheWay
      if (inTheWay) return false
      timer = setTimeout(stop, duration)
      await bluetooth.search(found => isLate() || list(found))
      return true
    } catch {
      if (isLate()) return false
      stop()
      tipsShow('OperateFailed')
      return false
    }
  }

  /** Of several devices with one name the first stands for all. */
  function list({ id, name = '' }: NearbyDevice) {
    const device = { id, name: name || '***' }
    if (!devices.value.some(({ name }) => name === device.name)) devices.value.push(device)
  }

  function stop() {
    clearTimeout(timer)
    searches++
    if (!isSearching.value) return
    isSearching.value = false
    bluetooth.stopSearch().catch(() => undefined)
  }

  onMounted(search)
  onUnmounted(stop)
  return { devices, obstacle, isSearching, search, stop }
}
