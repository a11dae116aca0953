import { from } from './words.ts'

/** A three-phase hybrid on 380 V with a lead-acid battery: every feature, and figures for every grid code's settings. */
export const carrow: Readonly<Record<number, number>> = {
  // Grid protection: limits of the fast stage, the grid code, the average, limits of the slow stage.
  ...from(0, 1760, 2530, 5750, 6200, 13, 1, 2420, 1870, 2420, 5850, 6100),
  // Reactive power: a fixed factor, and those of the curve.
  ...from(12, 100, 1, 95, 100, 95, 50, 100),
  // Keeps the battery for outages.
  ...from(30, 2, 20, 1),
  ...from(35, 2500, 2500, 0, 30, 5, 30),
  ...from(45, 12, 0, 14, 0),
  // The network, and what the owner has chosen. The export limit counts in tens.
  ...from(53, 192, 168, 0, 51, 192, 168, 0, 1, 3),
  ...from(63, 800, 0, 1),
  ...from(68, 0, 160, 160, 160, 160, 2000, 1000, 500, 500),
  ...from(81, 100, 1),
  ...from(95, 1, 105, 95, 1, 5050, 5, 500),
  ...from(110, 10),
  ...from(125, 1667, 2200, 2400, 2600, 30, 44, 1, -500, 3000, -3000),
  // A backup from the grid in the small hours.
  ...from(135, 1, 0, 30, 5, 30, 1),
  ...from(143, 0, 1, 0, 1, 1, 2),
  ...from(153, 255, 255, 255, 0, 0x1c84, 0x2a60, 0x07d1),
  ...from(160, 60, 4980),
  ...from(163, 2200, 2400, 2500, 1, 90, 100, 1, 30),
  ...from(173, 1, 10, 2070, 2070, 1, 1, 1),
  ...from(181, 25, 1, 5020, 1870, 2000),
  ...from(187, 60),
  ...from(193, 95, 0, 0, 0b111, 1),
}
