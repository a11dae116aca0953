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
    isSearching.value = true
    const inTheWay = await bluetooth.obstacle()
    // The user may have answered the phone's question after leaving.
    if (mine !== searches) return false
    devices.value = []
    obstacle.value = inTheWay
    isSearching.value = !inTheWay
    if (inTheWay) return false

    timer = setTimeout(stop, duration)
    try {
      await bluetooth.search(found => mine === searches && list(found))
      return true
    } catch {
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
