import { from } from './words.ts'

/** A large inverter on 220 V and 60 Hz. */
export const pardo: Readonly<Record<number, number>> = {
  ...from(12, 1, 0, 19, 1, 1),
  // Voltage: three stages up and down, where to reconnect, and their trip times.
  ...from(30, 2420, 2530, 2640, 1870, 1760, 1100, 2330, 1980, 100, 20, 5, 250, 100, 20, 6),
  // Frequency, likewise.
  ...from(45, 6200, 6300, 6400, 5750, 5650, 5600, 6010, 5950, 500, 100, 20, 500, 100, 20, 6),
  ...from(60, 200, 500, 50, 10, 2, 60, 2420),
  ...from(69, 0, -125),
  // Goes on after two minutes, and off after three.
  ...from(72, 1, 120, 180),
  // On, feeding in 80 % at most, with a fixed power factor.
  ...from(75, 175, 800, 1000, 200, 1, -950, -300, 200),
  ...from(83, 1, 1, 1, 1, 0, 1, 1, 0, 0, 0, 0, 1, 0, 1, 1, 0, 1),
  ...from(100, 1, 1, 1),
  // What its makers look at.
  ...from(123, 512, 1023, 0, 4096, 17, 230, 5000, 1, 0, 65535, 12, 0, 88, 3, 0, 0, 250, 7, 0, 41),
}
