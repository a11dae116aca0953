import { onMounted, ref, shallowRef } from 'vue'
import { type DecodedValues, invAdres } from '@/device/invAdres'
import { useWhileShown } from '@/navigation/whileShown'
import { showLoading } from '@/services/act'
import { useConnectedInverter } from '@/services/connectedInverter'

/** What the connected inverter measures, read when the screen shows and on demand. To be called while it is set up. */
export function useReading() {
  const inverter = useConnectedInverter()
  const whileShown = useWhileShown()
  const inverterType = ref(inverter.inverterType)
  const values = shallowRef<DecodedValues>()

  /** Answers whether the inverter did. */
  async function read(): Promise<boolean> {
    const words = await whileShown(showLoading(inverter.realTime)).catch(() => undefined)
    inverterType.value = inverter.inverterType
    if (words) values.value = invAdres.getRealTimeData(inverterType.value, words)
    return words !== undefined
  }
  onMounted(read)
  return { inverterType, values, read }
}
