import { hourLow as at, from } from './words.ts'

/** A single-phase hybrid of the United States, by IEEE 1547, with its support of the grid set up. */
export const rossan: Readonly<Record<number, number>> = {
  // Grid protection, voltages in percent.
  ...from(0, 50, 120, 5650, 6200, 0),
  ...from(7, 88, 110, 5850, 6120),
  ...from(12, 100, 1, 95),
  // Charges at night when power is cheap, and spares the grid in the evening.
  ...from(30, 1, 20, 1, 3000, 100, 4000, 4500),
  ...from(37, 0, 30, 5, 0, at(23), at(5), at(17, 30), at(21), 12, 0, 14, 30),
  // A network address of its own, and what belongs to it from word 153 on.
  ...from(53, 192, 168, 0, 50, 192, 168, 0, 1),
  ...from(61, 1),
  ...from(63, 5000),
  ...from(68, 1, 10),
  ...from(71, 8, 8, 20, 20, 15000, 15000),
  ...from(95, 1),
  ...from(98, 1),
  // Reactive power by voltage, then active power by frequency and by voltage.
  ...from(105, 440, 0, 0, -440, 1000, 50, 920, 980, 1020, 1080),
  ...from(115, 36, 36, 5, 5, 50, 100, 105, 92, 601, 595),
  ...from(127, 1060, 1100),
  ...from(135, 1, 22, 0, 6, 0),
  ...from(142, 1),
  ...from(151, 70, 100, 255, 255, 255, 0, 0x1c84, 0x2a5f, 0x07d1),
  // All functions but those that exclude the power factor.
  ...from(161, 5990, 6010),
  ...from(164, 0b0011_0111_1111, 1, 250, 10000, 200, 90),
  ...from(170, 6050, 5000, 40, 50, 20, 1),
  // Two evening periods against high demand.
  ...from(176, 2000, 50, 17, 30, 20, 30, 21, 0, 22, 30, 90, 1, 3000),
  ...from(189, 1, 1, 30, 0, 0, 1, 1, 50),
  ...from(200, 1),
  ...from(206, 10000, 2000),
  ...from(209, 300),
  // Reactive power by active power: what is taken from the grid, then what is fed in.
  ...from(214, -10000, 4400, -5000, 0, -2000, 0, 2000, 0, 5000, 0, 10000, -4400, 1000),
  ...from(228, 0, 2500),
}
