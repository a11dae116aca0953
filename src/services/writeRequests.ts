import type { RequestFields } from './http'
import { persistent } from './stored'
import type { Numeric } from './validators'

/** The device's own register number, which is not the index of the same setting in its settings block. */
export interface RegisterValue {
  reg: number
  val: Numeric
}

/** Year − 2000, month, day, hour, minute. */
export type Clock = readonly Numeric[]
export type Octets = readonly Numeric[]

/** How the cloud service finds a device: the serial of its dongle, its own, and its kind. */
export interface DeviceAddress {
  sn: string | null
  inverterSn: string | null
  deviceType?: 1 | 4
  tokenId: string | null
}

/** The devices that the user has opened. */
export const currentDevice = {
  inverter: (): DeviceAddress => ({
    sn: persistent.get('wifiSN'),
    inverterSn: persistent.get('sn'),
    deviceType: 1,
    tokenId: persistent.get('tokenId'),
  }),
  charger: (): DeviceAddress => ({
    sn: persistent.get('pileWifiSn'),
    inverterSn: persistent.get('pileSn'),
    deviceType: 4,
    tokenId: persistent.get('tokenId'),
  }),
  thermlet: (): DeviceAddress => ({
    sn: persistent.get('adapterWifiSn'),
    inverterSn: '',
    tokenId: persistent.get('tokenId'),
  }),
}

export const registerWrite = {
  cloud: (device: DeviceAddress, registers: readonly RegisterValue[]) => ({
    optType: 'setReg',
    num: registers.length,
    ...device,
    Data: JSON.stringify(registers),
  }),
  /** The dongle takes the payload under either key. */
  dongle: (pwd: string, registers: readonly RegisterValue[], key: 'data' | 'Data' = 'data') => ({
    optType: 'setReg',
    pwd,
    [key]: JSON.stringify({ num: registers.length, Data: registers }),
  }),
}

export const clockWrite = {
  cloud: (device: DeviceAddress, clock: Clock) => ({
    optType: 'setRTC',
    ...device,
    YMDHMS: clock.map(part => String(part).padStart(2, '0')).join(','),
  }),
  dongle: (pwd: string, clock: Clock) => ({
    optType: 'setRTC',
    pwd,
    Data: JSON.stringify({ YMDHMS: clock.map(Number) }),
  }),
}

export const networkWrite = {
  cloud: (device: DeviceAddress, address: Octets, gateway: Octets, mask: Octets) => ({
    optType: 'setNet',
    ...device,
    IP: address.join(','),
    GW: gateway.join(','),
    SU: mask.join(','),
  }),
  /** Not JSON: the dongle wants the keys without quotes. */
  dongle: (pwd: string, address: Octets, gateway: Octets, mask: Octets) => ({
    optType: 'setNet',
    pwd,
    Data: `{IP:"${address.join(',')}",GW:"${gateway.join(',')}",SU:"${mask.join(',')}"}`,
  }),
}

/** The older protocol: an item is written by the names of its fields. */
export const itemWrite = {
  cloud: (device: DeviceAddress, optType: string, fields: RequestFields) => ({ ...fields, optType, ...device }),
  dongle: (pwd: string, optType: string, fields: RequestFields) => ({ ...fields, optType, pwd }),
}
