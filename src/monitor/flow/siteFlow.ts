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
  /** Of all EV chargers together: what they draw, and their own feed-in. Left out while nobody has told. */
  chargers?: { ChargerPower: number; evfeedin: number }
}

/** Of all PV inputs together. */
export const pvPower = (sample: Figures<'powerdc1' | 'powerdc2' | 'powerdc3' | 'powerdc4'>): number =>
  (sample.powerdc1 ?? 0) + (sample.powerdc2 ?? 0) + (sample.powerdc3 ?? 0) + (sample.powerdc4 ?? 0)

export function valuesOf(sample: FlowSnapshot): LiveFlowValues {
  const { gridpower, batPower1, feedinpower, feedinPowerMeter2 } = sample
  return { pv: pvPower(sample), grid: gridpower, batteryPower: batPower1, feedinpower, feedinPowerMeter2 }
}

/** What the site's diagram shows; a power is left out while a part of it is unknown. */
export function siteFlow(values: LiveFlowValues, { counters, isCharge, chargers: told }: SiteRecord) {
  const chargers = told ?? (isCharge ? undefined : { ChargerPower: 0, evfeedin: 0 })
  const inverter = values.grid ?? 0
  const feedin = values.feedinpower ?? 0
  const grid = chargers && feedin + chargers.evfeedin
  // A counter that the site doesn't have isn't a counter at 0.
  const hasMeter = [grid, counters.feedinenergy, counters.consumeenergy].some(value => value !== 0)
  // The second meter watches another generator: what it gives counts as solar, what it draws as charging.
  const meter2 = values.feedinPowerMeter2 ?? 0
  return {
    pv: (values.pv ?? 0) + Math.max(meter2, 0),
    battery: (values.batteryPower ?? 0) + Math.max(-meter2, 0),
    inverter,
    grid,
    load: chargers && inverter - feedin - chargers.evfeedin - (isCharge ? chargers.ChargerPower : 0),
    charger: chargers?.ChargerPower,
    hasMeter,
  } satisfies FlowPowers
}
