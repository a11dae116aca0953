import { pimbrelAndTarnel } from './pimbrel.ts'
import { from } from './words.ts'

/** A three-phase string inverter. */
export const tarnel: Readonly<Record<number, number>> = {
  ...pimbrelAndTarnel,
  63: 20000,
  // In Portuguese.
  67: 2,
  ...from(138, 1, 250),
  // A third stage, and how long the protections took to trip.
  ...from(142, 2640, 96, 84, 160, 60, 1, 1, 1),
  ...from(151, 1, 0, 1, 0, 1, 1, 60, 1),
}
