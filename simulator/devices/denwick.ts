import { from } from './words.ts'

/** A string inverter set up as Australia asks, which limits by itself what its meter sees. */
export const denwick: Readonly<Record<number, number>> = {
  // Grid protection: the fast stage's limits, the grid code, the average, the slow stage's, then all trip times.
  ...from(0, 1800, 2650, 4700, 5200, 46),
  ...from(6, 2580, 1900, 2600, 4750, 5150),
  ...from(69, 160, 160, 160, 160, 2000, 1000, 500, 500),
  // The power limit, and the reactive power: the mode and its factors.
  ...from(12, 100, 4, 95, 100, 95, 50, 100),
  63: 5000,
  67: 4,
  // What follows power, frequency and voltage.
  ...from(96, 105, 95),
  ...from(99, 5025, 5, 500, 105, 95),
  ...from(125, 1667, 2200, 2400, 2530, 44, 44, 1, -500),
  135: 1,
  140: 60,
  142: 1,
  // Limits at the meter and for the whole output.
  ...from(147, 600, 1, 0, 4600, 1, 1, 5000, 60),
}
