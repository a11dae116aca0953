/*
 * Turns a site's simulated day into the numbered words that one inverter reports. The inverter's
 * share of the plant goes through dayUntil, whose last step gives the values; these are named,
 * then written into words by a layout. Values and words meet by field name alone: a field without
 * a value becomes 0, and a value without a field is dropped. Relay figures go in last, over
 * whatever the layout put there.
 */
import { layouts, olderLayout } from '../../src/device/inverterWords.ts'
import { byType } from '../../src/device/models.ts'
import type { Layout } from '../../src/device/realtime.ts'
import type { World } from '../world.ts'
import type { Device } from './device.ts'
import { dayUntil, type Flow, type Plant } from './power.ts'
import { liveRelays } from './relays.ts'

/** The inverters of a site share its sun, its battery and its load evenly. */
function plantOf({ sites, devices }: World, { siteId }: Device): Plant {
  const { plant } = sites.find(({ ids }) => ids === siteId) ?? sites[0]!
  // Devices without an inverter type take no share; the 1 keeps the division sound when a site has
  // no inverter.
  const count = devices.filter(other => other.siteId === siteId && other.inverterType).length || 1
  return {
    peakPower: plant.peakPower / count,
    ratedPower: plant.ratedPower / count,
    batterySize: plant.batterySize / count,
    baseLoad: plant.baseLoad / count,
  }
}

/** What an inverter measures now. */
export function inverterWords(world: World, device: Device) {
  // There is always a last step, since the loop in dayUntil runs at least once, for midnight.
  const flow = dayUntil(plantOf(world, device), new Date()).at(-1)!
  const data = realTimeWords(device, flow, 8412.6 + flow.yieldToday)
  for (const [index, { Status, Power, Energy, answer }] of liveRelays(device).entries()) {
    // Five words replace five, so later words keep their places: the first relay fills 58 to 62,
    // the second 63 to 67.
    data.splice(58 + 5 * index, 5, Status, Power, Energy, 0, answer)
  }
  return data
}

/** Real-time words as the inverter counts them; one whose words nobody knows answers zeros. */
function realTimeWords({ inverterType, registerProtocol }: Device, flow: Flow, totalYield: number) {
  const measures = byType<Layout>(layouts, inverterType) ?? {}
  const values = measured(flow, totalYield, Object.keys(measures))
  return registerProtocol ? encoded(measures, 200, values) : encoded(olderLayout, 93, values)
}

/** The words that mean these values. */
export function encoded(layout: Layout, length: number, values: Readonly<Record<string, number | undefined>>) {
  const words: number[] = Array(length).fill(0)
  for (const [field, [encoding, word, factor = 1]] of Object.entries(layout)) {
    const value = values[field] ?? 0
    if (encoding === 'plain') {
      words[word] = Math.round(value * 10) / 10
      continue
    }
    // Masking leaves negatives in two's complement: -500 becomes 65036.
    const counted = Math.round(value / factor)
    words[word] = encoding === 'u8' ? counted & 0xff : counted & 0xffff
    // The low word comes first: 70000 gives 4464, then 1. Rounding down makes the high word of
    // -500 come out as 65535, which carries the sign.
    if (encoding.endsWith('32')) words[word + 1] = Math.floor(counted / 0x10000) & 0xffff
  }
  return words
}

/** Inputs and lines share the power among them, the first input taking a little more. */
function measured(flow: Flow, totalYield: number, fields: readonly string[]): Record<string, number> {
  const count = (form: RegExp) => fields.filter(field => form.test(field)).length
  // A layout without fields for each phase still gets one line, A.
  const [inputs, lines, strings] = [count(/^Vdc/), count(/^Grid.Power/) || 1, count(/^CurrBranch/)]
  const each = (count: number, value: (index: number) => Record<string, number>) =>
    Object.assign({}, ...Array.from({ length: count }, (_, index) => value(index)))
  return {
    ...each(inputs, index => {
      // Two inputs take 1.08 and 0.92 of an even share, which keeps the sum. The Math.max avoids 0
      // / 0 for a single input.
      const power = (flow.pv / inputs) * (1.08 - (0.16 * index) / Math.max(1, inputs - 1))
      // Without sun the voltage is 0, and the current below then stays 0 instead of becoming NaN.
      const voltage = flow.pv && 318.4 - 7.3 * index
      const number = index + 1
      return {
        [`Vdc${number}`]: voltage,
        [`Idc${number}`]: voltage && power / voltage,
        [`PowerDc${number}`]: Math.round(power),
      }
    }),
    ...each(strings, index => ({ [`CurrBranch${index + 1}`]: flow.pv / strings / 318.4 })),
    ...each(lines, index => {
      const phase = 'ABC'.charAt(index)
      const [power, voltage] = [Math.round(flow.output / lines), 221.3 - 0.8 * index]
      return {
        [`Grid${phase}Voltage`]: voltage,
        [`Grid${phase}Current`]: power / voltage,
        [`Grid${phase}Power`]: power,
        [`Freqac${phase}`]: 60.01,
        [`EPS${phase}Voltage`]: 220,
      }
    }),
    Yield_Today: flow.yieldToday,
    Yield_Total: totalYield,
    FeedInEnergy: totalYield * 0.42,
    ConsumeEnergy: totalYield * 0.31,
    InverterPower: flow.output,
    feedInPower: flow.feedIn,
    BatteryVoltage: 204.8,
    BAT_Power: flow.battery,
    BatteryTemperature: 27,
    BatteryCapacity: flow.charge,
    // Pardo counts its modes otherwise.
    RunMode: fields.includes('derateState') ? 3 : 2,
  }
}

/** By inverter type: numbers of faults that are there at any time. */
export const activeFaults: Readonly<Record<number, string>> = { 7: '13,14', 23: '2', 100: '11' }
