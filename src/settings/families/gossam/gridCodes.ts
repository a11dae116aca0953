/*
 * Decides by the device's grid code which protection, power and ride-through settings apply. The
 * entries of `codes` are rules to be evaluated against a device, except `modes`, which returns the
 * permitted choices themselves.
 */
import { all, type Device, grid, not, type Rule } from '../../kit/page'
import { factorModes } from '../hybrids/common'
import { australian } from '../hybrids/threePhase/gridParameters'

/**
 * Holds for any device, so a setting that doesn't depend on the grid code still has a rule like
 * its neighbours.
 */
const every: Rule = () => true
/**
 * An exclusion list: a grid code that isn't named here has the setting, whereas a plain `grid`
 * list leaves it out.
 */
const times1 = not(grid(6, 7, 8, 11, 14, 15, 21, 22, 26, 28, 30, 31, 32, 40, 41, 43, 44))
/**
 * Serves both `lowerStart` and `lowerRate`, so an edit moves the two together.
 */
const lowerStart = grid(2, 9, 19, 23, 25, 33, 34, 35, 37, 38, 39, 42)
const rides = grid(0, 1, 2, 4, 5, 19, 23, 25, 27, 28, 29, 33, 34, 35, 36, 37, 42)

/** The power-factor modes that the grid code allows. */
function getPowerFactory(device: Device) {
  // Grid code 7 loses mode 4, and code 12 loses 3 and 4; a code in neither list keeps all six.
  const forbidden = grid(7)(device) ? [4] : grid(12, 16, 17, 18, 20, 24)(device) ? [3, 4] : []
  return factorModes.filter(({ code }) => !forbidden.includes(code))
}

/** The grid codes that have a setting, where Jessop's are others. */
export const codes = {
  protection: {
    times1,
    checking: all(times1, not(grid(3))),
    averageVoltage: grid(0, 1, 2, 4, 5, 6, 9, 12, 16, 17, 18, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    upperStart: grid(0, 1, 2, 4, 5, 9, 10, 19, 20, 23, 24, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    upperDelay: grid(0, 1, 2, 4, 5, 9, 10, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    lowerEnd: grid(2, 4, 9, 19, 34, 35, 38, 39),
    lowerStart,
    lowerRate: lowerStart,
    lowerDelay: grid(1, 2, 9, 19, 23, 25, 33, 34, 35, 37, 38, 39, 42),
  },
  reactivePower: {
    modes: getPowerFactory,
    mode: every,
    factor: every,
    curveLockOut: grid(9, 10, 23, 25, 29, 33, 37, 38, 39, 42),
    curveDelay: grid(0, 1, 2, 4, 5, 9, 10, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    ratios: australian,
    voltages: not(grid(1, 7, 10, 11, 12, 15, 16, 17, 18, 20, 22, 24, 30)),
    slope: grid(9, 38, 39, 40, 41, 43, 44),
    slowness: grid(0, 1, 2, 4, 5, 19, 23, 25, 29, 33, 34, 35, 36, 37, 42),
    delay: grid(9, 38, 39),
    fixed: every,
  },
  activePower: grid(7, 21, 27, 28, 31, 32, 40, 41),
  rideThrough: { switch: not(grid(12, 16, 17, 18)), upper: rides, lower: rides },
  demandResponse: not(grid(1, 12, 16, 17, 18, 33, 36, 37)),
}
