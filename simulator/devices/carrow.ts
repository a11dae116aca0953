import { brommetAndCarrow } from './brommet.ts'
import { from } from './words.ts'

/** A three-phase hybrid on 380 V with every feature, which keeps its battery for outages. */
export const carrow: Readonly<Record<number, number>> = {
  ...brommetAndCarrow,
  // A fixed power factor.
  13: 1,
  30: 2,
  // In tens of watts.
  63: 800,
  68: 0,
  ...from(81, 100, 1),
  110: 10,
  ...from(143, 0, 1),
  ...from(160, 60, 4980),
  ...from(163, 2200, 2400, 2500, 1, 90, 100, 1, 30),
  ...from(173, 1, 10, 2070, 2070, 1, 1, 1),
  ...from(181, 25, 1, 5020, 1870, 2000),
  187: 60,
  ...from(193, 95, 0, 0, 0b111, 1),
}
