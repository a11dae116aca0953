import { atDongle } from '../devices/chargerClock.ts'
import { chargerWords } from '../devices/charging.ts'
import { type Register, settingsBlock } from '../devices/device.ts'
import { settingsArray } from '../devices/namedFields.ts'
import { activeFaults, inverterWords } from '../devices/realTime.ts'
import { carryOut, type Order } from '../orders.ts'
import type { DongleKinds, DongleRequest } from './index.ts'

/** Pages differ in how they write the name of the payload. */
const payload = ({ fields }: DongleRequest) => fields.Data ?? fields.data ?? ''

const order =
  (read: (text: string) => Order | undefined) =>
  (request: DongleRequest): string => {
    const order = read(payload(request))
    return order && carryOut(request.world, 'dongle', request.device, order) ? 'Y' : 'N'
  }

function parsed<Payload>(text: string): Partial<Payload> | undefined {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

export const settings: DongleKinds = {
  ReadSetData: ({ device }) => {
    const words = settingsBlock(device)
    if (device.charger) return atDongle(words)
    return device.registerProtocol ? words : settingsArray(device, words)
  },

  ReadRealTimeData: ({ device, world }) => {
    if (device.charger) {
      return {
        SN: device.serial,
        Information: [],
        Data: chargerWords(world, device),
        Error: { ErrorCode: device.faults ?? '' },
        ...device.manager,
      }
    }
    const { registerProtocol, serial, inverterType } = device
    return {
      SN: serial,
      Information: [0, inverterType, serial, serial, 3.04, 3.04, 1.12, 1.12, 0, registerProtocol ? 1 : 0, 2, 1],
      Data: inverterWords(world, device),
      Error: { ErrorCode: activeFaults[inverterType] ?? '' },
    }
  },

  setReg: order(text => {
    const { num, Data: registers } = parsed<{ num: number; Data: Register[] }>(text) ?? {}
    return registers && registers.length === num ? { optType: 'setReg', registers } : undefined
  }),

  setRTC: order(text => {
    const { YMDHMS } = parsed<{ YMDHMS: number[] }>(text) ?? {}
    return YMDHMS && { optType: 'setRTC', clock: YMDHMS.slice(0, 5).map(String) }
  }),

  setNet: order(text => {
    const [, address, gateway, mask] = /^\{IP:"([\d,]+)",GW:"([\d,]+)",SU:"([\d,]+)"\}$/.exec(text) ?? []
    return address && gateway && mask ? { optType: 'setNet', network: [address, gateway, mask] } : undefined
  }),
}
