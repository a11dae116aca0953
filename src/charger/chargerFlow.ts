import type { ChargerFlow } from '@/services/api'
import { numFilter } from '@/services/filters'
import { toNumber } from '@/services/validators'

/** Message keys by mode code. */
const modes: Readonly<Record<string, string>> = { 0: 'STOP', 1: 'FAST', 2: 'ECO', 3: 'GREEN' }

/** The message key of a work mode; undefined for a code that nobody knows. */
export const modeName = ({ chargeMode }: ChargerFlow): string | undefined => modes[String(chargeMode)]

/** What the diagram shows; a power that the service leaves out is unknown, and so is what follows from it. */
export function chargerFlow(told: ChargerFlow) {
  const inverter = toNumber(told.systemPower)
  const grid = toNumber(told.feedInPower)
  const load = toNumber(told.loadPower)
  const charger = toNumber(told.chargePower)
  const otherLoads = inverter - grid - charger
  const magnitude = (power: number) => [numFilter(Math.abs(power), 1, 'W')]
  return {
    figures: {
      inverter: magnitude(inverter),
      grid: magnitude(grid),
      load: magnitude(load),
      otherLoads: magnitude(otherLoads),
      charger: magnitude(charger),
    },
    powers: { inverter, grid, load, otherLoads, charger },
  }
}
