import { from } from './words.ts'

/** A string inverter set up as Australia asks, with a pool pump at its dry contact. */
export const sorvat: Readonly<Record<number, number>> = {
  // The grid code, what supports the grid, the scans, power and export.
  ...from(25, 34, 0b0001_0010_0111_1011, 1, 2, 100, 5000),
  ...from(32, 60, 60),
  // Grid protection: voltages, their times, frequencies, their times.
  ...from(34, 2600, 2650, 2750, 1800, 1600, 700, 2580),
  ...from(45, 200, 100, 20, 1000, 200, 100),
  ...from(51, 5200, 5500, 4700, 4500),
  ...from(59, 20, 10, 200, 100),
  // Less power while the frequency is high, more while it is low.
  ...from(63, 5025, 5200, 5015),
  ...from(68, 400, 50, 6000, 2, 4975, 4985),
  ...from(76, 400, 50),
  // Active power by voltage, then reactive power: the mode, its factors, and what follows the voltage.
  ...from(80, 2070, 2200, 2530, 2600, 200, 1000, 1000, 200),
  ...from(89, 10, 4, -500, 95),
  ...from(95, 100, 98, 2415, 2300, 250, 500, 10),
  ...from(103, 2070, 2200, 2400, 2580, 440, -600, 200, 50, 10),
  ...from(115, 1667, 95, 90, 750, 1000, 2600, 1800, 1),
  // Limits for feeding in and for the whole output.
  ...from(125, 0),
  ...from(127, 1, 0b0101, 6000, 5200, 4800, 5500, 6600),
  139: 1,
  ...from(143, 4, 1),
  // The second of two inverters in parallel.
  ...from(147, 1, 0, 12000, 1, 1),
  ...from(152, 1, 2),
  ...from(155, 1, 1500, 300, 30, 240, 1, 9, 0, 12, 0, 13, 0, 16, 30, 50, 50),
}
