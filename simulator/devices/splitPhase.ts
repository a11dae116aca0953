import { hourLow as at, from } from './words.ts'

/** Charges at night and sells in the evening, with a lithium battery on two lines of 110 V. */
const shared = {
  ...from(13, 1, 30, 20, 0, 20, 90),
  ...from(24, 1),
  ...from(31, 20, 50, 0, 0, 5000, 6000),
  ...from(37, at(0, 30), at(5), at(17, 30), at(21), 1),
  ...from(44, at(12), at(14, 15)),
  ...from(47, 1, 6, 40, 5000, 1),
  ...from(53, 1, 10, 5, 95, -500),
  ...from(59, 1, 1, 1, 1, 1, 1, 2, 1, 0, 1, 0),
  ...from(72, 1),
}

/** With every feature. */
export const sabrel: Readonly<Record<number, number>> = {
  ...shared,
  ...from(1, 5),
  ...from(4, 850, 1150, 5820, 6120, 1000, 500, 500, 500),
  ...from(70, 1080, 1100),
  ...from(73, 1, 1, at(4), at(7), at(22), at(23, 30), 0b111111, 1, 0, 95, 1, 98, 1, 2, 1, 1),
  ...from(89, 1, 1, at(17), at(20, 30), at(11), at(13, 45), 3000, 1),
}

/** With every feature. The second and third stages of its grid protection have words of their own. */
export const mordell: Readonly<Record<number, number>> = {
  ...shared,
  ...from(1, 60),
  ...from(4, 950, 1320, 5850, 6120, 2000, 1000, 16, 16),
  ...from(79, 600, 1440, 1000, 160, 1, 500, 160, 5650, 6200, 16, 16, 0b11, 2, 1),
}
