import { computed, onMounted, onUnmounted, ref } from 'vue'
import { type BluetoothObstacle, bluetooth, type NearbyDevice } from '@/bridge/bluetooth'
import { tipsShow } from '@/services/feedback'

const duration = 5_000

/** Searches for devices when the screen shows, and again on demand. To be called while the screen is set up. */
export function useSearch() {
  /** Names by device. Some phones hear of a device first, and then its name. */
  const found = ref(new Map<string, string | undefined>())
  /** Of several devices with one name the first stands for all. */
  const devices = computed(() => {
    const named = [...found.value].map(([id, name = '***']) => ({ id, name }))
    return named.filter(({ name }, index) => named.findIndex(other => other.name === name) === index)
  })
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
      found.value.clear()
      obstacle.value = inTheWay
      isSearching.value = !inTheWay
      if (inTheWay) return false
      timer = setTimeout(stop, duration)
      await bluetooth.search(device => isLate() || hear(device))
      return true
    } catch {
      if (isLate()) return false
      stop()
      tipsShow('OperateFailed')
      return false
    }
  }

  const hear = ({ id, name }: NearbyDevice) => found.value.set(id, name || found.value.get(id))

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
