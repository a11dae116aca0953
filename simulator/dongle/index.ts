import type { Device } from '../devices/device.ts'
import type { Fields } from '../devices/namedFields.ts'
import { carryOut } from '../orders.ts'
import type { Dongle, World } from '../world.ts'
import { chargerKinds } from './chargers.ts'
import { dongleFields, openKinds } from './fields.ts'
import { homeNetworkKinds } from './homeNetwork.ts'
import { selfTest } from './selfTest.ts'
import { settings } from './settings.ts'

export interface DongleRequest {
  fields: Fields
  device: Device
  dongle: Dongle
  world: World
}

export type DongleKinds = Record<string, (request: DongleRequest) => unknown>

/** Every area of requests has a file of its own beside this one. */
const kinds: DongleKinds = { ...settings, ...homeNetworkKinds, ...selfTest, ...chargerKinds }

/** undefined when the phone isn't in the network where a dongle has this address. */
export function answerDongle(world: World, address: 0 | 1, body: string) {
  const dongle = world.dongles.find(({ registrationNumber }) => world.phone.network === `Wifi_${registrationNumber}`)
  const device = world.devices.find(({ registrationNumber }) => registrationNumber === dongle?.registrationNumber)
  if (!dongle || !device || dongle.address !== address) return undefined

  const fields = dongleFields(body)
  const { optType = '', pwd, ...payload } = fields
  const signIn = optType === 'newParaSetting' && fields.subOption === 'pwd'
  if (signIn) return ack(fields.Value === dongle.password)
  const open = openKinds.includes(optType)
  if (!open && pwd !== dongle.password) return ack(false)
  const answer = kinds[optType]
  if (answer) return answer({ fields, device, dongle, world })
  return ack(!open && carryOut(world, 'dongle', device, { optType, fields: payload }))
}

const ack = (accepted: boolean) => (accepted ? 'Y' : 'N')
