import type { AddressFlag, Region } from './http'
import { localSession } from './localSession'
import { region } from './presentSite'
import type { Code } from './replies'
import { perLaunch, persistent } from './stored'

/** How the cloud service finds a device: the serial of its dongle, its own, and its kind. */
export interface DeviceAddress {
  sn: string | null
  inverterSn: string | null
  deviceType?: 1 | 4
  tokenId: string | null
}
export interface CloudDevice {
  region: Region
  address: DeviceAddress
}

/** The device behind the dongle that the user has signed in to. */
export interface DongleDevice {
  address: AddressFlag
  pwd: string
  /** Left out while the device has said nothing yet: whichever answers first is it. */
  serial?: string | null
}

const inCloud = (address: Omit<DeviceAddress, 'tokenId'>): CloudDevice => ({
  region: region(),
  address: { ...address, tokenId: persistent.get('tokenId') },
})

/** The devices that the user has opened. A page takes its own once, when it opens: another may be chosen meanwhile. */
export const presentDevice = {
  inverter: () => inCloud({ sn: persistent.get('wifiSN'), inverterSn: persistent.get('sn'), deviceType: 1 }),
  charger: () => inCloud({ sn: persistent.get('pileWifiSn'), inverterSn: persistent.get('pileSn'), deviceType: 4 }),
  thermlet: () => inCloud({ sn: persistent.get('adapterWifiSn'), inverterSn: '' }),
  behindDongle: (): DongleDevice => ({
    address: perLaunch.get('LocalDomain'),
    pwd: localSession.password,
    serial: persistent.get('sn'),
  }),
}

/** What requests about the charger in view carry. Its site needn't be the one in view: a list holds those of all. */
export const selectedCharger = () => ({
  tokenId: persistent.get('tokenId'),
  siteId: perLaunch.get('evSiteId'),
  pileSn: persistent.get('pileSn'),
})

export interface ChosenInverter {
  sn: string
  /** Registration number of the dongle through which the cloud service finds it; none when the phone is at the dongle. */
  wifiSN?: string
  inverterType?: Code | null
  transportType?: Code | null
}

/** The pages opened next show this inverter. What a password opened, and the grid code read, belong to the last one. */
export function chooseInverter({ sn, wifiSN = '', inverterType, transportType }: ChosenInverter): void {
  if (sn !== persistent.get('sn')) perLaunch.remove('setOption', 'safety')
  persistent.set('sn', sn)
  persistent.set('wifiSN', wifiSN)
  persistent.set('inverterType', inverterType ?? '')
  persistent.set('transportType', transportType ?? '')
}

/** What the chosen inverter is, and how it speaks. */
export const selectedInverter = () => ({
  inverterType: persistent.get('inverterType'),
  transportType: persistent.get('transportType'),
})

/** The serial of the inverter that the phone is connected to over Bluetooth. */
let connected: string | undefined

/**
 * Bluetooth says here which inverter it has connected, in the words of the inverter's information reply, and says
 * nothing when the connection has ended. The pages that its menu opens show this inverter, and no other.
 */
export function connectInverter(information?: Required<Omit<ChosenInverter, 'transportType'>>): void {
  connected = information?.sn
  if (information) chooseInverter({ ...information, transportType: 1 })
}

/** Nobody has chosen another inverter since. */
export const isConnected = (): boolean => connected !== undefined && connected === persistent.get('sn')
