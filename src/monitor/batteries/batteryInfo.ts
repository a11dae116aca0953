import { shallowRef } from 'vue'
import { useRetries, useWhileShown } from '@/navigation/whileShown'
import { API, type BatteryInfo } from '@/services/api'
import { presentSite, region } from '@/services/presentSite'
import { persistent } from '@/services/stored'

/** What the chosen battery reports now; a failed load leaves the last values. */
export function useBatteryInfo() {
  const whileShown = useWhileShown()
  const info = shallowRef<BatteryInfo>({})

  const load = useRetries(async () => {
    const reply = await whileShown(API.getBatteryInfo(region(), { ...presentSite(), inverterSn: persistent.get('sn') }))
    if (reply.success && reply.result[0]) info.value = reply.result[0]
    return reply.success === true
  })
  return { info, load }
}
