import { from } from './words.ts'

/** What Pimbrel and Tarnel keep in the same words: figures for every grid code's settings, set up for Brazil. */
export const pimbrelAndTarnel: Readonly<Record<number, number>> = {
  // Grid protection: the fast limits, the grid code, the average, and the slow limits.
  ...from(0, 1760, 2530, 5750, 6200, 32, 1, 2420, 1870, 2420, 5850, 6100),
  // The power limit, the power-factor mode, and its factors.
  ...from(12, 100, 1, 95, 100, 95, 20, 100),
  // What follows voltage and frequency.
  ...from(96, 105, 98),
  ...from(99, 5020, 5, 200, 108, 92),
  ...from(125, 2000, 2250, 2400, 2530, 20, 40, 1, -500),
  135: 1,
}

/** A single-phase string inverter with a meter. */
export const pimbrel: Readonly<Record<number, number>> = {
  ...pimbrelAndTarnel,
  63: 4600,
  // In Portuguese.
  67: 4,
  // How long each limit may be exceeded.
  ...from(69, 200, 160, 200, 160, 1500, 1000, 400, 400),
  // How long the protections took to trip.
  ...from(137, 96, 84, 160, 60),
  ...from(142, 1, 1, 250),
  ...from(146, 1, 1, 300, 1),
  // The meter and the port, a region, limits for what passes the meter, and inverters in parallel.
  ...from(152, 0, 1, 3, 1, 1, 0, 4600, 1, 0, 5000, 60, 0, 1, 0, 1, 5000),
}
