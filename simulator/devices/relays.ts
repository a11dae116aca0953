import type { Order } from '../orders.ts'
import type { Device } from './device.ts'

/** A socket that the inverter switches by radio; what it is set to lies in the settings block. */
export interface Relay {
  paired: boolean
  /** kWh */
  energy: number
}

/** The first one has been at work for a while. */
export const twoRelays = (): Relay[] => [
  { paired: true, energy: 126 },
  { paired: false, energy: 0 },
]

/** Pairs a relay or clears its counter when the order says so. */
export function tellRelays({ relays = [] }: Device, order: Order) {
  for (const [index, relay] of relays.entries()) {
    const told = (register: number, item: string) =>
      'registers' in order ? order.registers.some(({ reg }) => reg === register) : order.optType === item
    if (told(97 + 10 * index, `relay${index + 1}Match`)) relay.paired = true
    if (told(106 + 10 * index, `relay${index + 1}Consum`)) relay.energy = 0
  }
}

/** What the relays do at this moment, under the cloud service's names. */
export function liveRelays({ relays = [], words }: Device, now = new Date()) {
  return relays.map(({ paired, energy }, index) => {
    const on = paired && isOn(words.slice(105 + 10 * index), now)
    return { Status: on ? 1 : 0, Power: on ? 840 : 0, Energy: energy, answer: paired ? 0 : 1 }
  })
}

function isOn([, , mode, start = 0, end = 0, manual]: number[], now: Date) {
  const time = now.getHours() * 256 + now.getMinutes()
  if (mode === 1) return manual === 1
  if (mode === 4) return start <= end ? time >= start && time < end : time >= start || time < end
  // Around noon the sun gives more than the trigger power.
  return (mode === 2 || mode === 3) && now.getHours() >= 10 && now.getHours() < 15
}
