import { eventBus } from '@/app/eventBus'
import { loadingShow, toastFail, toastSuccess } from './feedback'
import type { RequestFields } from './http'
import { localSession } from './localSession'
import { accepted, SETAPI } from './setapi'
import { perLaunch, persistent } from './stored'
import {
  type Clock,
  clockWrite,
  currentDevice,
  itemWrite,
  networkWrite,
  type Octets,
  type RegisterValue,
  registerWrite,
} from './writeRequests'

/** Sends one write and tells the user how it went. */
async function write(send: () => Promise<boolean>, announce?: (succeeded: boolean) => void): Promise<void> {
  loadingShow()
  let succeeded: boolean
  try {
    succeeded = await send()
  } catch {
    return // No reply came, and the transport has said so.
  }
  announce?.(succeeded)
  if (succeeded) toastSuccess()
  else toastFail()
}

const toCloud = async (request: Parameters<typeof SETAPI.setInvMachinePT>[1]) =>
  (await SETAPI.setInvMachinePT(persistent.get('domain'), request))?.success === true

const toDongle = async (request: Parameters<typeof SETAPI.LocalIn>[0]) =>
  accepted(await SETAPI.LocalIn(request, perLaunch.get('LocalDomain')))

const announceSetting = (registers: readonly RegisterValue[]) => (succeeded: boolean) =>
  eventBus.publish('setInv', succeeded ? registers[0]!.val : 'faild')

// Callers pass the count of the list before the list.

export const setDataPT = (_count: number, registers: readonly RegisterValue[]) =>
  write(() => toCloud(registerWrite.cloud(currentDevice.inverter(), registers)), announceSetting(registers))

export const bdSetDataPT = (_count: number, registers: readonly RegisterValue[]) =>
  write(() => toDongle(registerWrite.dongle(localSession.password, registers)), announceSetting(registers))

export const setEVDataPT = (_count: number, registers: readonly RegisterValue[]) =>
  write(() => toCloud(registerWrite.cloud(currentDevice.charger(), registers)))

export const setAdapterDataPT = (_count: number, registers: readonly RegisterValue[]) =>
  write(() => toCloud(registerWrite.cloud(currentDevice.thermlet(), registers)))

export const setDateTime = (clock: Clock) => write(() => toCloud(clockWrite.cloud(currentDevice.inverter(), clock)))
export const setEVDateTime = (clock: Clock) => write(() => toCloud(clockWrite.cloud(currentDevice.charger(), clock)))
export const bdSetDateTime = (clock: Clock) => write(() => toDongle(clockWrite.dongle(localSession.password, clock)))

export const setIP = (address: Octets, gateway: Octets, mask: Octets) =>
  write(() => toCloud(networkWrite.cloud(currentDevice.inverter(), address, gateway, mask)))

export const bdSetIP = (address: Octets, gateway: Octets, mask: Octets) =>
  write(() => toDongle(networkWrite.dongle(localSession.password, address, gateway, mask)))

export const setData = (optType: string, fields: RequestFields) =>
  write(async () => {
    const request = itemWrite.cloud(currentDevice.inverter(), optType, fields)
    return (await SETAPI.setInvMachine(persistent.get('domain'), request))?.success === true
  })

export const bdSetData = (optType: string, fields: RequestFields) =>
  write(() => toDongle(itemWrite.dongle(localSession.password, optType, fields)))
