import {
  type ClockParts,
  type Device,
  familyOf,
  type Register,
  setClock,
  setNetwork,
  writeRegisters,
} from './devices/device.ts'
import { type Fields, writeNamedFields } from './devices/namedFields.ts'
import { tellRelays } from './devices/relays.ts'
import type { World, Write } from './world.ts'

/** What a road carries to a device, freed of the road's own wrapping. */
export type Order = { optType: string } & (
  | { registers: readonly Register[] }
  | { clock: readonly string[] }
  | { network: readonly [address: string, gateway: string, mask: string] }
  | { fields: Fields }
)

/** Hands an order to the device and notes it; false when the device refuses. */
export function carryOut(world: World, road: Write['road'], device: Device, order: Order) {
  const accepted = obeys(device, order)
  if (accepted) tellRelays(device, order)
  world.writes.push({
    road,
    device: device.serial,
    optType: order.optType,
    ...told(device, order),
    ...(!accepted && { refused: true }),
  })
  return accepted
}

function obeys(device: Device, order: Order) {
  if ('fields' in order) return !device.registerProtocol && writeNamedFields(device, order.optType, order.fields)
  if (!device.registerProtocol) return false
  if ('registers' in order) return writeRegisters(device, order.registers)
  if ('clock' in order) return setClock(device, order.clock.map(Number) as unknown as ClockParts)
  const [address, gateway, mask] = order.network.map(octets => octets.split(',').map(Number))
  return setNetwork(device, address!, gateway!, mask!)
}

function told(device: Device, order: Order): Pick<Write, 'registers' | 'fields'> {
  if ('registers' in order) {
    const secret = [0, ...Object.values(familyOf(device).passwords)]
    const registers = order.registers.map(({ reg, val }) => ({ reg, val: secret.includes(reg) ? '****' : Number(val) }))
    return { registers }
  }
  if ('clock' in order) return { registers: [], fields: { YMDHMS: order.clock.join(',') } }
  if ('network' in order) {
    const [IP, GW, SU] = order.network
    return { registers: [], fields: { IP, GW, SU } }
  }
  const masked = Object.entries(order.fields).map(([name, value]) => [
    name,
    isPassword(order.fields, name) ? '****' : value,
  ])
  return { registers: [], fields: Object.fromEntries(masked) }
}

const isPassword = (fields: Fields, name: string) =>
  /password/i.test(name) || (name === 'Value' && /password|pwd/i.test(fields.subOption ?? ''))
