import { fennic } from './fennic.ts'
import { from } from './words.ts'

/** A Fennic's younger sister, set up alike: words of the same meaning hold the same. */
export const hollin: Readonly<Record<number, number>> = {
  ...fennic,
  // Its batteries can be warmed.
  49: 1,
  // Each string of panels searches in its own way.
  105: 0x0201,
  // The inner port: its address and speed.
  ...from(113, 1, 6),
  // A Fennic keeps flags here, and these settings a word later.
  ...from(153, 0, 1, 0, 1, 40, 0, 0),
}
