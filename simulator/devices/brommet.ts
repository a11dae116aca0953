import { from } from './words.ts'

/** What Brommet and Carrow keep in the same words: figures for every grid code's settings, and a lead-acid battery. */
export const brommetAndCarrow: Readonly<Record<number, number>> = {
  // Grid protection: limits of the fast stage, the grid code, the average, limits of the slow stage.
  ...from(0, 1760, 2530, 5750, 6200, 13, 1, 2420, 1870, 2420, 5850, 6100),
  // Reactive power: a curve and its factors.
  ...from(12, 100, 3, 95, 100, 95, 50, 100),
  // Charges when power is cheap, and once more at noon.
  ...from(30, 1, 20, 1),
  ...from(35, 1500, 2000, 0, 30, 5, 30),
  ...from(45, 12, 0, 14, 0),
  // The network, and what the owner has chosen.
  ...from(53, 192, 168, 0, 50, 192, 168, 0, 1, 1),
  ...from(63, 5000, 0, 1),
  ...from(68, 1, 160, 160, 160, 160, 2000, 1000, 500, 500),
  ...from(95, 1, 105, 95, 1, 5050, 5, 500, 105, 95),
  ...from(125, 1667, 2200, 2400, 2600, 30, 44, 1, -500, 3000, -3000),
  // A backup from the grid in the small hours.
  ...from(135, 1, 0, 30, 5, 30, 1),
  ...from(146, 1, 1, 2),
  ...from(153, 255, 255, 255, 0, 0x1c84, 0x2a5f, 0x07d1),
}

/** A single-phase hybrid on 220 V with every feature. */
export const brommet: Readonly<Record<number, number>> = {
  ...brommetAndCarrow,
  142: 1,
  ...from(161, 4980, 5020, 90, 100, 1, 30),
  ...from(170, 1, 60),
  ...from(174, 0b11111, 1),
  ...from(177, 25),
  ...from(179, 2070, 2200, 2350, 2530, 3, 1),
}
