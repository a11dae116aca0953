import { hourLow as at, from } from './words.ts'

/** A single-phase hybrid on 220 V with a lithium battery: every feature, and figures for every grid code's settings. */
export const fennic: Readonly<Record<number, number>> = {
  // Grid protection: the fast stage's limits, the average, the slow stage's, then all trip times.
  ...from(0, 1760, 2530, 5750, 6200, 2420, 1870, 2420, 5850, 6100, 200, 160, 160, 160, 2000, 1000, 500, 500, 60, 60),
  ...from(22, 17),
  // Battery levels: on its own use, when feeding in, as a backup.
  ...from(27, 0, 20, 1, 80, 20, 90, 40, 100),
  // Charges at night when power is cheap, and spares the grid in the evening.
  ...from(36, at(0, 30), at(5), at(17, 30), at(21), 1, at(12), at(14), at(21, 30), at(23)),
  ...from(45, 5, 1, 5000, 0),
  ...from(50, 1, 2700, 2200, 250, 250, 2820),
  ...from(58, 2350, 0, 13),
  // Reactive power: the mode, its factors, and what follows the voltage.
  ...from(61, 3, 95, 100, 100, 95, 90, 2310, 2160, 44, -44, 2070, 2200, 2350, 2500, 500, 2500, -2500),
  ...from(80, 1600, 1, 2420, 2480, 2530, 2580, 10),
  // Less power while the frequency is high, more while it is low.
  ...from(87, 1, 300, 5020, 5, 500, 4980, 5, 500, 30, 0, 90),
  ...from(98, 0, 1, 100, 1, 6, 0, 0, 2, 480, 60, 0, 1, 2, 63),
  ...from(113, 0, 1, 1, at(4), at(7), at(22), at(23, 30)),
  ...from(124, 150, 10, 10, 1, 20, 5, 5005, 4995, 264, 110, 1, 15, 10),
  // The dry contact starts a pool pump when there is power to spare.
  ...from(137, 0, 1, 3000, 0, 500, 60, 30, 600, 1, at(9), at(12), at(13), at(16, 30), 2),
  ...from(151, 0, 0, 0x0101, 0, 1, 0, 1, 40, 0x3fff),
  ...from(162, 5200, 4800, 5075, 4925, 100, 20, 20, 100, 2070, 2150, 2, 3000),
  // When to connect to the grid, and when to come back to it.
  ...from(175, 4900, 5010, 1955, 2530, 60, 1, 4900, 5010, 1955, 2530, 120, 1, 1000),
  ...from(188, 0, 0, 1, 20, 0, 2, at(8), at(20), 100, 0),
  // Peak shaving.
  ...from(200, at(17, 30), at(20, 30), at(11), at(13, 30), 3000, 3500, 1, 2500, 90, 30),
  ...from(210, 1, 1, 5000, 1, 1, 5000, 5500),
}
