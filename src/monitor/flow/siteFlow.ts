import type { FlowSnapshot } from '@/services/api'
import type { Figures } from '@/services/replies'
import type { FlowPowers } from '@/ui/flow/layouts'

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

/** What the site's diagram shows. */
export function siteFlow(values: LiveFlowValues, { counters, isCharge, ChargerPower, evfeedin }: SiteRecord) {
  const inverter = values.grid ?? 0
  const grid = (values.feedinpower ?? 0) + evfeedin
  // A counter that the site doesn't have isn't a counter at 0.
  const hasMeter = [grid, counters.feedinenergy, counters.consumeenergy].some(value => value !== 0)
  // The second meter watches another generator: what it gives counts as solar, what it draws as charging.
  const meter2 = values.feedinPowerMeter2 ?? 0
  return {
    pv: (values.pv ?? 0) + Math.max(meter2, 0),
    battery: (values.batteryPower ?? 0) + Math.max(-meter2, 0),
    inverter,
    grid,
    load: inverter - grid - (isCharge ? ChargerPower : 0),
    charger: ChargerPower,
    hasMeter,
  } satisfies FlowPowers
}
