import { from } from './words.ts'

/** A three-phase string inverter, with figures for every grid code's settings. */
export const quillon: Readonly<Record<number, number>> = {
  // Grid protection: the fast limits, the grid code, the average, the slow limits, and the direct current let through.
  ...from(0, 1840, 2640, 4750, 5150, 10, 2, 2530, 1950, 2530, 4800, 5100, 200, 100),
  // The power-factor mode, its factors, and what belongs to other modes.
  ...from(13, 3, 95, 100, 90, 50, 100),
  ...from(99, 5020, 5),
  ...from(102, 108, 92),
  // Its address on the bus, its functions, and less power while the voltage is high.
  ...from(125, 12, 0b10101, 2000, 2200, 2500, 2650, 1, 20, 40),
  ...from(136, 11000, 2480, -1500, 1),
}
