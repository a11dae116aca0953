import { rowsIn } from '../../kit/eitherProtocol'
import { grid, type Protocol } from '../../kit/page'

/** What the grid codes ask for. */
export function gridCodes(protocol: Protocol) {
  const { registersOnly } = rowsIn(protocol)
  const australian = [2, ...registersOnly(45, 46)]
  const australasian = [22, ...australian]
  const voltageRates = [6, 7, 21, 23, 24, 26, 27, 28, 29, 30, 33, ...registersOnly(49)]
  const fixedPower = [...australasian, ...voltageRates]
  const withoutVoltage = [0, 1, 9, 10, 11, 12, 16, 17, 18, 19]
  return {
    australian: grid(...australian),
    australasian: grid(...australasian),
    italian: grid(24, ...registersOnly(49)),
    voltageRates: grid(...voltageRates),
    fixedPower: grid(...fixedPower),
    curve: grid(...fixedPower, ...withoutVoltage),
    droop: grid(1, 6, 7, 9, 23, 24, 26, 27, 28, 29, 30, 33, ...registersOnly(49)),
    offeredModes: [
      { grid: [49], modes: [0, 1, 2] },
      { grid: fixedPower, modes: [0, 1, 2, 3, 4, 5] },
      { grid: withoutVoltage, modes: [0, 1, 2, 3] },
      { grid: [32, 36], modes: [0, 1, 2, 3, 5] },
    ],
  }
}
