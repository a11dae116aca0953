import dayjs from 'dayjs'
import { type ShallowRef, shallowRef } from 'vue'
import { useRetries, useWhileShown } from '@/navigation/whileShown'
import { API, type SitePower, type SiteTotals } from '@/services/api'
import { presentSite, region } from '@/services/presentSite'
import type { Success } from '@/services/replies'

/** A record of figures and what loads it; a failed load leaves the last ones. */
export function useFigures<Figures extends object>(
  ask: () => Promise<Success<Figures>>,
): [figures: ShallowRef<Partial<Figures>>, load: () => Promise<boolean>] {
  const whileShown = useWhileShown()
  const figures = shallowRef<Partial<Figures>>({})
  const load = useRetries(async () => {
    const { success, result } = await whileShown(ask())
    if (!success || !result) return false
    figures.value = result as Figures
    return true
  })
  return [figures, load]
}

/** What the site in view has made, and what it makes now. */
export function useSiteFigures() {
  const request = () => ({ ...presentSite(), currentTime: dayjs().format('YYYY-MM-DD HH:mm:ss') })
  const [totals, loadTotals] = useFigures<SiteTotals>(() => API.siteTopData(region(), request()))
  const [power, loadPower] = useFigures<SitePower>(() => API.homePower(region(), request()))
  return { totals, power, load: () => Promise.all([loadTotals(), loadPower()]) }
}
