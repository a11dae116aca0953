import type { ChargerFlow } from '@/services/api'
import { toNumber } from '@/services/validators'
import { magnitude } from '@/ui/flow/magnitude'

/** The work modes, by their message keys, as a charger numbers them. */
export const workModes = { STOP: 0, FAST: 1, ECO: 2, GREEN: 3 } as const

/** The message key of a work mode; undefined for a code that nobody knows. */
export const modeName = ({ chargeMode }: ChargerFlow): string | undefined =>
  Object.entries(workModes).find(([, mode]) => String(mode) === String(chargeMode))?.[0]

/** What the diagram shows; a power that the service leaves out is unknown, and so is what follows from it. */
export function chargerFlow(told: ChargerFlow) {
  const inverter = toNumber(told.systemPower)
  const grid = toNumber(told.feedInPower)
  const load = toNumber(told.loadPower)
  const charger = toNumber(told.chargePower)
  const otherLoads = inverter - grid - charger
  return {
    figures: {
      inverter: [magnitude(inverter)],
      grid: [magnitude(grid)],
      load: [magnitude(load)],
      otherLoads: [magnitude(otherLoads)],
      charger: [magnitude(charger)],
    },
    powers: { inverter, grid, load, otherLoads, charger },
  }
}
