import { from, hourHigh as period } from './words.ts'

/** A single-phase hybrid on 220 V with a lithium battery of 48 V. */
export const lunnet: Readonly<Record<number, number>> = {
  ...from(5, 1, 1, 13),
  // Grid protection in three stages: voltages and their times, then frequencies and theirs.
  ...from(29, 2420, 2530, 2640, 1870, 1760, 1100, 2420, 1980, 200, 100, 16, 250, 100, 16, 30),
  ...from(44, 6100, 6200, 6300, 5850, 5750, 5700, 6010, 5950, 500, 100, 16, 500, 100, 16, 30),
  ...from(59, 500, 1000, 100, 20, 1, 60, 2420),
  ...from(68, 1, 175, 0, 1000, 1000, 1, 950, -100),
  // Checks, with the ways of riding through at the end.
  ...from(77, 1, 1, 1, 1, 0, 1, 1, 0, 0, 0, 0, 1, 0, 0, 1, 0, 1, 0, 1, 1, 1, 1),
  ...from(99, 0, 0, 1, 576, 564, 480, 1000, 1000),
  // Battery levels: on its own use, as a backup, when feeding in.
  ...from(110, 1, 80, 15, 90, 40, 60, 20),
  ...from(117, period(0, 30), period(5), period(17, 30), period(21)),
  ...from(121, period(12), period(14), period(21, 30), period(23)),
}
