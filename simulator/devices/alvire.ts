import { from } from './words.ts'

/** A battery inverter beside somebody's solar plant, set up as Australia asks, with lead-acid batteries. */
export const alvire: Readonly<Record<number, number>> = {
  // Grid protection: the fast stage's limits, the grid code, the average, the slow stage's, then all trip times.
  ...from(0, 1800, 2650, 4700, 5200, 2),
  ...from(6, 2580, 1900, 2600, 4750, 5150),
  ...from(69, 160, 160, 160, 160, 2000, 1000, 500, 500),
  // The power limit, and the reactive power: the mode and its factors.
  ...from(12, 100, 4, 95, 100, 95, 50, 100),
  // Charges in two periods, hour and minute apart.
  ...from(30, 1, 20, 1),
  ...from(35, 2500, 3000, 22, 30, 5, 0),
  ...from(45, 11, 0, 14, 30),
  63: 5000,
  // What follows power, frequency and voltage.
  ...from(96, 105, 95, 1, 5025, 5, 500, 105, 95),
  ...from(125, 1667, 2200, 2400, 2530, 44, 44, 1, 500, 3000, -3000),
  // The backup window.
  ...from(136, 23, 0, 6, 30, 1, 1),
  ...from(146, 1, 1, 2),
  // No Italian model.
  152: 1,
  ...from(161, 4980, 5020, 90, 100, 0, 0, 1),
}
