import type { RequestFields } from './http'
import type { CloudDevice, DongleDevice } from './presentDevice'
import { accepted, SETAPI } from './setapi'
import type { Numeric } from './validators'

// What changes a device: "bd" goes through its dongle, the rest through the cloud service. Each tells whether the
// device has taken it, and rejects when no reply came; the transport has then told the user.

/** The device's own register number, which is not the index of the same setting in its settings block. */
export interface RegisterValue {
  reg: number
  val: Numeric
}
/** Year − 2000, month, day, hour, minute. */
export type Clock = readonly Numeric[]
export type Octets = readonly Numeric[]

type CloudWrite = Omit<Parameters<typeof SETAPI.setInvMachinePT>[1], keyof CloudDevice['address']>

async function toCloud({ region, address }: CloudDevice, { optType, ...payload }: CloudWrite, ahead = {}) {
  return (await SETAPI.setInvMachinePT(region, { optType, ...ahead, ...address, ...payload }))?.success === true
}

const toDongle = async ({ address, pwd }: DongleDevice, optType: string, payload: RequestFields) =>
  accepted(await SETAPI.LocalIn({ optType, pwd, ...payload }, address))

export const setDataPT = (device: CloudDevice, registers: readonly RegisterValue[]): Promise<boolean> =>
  toCloud(device, { optType: 'setReg', Data: JSON.stringify(registers) }, { num: registers.length })

/** As a record, which begins with the device's address. */
export const setRecordPT = (device: CloudDevice, registers: readonly RegisterValue[]): Promise<boolean> =>
  toCloud(device, { optType: 'setReg', num: registers.length, Data: JSON.stringify(registers) })

/** The dongle takes the payload under either key. */
export const bdSetDataPT = (
  device: DongleDevice,
  registers: readonly RegisterValue[],
  key: 'data' | 'Data' = 'data',
): Promise<boolean> => toDongle(device, 'setReg', { [key]: JSON.stringify({ num: registers.length, Data: registers }) })

export const setDateTime = (device: CloudDevice, clock: Clock): Promise<boolean> =>
  toCloud(device, { optType: 'setRTC', YMDHMS: clock.map(part => String(part).padStart(2, '0')).join(',') })

export const bdSetDateTime = (device: DongleDevice, clock: Clock): Promise<boolean> =>
  toDongle(device, 'setRTC', { Data: JSON.stringify({ YMDHMS: clock.map(Number) }) })

export const setIP = (device: CloudDevice, address: Octets, gateway: Octets, mask: Octets): Promise<boolean> =>
  toCloud(device, { optType: 'setNet', IP: address.join(','), GW: gateway.join(','), SU: mask.join(',') })

/** Not JSON: the dongle wants the keys without quotes. */
export const bdSetIP = (device: DongleDevice, address: Octets, gateway: Octets, mask: Octets): Promise<boolean> =>
  toDongle(device, 'setNet', {
    Data: `{IP:"${address.join(',')}",GW:"${gateway.join(',')}",SU:"${mask.join(',')}"}`,
  })

type ByName<Device> = (device: Device, optType: string, fields: RequestFields) => Promise<boolean>

/** The older protocol writes an item by the names of its fields. */
export const setData: ByName<CloudDevice> = async ({ region, address }, optType, fields) =>
  (await SETAPI.setInvMachine(region, { ...fields, optType, ...address }))?.success === true

export const bdSetData: ByName<DongleDevice> = async ({ address, pwd }, optType, fields) =>
  accepted(await SETAPI.LocalIn({ ...fields, optType, pwd }, address))

/** Its records begin with their own name. */
export const setRecord: ByName<CloudDevice> = async ({ region, address }, optType, fields) =>
  (await SETAPI.setInvMachine(region, { optType, ...address, ...fields }))?.success === true

export const bdSetRecord: ByName<DongleDevice> = async ({ address, pwd }, optType, fields) =>
  accepted(await SETAPI.LocalIn({ optType, ...fields, pwd }, address))

/** A few orders have a name of their own. The dongle takes them without its password. */
export const bdOrder = async ({ address }: DongleDevice, optType: string, data: unknown): Promise<boolean> =>
  accepted(await SETAPI.LocalIn({ optType, data: JSON.stringify(data) }, address))
