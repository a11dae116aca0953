import { grid, not } from '../../kit/page'
import { factorModes } from '../hybrids/common'

const times1 = not(grid(0, 3, 6, 7, 8, 11, 14, 15, 21, 22, 26, 28, 30, 31, 32, 40, 41, 43, 44))

/** The grid codes that have a setting, where Gossam's are others. */
export const codes = {
  protection: {
    times1,
    checking: times1,
    averageVoltage: grid(1, 2, 4, 5, 6, 9, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    upperStart: grid(1, 2, 4, 5, 9, 10, 19, 20, 23, 24, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    upperDelay: grid(1, 2, 4, 5, 9, 10, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    lowerEnd: grid(2, 9, 19, 34, 35, 36, 38, 39),
    lowerStart: grid(2, 9, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    lowerRate: grid(2, 9, 12, 16, 17, 18, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    lowerDelay: grid(1, 2, 9, 12, 16, 17, 18, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
  },
  reactivePower: {
    modes: factorModes,
    mode: grid(1, 2, 4, 5, 9, 10, 13, 19, 23, 25, 27, 28, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    factor: grid(1, 2, 4, 5, 13, 19, 23, 25, 27, 28, 29, 33, 34, 35, 36, 37, 42),
    curveLockOut: grid(9, 10, 12, 16, 17, 18, 23, 25, 29, 33, 37, 38, 39, 42),
    curveDelay: grid(1, 2, 4, 5, 9, 10, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42),
    ratios: grid(2, 12, 16, 17, 18, 19, 34, 35),
    voltages: grid(2, 4, 5, 12, 13, 16, 17, 18, 19, 23, 25, 29, 33, 34, 35, 36, 37, 42),
    slope: grid(12, 16, 17, 18),
    slowness: grid(1, 2, 4, 5, 12, 16, 17, 18, 19, 23, 25, 29, 33, 34, 35, 36, 37, 42),
    delay: grid(12, 16, 17, 18),
    fixed: not(grid(0, 3, 6, 7, 8, 11, 14, 15, 20, 21, 22, 24, 26, 30, 31, 32, 40, 41, 43, 44)),
  },
  rideThrough: {
    switch: not(grid(17)),
    upper: grid(2, 4, 5, 12, 19, 23, 25, 27, 28, 29, 33, 34, 35, 36, 37, 42),
    lower: grid(2, 4, 5, 12, 16, 18, 19, 23, 25, 27, 28, 29, 33, 34, 35, 36, 37, 42),
  },
  demandResponse: not(grid(1, 12, 17, 36, 37)),
}
