import { onMounted, ref, shallowRef } from 'vue'
import { type DecodedValues, invAdres } from '@/device/invAdres'
import { reloadRegularly, useLoading, useWhileShown } from '@/navigation/whileShown'
import { useConnectedInverter } from '@/services/connectedInverter'

/** What the connected inverter measures, read when the screen shows and on demand. To be called while it is set up. */
export function useReading() {
  const inverter = useConnectedInverter()
  const whileShown = useWhileShown()
  const inverterType = ref(inverter.inverterType)
  const values = shallowRef<DecodedValues>()

  const read = useLoading(async () => {
    const words = await whileShown(inverter.realTime()).finally(() => {
      inverterType.value = inverter.inverterType
    })
    values.value = invAdres.getRealTimeData(inverterType.value, words)
    return true
  })
  onMounted(read)
  reloadRegularly(read)
  return { inverterType, values, read }
}
