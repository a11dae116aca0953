import { hourLow as at, from, hourHigh as period } from './words.ts'

/** A three-phase hybrid on 380 V with a lithium battery: every feature, and figures for every grid code's settings. */
export const gossam: Readonly<Record<number, number>> = {
  // Grid protection: the fast stage's limits, the average, the slow stage's, then all trip times.
  ...from(0, 1760, 2530, 5750, 6200, 2420, 1870, 2420, 5850, 6100, 20, 16, 16, 16, 200, 100, 50, 50, 60, 60),
  // Battery levels: on its own use, when feeding in, as a backup.
  ...from(27, 0, 20, 1, 80, 20, 90, 40, 100),
  // Charges at night when power is cheap, and spares the grid in the evening.
  ...from(
    36,
    period(0, 30),
    period(5),
    period(17, 30),
    period(21),
    1,
    period(12),
    period(14),
    period(21, 30),
    period(23),
  ),
  ...from(45, 5, 1, 1000, 0, 1),
  ...from(50, 1, 5400, 4200, 250, 250, 5600),
  // A grid code of the installer's own limits.
  60: 36,
  // Reactive power: the mode, its factors, and what follows the voltage.
  ...from(61, 3, 95, 92, 95, 100, 80, 105, 95, 44, 44, 2070, 2200, 2350, 2500, 1, 10, 5, 200, 500, -500),
  ...from(81, 1, 2420, 2480, 2530, 2580, 10),
  // Less power while the frequency is high, more while it is low.
  ...from(90, 1, 6010, 6050, 5, 5, 1600, 5990, 5950, 5, 5),
  ...from(100, 100, 1, 6, 0, 0, 2, 1, 15, 0, 1, 2, 63, 1, 0),
  ...from(116, 0, 0, 0, 0, 1, 1100, 2640, 98, 100, 50, 20, 20, 5, 10, 30),
  // The dry contact starts a pool pump when there is power to spare.
  ...from(131, 0, 1, 3000, 0, 500, 60, 30, 600, 1, at(9), at(12), at(13), at(16, 30), 2),
  // Limits for feeding in and for the whole output, in tens of watts.
  ...from(145, 1, 0, 1, 500, 1, 1000, 1, 1000, 1, 1200),
  ...from(155, 1600, 1600, 6075, 6200, 5925, 5800, 20, 100, 100, 20, 0, 0, 0x0101, 3800, 0),
  // What this model can do: all but the plain on and off of a generator.
  170: 0b111_1110_1111,
  ...from(171, 0, 40),
  ...from(175, 1, at(4), at(7), at(22), at(23, 30)),
  // A generator behind a transfer switch.
  ...from(181, 1, 500, 0, 0, 1, 0, 0, 20, 0, 0, 2, 0, 30, 90, 240, 60, at(8), at(20), 100),
}
