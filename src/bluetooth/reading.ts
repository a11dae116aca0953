import { onMounted, shallowRef } from 'vue'
import { type DecodedValues, invAdres } from '@/device/invAdres'
import { useWhileShown } from '@/navigation/whileShown'
import { useConnectedInverter } from '@/services/connectedInverter'

/** What the connected inverter measures, read when the screen shows and on demand. To be called while it is set up. */
export function useReading() {
  const inverter = useConnectedInverter()
  const whileShown = useWhileShown()
  /** Both change together. */
  const reading = shallowRef<{ inverterType?: number; values?: DecodedValues }>({ inverterType: inverter.inverterType })

  async function read(): Promise<boolean> {
    const words = await whileShown(inverter.realTime()).catch(() => undefined)
    if (!words) return false
    const { inverterType } = inverter
    reading.value = { inverterType, values: invAdres.getRealTimeData(inverterType, words) }
    return true
  }
  onMounted(read)
  return { reading, read }
}
