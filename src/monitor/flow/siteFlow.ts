import type { FlowSnapshot } from '@/services/api'
import type { Figures } from '@/services/replies'
import { siteEVchar, siteFlowChar } from '@/ui/flow/powerFlow'

/** Powers in W as a site's inverters report them, whether live or as the cloud's latest sample. */
export type LiveFlowValues = Figures<'pv' | 'grid' | 'batteryPower' | 'feedinpower' | 'feedinPowerMeter2'>

/** What the cloud tells apart from the inverters' powers. */
export interface SiteRecord {
  counters: Pick<FlowSnapshot, 'feedinenergy' | 'consumeenergy'>
  /** The site has an EV charger. */
  isCharge: boolean
  ChargerPower: number
  /** The chargers' own feed-in. */
  evfeedin: number
}

/** Of all PV inputs together. */
export const pvPower = (sample: Figures<'powerdc1' | 'powerdc2' | 'powerdc3' | 'powerdc4'>): number =>
  (sample.powerdc1 ?? 0) + (sample.powerdc2 ?? 0) + (sample.powerdc3 ?? 0) + (sample.powerdc4 ?? 0)

export function valuesOf(sample: FlowSnapshot): LiveFlowValues {
  const { gridpower, batPower1, feedinpower, feedinPowerMeter2 } = sample
  return { pv: pvPower(sample), grid: gridpower, batteryPower: batPower1, feedinpower, feedinPowerMeter2 }
}

export function siteFlow(values: LiveFlowValues, { counters, isCharge, ChargerPower, evfeedin }: SiteRecord) {
  const grid = values.grid ?? 0
  const feedin = (values.feedinpower ?? 0) + evfeedin
  const loadPower = grid - feedin - (isCharge ? ChargerPower : 0)
  // A counter that the site doesn't have isn't a counter at 0.
  const isMeter = [feedin, counters.feedinenergy, counters.consumeenergy].some(value => value !== 0)
  // The second meter watches another generator: what it gives counts as solar, what it draws as charging.
  const meter2 = values.feedinPowerMeter2 ?? 0
  const pv = (values.pv ?? 0) + Math.max(meter2, 0)
  const batteryPower = (values.batteryPower ?? 0) + Math.max(-meter2, 0)
  const powers = [feedin, grid, pv, batteryPower, loadPower, isMeter] as const
  const flags = isCharge ? siteEVchar(...powers, ChargerPower) : siteFlowChar(...powers)
  return { pv, grid, batteryPower, feedin, loadPower, isMeter, flags }
}
