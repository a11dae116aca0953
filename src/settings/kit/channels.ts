import { localSafety } from '@/device/localSafety'
import { popAndJump } from '@/navigation/popAndJump'
import { wayBack } from '@/navigation/returnPath'
import { askDongle, serialIn } from '@/services/dongle'
import { tipsShow } from '@/services/feedback'
import { type CloudDevice, type DongleDevice, presentDevice } from '@/services/presentDevice'
import type { DictEntry } from '@/services/replies'
import { SETAPI } from '@/services/setapi'
import * as writers from '@/services/writers'
import { type Choice, type GridCodeRow, literal, type Protocol, type Road, type Write } from './page'

/**
 * The road to one device. It alone knows how a settings block is asked for, how a write is spelled on the wire and
 * what counts as success. A request that gets no reply rejects; the transport has then told the user.
 */
export interface Channel {
  readonly road: Road
  readonly firstReadDelay: 0 | 1000
  /** The inverter's serial stands under the page's title. */
  readonly banner: boolean
  /** What the user reads when the device's answer is no settings block: a message key. */
  readonly noAnswer: string
  /** The page that opened the device's settings. */
  opener(): string
  /** The settings block; undefined when the reply is none. */
  read(): Promise<readonly number[] | undefined>
  send(write: Write): Promise<boolean>
  gridCodes(list: GridCodeRow['list'], italian: boolean): Promise<readonly Choice[]>
}

/** A settings block is a list of numbers; a refusal, an expiry text or anything else is none. */
export function settingsBlock(reply: unknown): readonly number[] | undefined {
  const usable = Array.isArray(reply) && reply.length > 0 && reply.every(word => typeof word === 'number')
  return usable ? reply : undefined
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

const cloud = (device: CloudDevice, protocol: Protocol = 'register'): Channel => ({
  road: 'cloud',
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
    const to = 'bare' in write ? withoutType(device) : device
    if ('item' in write) return writers.setData(to, write.item, write.fields)
    if ('registers' in write) return writers.setDataPT(to, write.registers)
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

/** Phones change their Wi-Fi unasked: another dongle may answer now, with another device behind it. */
export async function confirmDevice(device: DongleDevice): Promise<void> {
  const serial = serialIn(await askDongle('ReadRealTimeData', device))
  if (serial === device.serial) return
  if (serial) popAndJump('AnotherDevice', '/localin')
  else tipsShow('InvNoResponse')
  throw new Error('The device is out of reach')
}

const dongle = (device: DongleDevice, protocol: Protocol = 'register'): Channel => ({
  road: 'dongle',
  firstReadDelay: 1000,
  banner: false,
  noAnswer: 'InvNoResponse',
  opener: () => '/local/localflow',
  async read() {
    await confirmDevice(device)
    return settingsBlock(await askDongle('ReadSetData', device))
  },
  async send(write) {
    await confirmDevice(device)
    if ('item' in write) return writers.bdSetData(device, write.item, write.fields)
    if ('registers' in write)
      return writers.bdSetDataPT(device, dongleRegisters(write), write.spelled === 'Data' ? 'Data' : 'data')
    if ('clock' in write) return writers.bdSetDateTime(device, clock(write.clock))
    return writers.bdSetIP(device, octets(write.address), octets(write.gateway), octets(write.mask))
  },
  async gridCodes({ deviceType }, italian) {
    const lists = localSafety.getSafety(deviceType)
    const codes = (italian ? lists?.OnlyItaly : lists?.ExceptItaly) ?? []
    // The older protocol knows a grid code by its position.
    return codes.map(({ text, code }, position) => ({
      text: literal(text),
      code: protocol === 'older' ? position : code,
    }))
  },
})

/** The dongle takes values as decimal texts, but for the packed clock. */
const dongleRegisters = ({ registers, spelled }: Extract<Write, { registers: unknown }>) =>
  spelled === 'numbers' ? registers : registers.map(({ reg, val }) => ({ reg, val: String(val) }))

export const channels = { cloud, dongle }

/** The road to the inverter that the user has opened. */
export const toInverter: Readonly<Record<'cloud' | 'dongle', (protocol?: Protocol) => Channel>> = {
  cloud: protocol => cloud(presentDevice.inverter(), protocol),
  dongle: protocol => dongle(presentDevice.behindDongle(), protocol),
}
