import { layouts } from '../../src/device/inverterWords.ts'
import type { Layout } from '../../src/device/realtime.ts'
import type { Device } from './device.ts'
import type { Flow } from './power.ts'

/** Models with two or three grid lines share their power among them. */
const gridLines = (layout: Layout) => ['GridAPower', 'GridBPower', 'GridCPower'].filter(line => line in layout).length

/** Real-time words as the device of a type counts them; a type whose words nobody knows answers zeros. */
export function realTimeWords(device: Device, flow: Flow, totalYield: number) {
  const layout: Layout = (layouts as Record<number, Layout>)[device.inverterType] ?? {}
  const words: number[] = Array(200).fill(0)
  const values = measured(flow, totalYield, gridLines(layout))
  for (const [field, [encoding, word, factor = 1]] of Object.entries(layout)) {
    const counted = Math.round((values[field] ?? 0) / factor)
    words[word] = encoding === 'u8' ? counted & 0xff : counted & 0xffff
    if (encoding.endsWith('32')) words[word + 1] = Math.floor(counted / 0x10000) & 0xffff
  }
  return words
}

function measured(flow: Flow, totalYield: number, lines: number): Record<string, number> {
  const [mainString, otherString] = [Math.round(flow.pv * 0.55), Math.round(flow.pv * 0.45)]
  const voltage = flow.pv ? 318.4 : 0
  const line = Math.round(flow.output / Math.max(1, lines))
  const perLine = (name: string, value: number) =>
    Object.fromEntries(['A', 'B', 'C'].map(letter => [name.replace('?', letter), value]))
  return {
    Yield_Today: flow.yieldToday,
    Yield_Total: totalYield,
    FeedInEnergy: totalYield * 0.42,
    ConsumeEnergy: totalYield * 0.31,
    Vdc1: voltage,
    Vdc2: voltage * 0.96,
    Idc1: voltage && mainString / voltage,
    Idc2: voltage && otherString / (voltage * 0.96),
    PowerDc1: mainString,
    PowerDc2: otherString,
    ...perLine('Grid?Voltage', 221.3),
    ...perLine('Grid?Current', line / 221.3),
    ...perLine('Grid?Power', line),
    ...perLine('Freqac?', 60.01),
    ...perLine('EPS?Voltage', 220),
    feedInPower: flow.feedIn,
    BatteryVoltage: 204.8,
    BAT_Power: flow.battery,
    BatteryTemperature: 27,
    BatteryCapacity: flow.charge,
    RunMode: 2,
  }
}

/** The older protocol sends whole units at places of its own. */
export function olderRealTimeValues(flow: Flow, totalYield: number) {
  const values: number[] = Array(93).fill(0)
  const oneDecimal = (value: number) => Math.round(value * 10) / 10
  return Object.assign(values, {
    6: flow.output,
    8: oneDecimal(flow.yieldToday),
    9: oneDecimal(totalYield),
    10: flow.feedIn,
    11: Math.round(flow.pv * 0.55),
    12: Math.round(flow.pv * 0.45),
    15: flow.battery,
    21: flow.charge,
    41: oneDecimal(totalYield * 0.42),
    42: oneDecimal(totalYield * 0.31),
    43: flow.output,
    68: 2,
  })
}
