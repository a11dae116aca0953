import { grid } from '../../kit/page'

export const australian = grid(2, 45, 46)
/** Australia and New Zealand. */
export const australasian = grid(2, 22, 45, 46)
export const italian = grid(24)

export const has = {
  /** The power factor follows the power. */
  factorCurve: grid(1, 2, 6, 7, 9, 22, 23, 24, 26, 27, 28, 29, 30, 45, 46),
  /** Reactive power follows the voltage, or is fixed. */
  reactivePower: grid(2, 6, 9, 21, 22, 23, 24, 26, 27, 28, 29, 30, 45, 46),
  /** Power falls while the frequency is too high. */
  droop: grid(0, 1, 2, 4, 6, 7, 9, 11, 12, 16, 17, 18, 19, 22, 23, 24, 26, 27, 28, 29, 30, 45, 46),
}
