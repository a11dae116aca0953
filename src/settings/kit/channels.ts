import pLimit, { type LimitFunction } from 'p-limit'
import { localSafety } from '@/device/localSafety'
import type { MessageKey } from '@/messages'
import { wayBack } from '@/navigation/returnPath'
import { type ConnectedInverter, useConnectedInverter } from '@/services/connectedInverter'
import { confirmDevice } from '@/services/dongle'
import { showOutcome, withdraw } from '@/services/feedback'
import { type CloudDevice, type DongleDevice, presentDevice } from '@/services/presentDevice'
import type { DictEntry } from '@/services/replies'
import { type RealTimeReply, SETAPI } from '@/services/setapi'
import * as writers from '@/services/writers'
import {
  type Choice,
  type Facts,
  type GridCodeRow,
  literal,
  type Protocol,
  type Road,
  type SettingsBlock,
  type Write,
} from './page'

/**
 * The road to one device. It alone knows how a settings block is asked for, how a write is spelled on the wire and
 * what counts as success. A request that gets no reply rejects; the transport has then told the user.
 */
export interface Channel {
  readonly road: Road
  /** The serial of the device, where the road knows it. */
  readonly device?: string | null
  readonly firstReadDelay: 0 | 1000
  /** The inverter's serial stands under the page's title. */
  readonly banner: boolean
  /** What the user reads when the device's answer is no settings block. */
  readonly noAnswer: MessageKey
  /** The page that opened the device's settings. */
  opener(): string
  /** The settings block; undefined when the reply is none. What the device tells besides goes to `learn`. */
  read(learn?: (facts: Facts) => void): Promise<SettingsBlock | undefined>
  send(write: Write): Promise<boolean>
  gridCodes(list: GridCodeRow['list'], italian: boolean): Promise<readonly Choice[]>
}

const turns = new Map<Channel['device'], LimitFunction>()

/** A device is told one thing at a time: who saves or reads waits until its last write has its answer. */
export function inTurn<Outcome>({ device }: Channel, work: () => Outcome | PromiseLike<Outcome>): Promise<Outcome> {
  const turn = turns.get(device) ?? pLimit(1)
  turns.set(device, turn)
  return turn(work)
}

/** Sends a write and tells the user how it went, wherever he is by then; true when the device took it. */
export async function tell(channel: Channel, write: Write): Promise<boolean> {
  // What still stands there of the last write isn't said of this one.
  withdraw('SetSuccess')
  const taken = await channel.send(write)
  showOutcome(taken)
  return taken
}

/** A settings block is a list of numbers, in which one may be missing; a refusal or an expiry text is none. */
export function settingsBlock(reply: unknown): SettingsBlock | undefined {
  const words = listed(reply).map(word => (typeof word === 'number' ? word : undefined))
  return words.some(word => word !== undefined) ? words : undefined
}

function parsed(text: unknown): unknown {
  try {
    return JSON.parse(String(text))
  } catch {
    return undefined
  }
}

/** A refused or expired request answers with a text in place of the list. */
const listed = <Entry>(result: unknown): readonly Entry[] => (Array.isArray(result) ? result : [])

const octets = (address: string): string[] => address.split('.')

/** The last two digits of the year, as both roads take it. */
const clock = ([year, ...rest]: Extract<Write, { clock: unknown }>['clock']) => [year - 2000, ...rest]

/** Some requests about an inverter don't say that it is one. */
export const withoutType = ({ region, address: { deviceType, ...address } }: CloudDevice): CloudDevice => ({
  region,
  address,
})

/** The write says how the device is to be called. */
function addressed(device: CloudDevice, write: Write): CloudDevice {
  if ('bare' in write) return withoutType(device)
  if (!('deviceType' in write)) return device
  const { sn, inverterSn, tokenId } = device.address
  return { ...device, address: { sn, inverterSn, deviceType: write.deviceType, tokenId } }
}

const cloud = (device: CloudDevice, protocol: Protocol = 'register'): Channel => ({
  road: 'cloud',
  device: device.address.inverterSn || device.address.sn,
  firstReadDelay: 0,
  banner: true,
  noAnswer: 'InvNoResponse',
  opener: wayBack,
  async read() {
    const older = protocol === 'older'
    const reply = await (older ? SETAPI.setGetData : SETAPI.setGetDataPT)(device.region, device.address)
    return settingsBlock(older ? parsed(reply?.result) : reply?.result)
  },
  async send(write) {
    if ('order' in write) throw new Error(`The cloud service takes no ${write.order}`)
    const to = addressed(device, write)
    if ('item' in write) return (write.bare ? writers.setRecord : writers.setData)(to, write.item, write.fields)
    if ('registers' in write) {
      return (write.spelled === 'record' ? writers.setRecordPT : writers.setDataPT)(to, write.registers)
    }
    if ('clock' in write) return writers.setDateTime(to, clock(write.clock))
    return writers.setIP(to, octets(write.address), octets(write.gateway), octets(write.mask))
  },
  async gridCodes({ deviceType }, italian) {
    if (protocol === 'older') {
      const reply = await SETAPI.setSafety(device.region, { inverterType: deviceType })
      return listed<string>(reply?.result).map((name, code) => ({ text: literal(name), code }))
    }
    const dictCode = `SAFETY_RULE_${deviceType}${italian ? '_IT' : ''}`
    const reply = await SETAPI.setSafetyHybrid(device.region, { dictCode })
    return listed<DictEntry>(reply?.result).map(({ code, value }) => ({ text: literal(code), code: Number(value) }))
  },
})

