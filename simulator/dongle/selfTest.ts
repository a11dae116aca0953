import type { Device } from '../devices/device.ts'
import type { DongleKinds } from './index.ts'

/** Short, so that a person can watch the whole run. */
const testDuration = 1300

/**
 * In the order in which an inverter tests them: the threshold of a protection, the time that is set for it and what
 * the grid has meanwhile, volts or hertz.
 */
const protections = [
  [264.5, 200, 229.6],
  [195.5, 1500, 230.1],
  [34.5, 200, 229.8],
  [50.2, 100, 50.01],
  [49.8, 100, 49.99],
  [51.5, 1000, 50.02],
  [47.5, 4000, 50],
  [253, 3, 230.3],
] as const

const rounded = (value: number, decimals: number) => Number(value.toFixed(decimals))

/** Eleven numbers: the threshold and its time, then for each phase the value that cut it off, the grid's and the time. */
function measured([threshold, time, grid]: (typeof protections)[number]) {
  const isVoltage = grid > 100
  const phases = [0, 1, 2].flatMap(phase => [
    rounded(threshold * (1 + (phase - 1) / 5000), isVoltage ? 1 : 2),
    rounded(grid + (isVoltage ? phase * 0.7 : 0), isVoltage ? 1 : 2),
    rounded(time * (0.97 + phase / 100), time < 10 ? 2 : 0),
  ])
  return [threshold, time, ...phases]
}

function report({ selfTestStart }: Device, now: number) {
  const done = selfTestStart ? Math.min(Math.floor((now - selfTestStart) / testDuration), protections.length) : 0
  const blocks = protections.flatMap((protection, index) => (index < done ? measured(protection) : Array(11).fill(0)))
  // The first test ends with step 2.
  return { data: [done && done + 1, 0, 0, ...blocks] }
}

/** The inverter's test of its grid protection: the phone starts it and asks how far it has got. */
export const selfTest: DongleKinds = {
  SelfTestStart: ({ device, fields }) => {
    if (!device.inverterType || fields.Value !== '10') return 'N'
    device.selfTestStart = Date.now()
    return 'Y'
  },
  SelfTestRequest: ({ device }) => (device.inverterType ? report(device, Date.now()) : 'N'),
}
