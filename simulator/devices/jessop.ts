import { gossam } from './gossam.ts'
import { from } from './words.ts'

/** A Gossam's younger sister, set up alike: words of the same meaning hold the same. */
export const jessop: Readonly<Record<number, number>> = {
  ...gossam,
  49: 0,
  // The inner port: its address and speed.
  ...from(167, 1, 6),
  // Its batteries can be warmed.
  170: 1,
  // It starts its generator by itself.
  181: 2,
}