/** Beside the inverter nobody but the app knows the grid codes. */
function builtInCodes({ deviceType }: GridCodeRow['list'], italian: boolean): Choice[] {
  const lists = localSafety.getSafety(deviceType)
  const codes = (italian ? lists?.OnlyItaly : lists?.ExceptItaly) ?? []
  return codes.map(({ text, code }) => ({ text: literal(text), code }))
}

/** What sets a device that is no inverter apart. */
interface Ways {
  noAnswer?: MessageKey
  /** What it tells besides its settings, out of its real-time reply. */
  factsIn?: (reply: Partial<RealTimeReply>) => Facts
}

const dongle = (
  device: DongleDevice,
  protocol: Protocol = 'register',
  { noAnswer = 'InvNoResponse', factsIn }: Ways = {},
): Channel => ({
  road: 'dongle',
  device: device.serial,
  firstReadDelay: 1000,
  banner: false,
  noAnswer,
  opener: () => '/local/localflow',
  async read(learn) {
    const reply = await confirmDevice(device, noAnswer)
    if (factsIn) learn?.(factsIn(reply))
    return settingsBlock(await SETAPI.LocalIn({ optType: 'ReadSetData', pwd: device.pwd }, device.address))
  },
  async send(write) {
    await confirmDevice(device, noAnswer)
    if ('order' in write) return writers.bdOrder(device, write.order, write.data)
    if ('item' in write) return (write.bare ? writers.bdSetRecord : writers.bdSetData)(device, write.item, write.fields)
    if ('registers' in write) {
      const key = write.spelled && write.spelled !== 'numbers' ? 'Data' : 'data'
      const sent = writers.bdSetDataPT(device, dongleRegisters(write), key)
      return write.cutsLink ? sent.catch(lostLink) : sent
    }
    if ('clock' in write) return writers.bdSetDateTime(device, clock(write.clock))
    return writers.bdSetIP(device, octets(write.address), octets(write.gateway), octets(write.mask))
  },
  gridCodes: async (list, italian) =>
    builtInCodes(list, italian).map(({ text, code }, position) => ({
      text,
      // The older protocol knows a grid code by its position.
      code: protocol === 'older' ? position : code,
    })),
})

/** Silence is a yes where the link was to end; a status in place of an answer is none. */
function lostLink(failure: { code?: string }): true {
  if (failure.code?.startsWith('ERR_BAD')) throw failure
  return true
}

/** The dongle takes values as decimal texts, but for the packed clock. */
const dongleRegisters = ({ registers, spelled }: Extract<Write, { registers: unknown }>) =>
  spelled === 'numbers' ? registers : registers.map(({ reg, val }) => ({ reg, val: String(val) }))

const bluetooth = (inverter: ConnectedInverter): Channel => ({
  road: 'bluetooth',
  firstReadDelay: 0,
  banner: false,
  noAnswer: 'InvNoResponse',
  opener: () => '/bluetoothsetting',
  read: inverter.settings,
  async send(write) {
    if ('clock' in write) return inverter.setClock(clock(write.clock))
    if (!('registers' in write)) throw new Error('Over Bluetooth an inverter takes its clock and registers alone')
    for (const { reg, val } of write.registers) if (!(await inverter.setRegister(reg, val))) return false
    return true
  },
  gridCodes: async (list, italian) => builtInCodes(list, italian),
})

export const channels = { cloud, dongle, bluetooth }

/** The road to the inverter that the user has opened. */
export const toInverter: Readonly<Record<Road, (protocol?: Protocol) => Channel>> = {
  cloud: protocol => cloud(presentDevice.inverter(), protocol),
  dongle: protocol => dongle(presentDevice.behindDongle(), protocol),
  bluetooth: () => bluetooth(useConnectedInverter()),
}

/**
 * To the inverter that Bluetooth has connected, though through the cloud, which needs both its serials: without them
 * nothing is read or written.
 */
export function toConnected(): Channel {
  const device = presentDevice.inverter()
  const isKnown = Boolean(device.address.sn && device.address.inverterSn)
  const { send, ...channel } = cloud(device)
  const { read } = cloud(withoutType(device))
  return {
    ...channel,
    road: 'bluetooth',
    banner: false,
    read: async () => (isKnown ? read() : undefined),
    send: async write => isKnown && send(write),
  }
}
