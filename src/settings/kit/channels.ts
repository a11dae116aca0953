import { localSafety } from '@/device/localSafety'
import { localSession } from '@/services/localSession'
import type { DictEntry } from '@/services/replies'
import { accepted, SETAPI } from '@/services/setapi'
import { perLaunch, persistent } from '@/services/stored'
import { clockWrite, currentDevice, itemWrite, networkWrite, registerWrite } from '@/services/writeRequests'
import { type Choice, type GridCodeRow, literal, type Protocol, type Road, type Write } from './page'

/**
 * A road to a device. It alone knows how a settings block is asked for, how a write is spelled on the wire and
 * what counts as success. A request that gets no reply rejects; the transport has then told the user.
 */
export interface Channel {
  readonly road: Road
  readonly firstReadDelay: 0 | 1000
  /** The inverter's serial stands under the page's title. */
  readonly banner: boolean
  /** The twin of a cloud page's path on this road. */
  path(cloudPath: string): string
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

const region = () => persistent.get('domain')

interface RoadOptions {
  /** The cloud is asked for the settings without a device type, as `bare` writes are sent. */
  bareRead?: boolean
}
const withoutType = <Request extends { deviceType?: unknown }>({ deviceType, ...request }: Request) => request

const cloud = (protocol: Protocol, { bareRead }: RoadOptions = {}): Channel => ({
  road: 'cloud',
  firstReadDelay: 0,
  banner: true,
  path: cloudPath => cloudPath,
  opener: () => perLaunch.get('setFrom') ?? '/',
  async read() {
    const inverter = currentDevice.inverter()
    const device = bareRead ? withoutType(inverter) : inverter
    if (protocol === 'older') {
      const reply = await SETAPI.setGetData(region(), device)
      return settingsBlock(parsed(reply?.result))
    }
    const reply = await SETAPI.setGetDataPT(region(), device)
    return settingsBlock(reply?.result)
  },
  async send(write) {
    const inverter = currentDevice.inverter()
    const device = 'bare' in write ? withoutType(inverter) : inverter
    if ('item' in write) {
      const request = itemWrite.cloud(device, write.item, write.fields)
      return (await SETAPI.setInvMachine(region(), request))?.success === true
    }
    const request =
      'registers' in write
        ? registerWrite.cloud(device, write.registers)
        : 'clock' in write
          ? clockWrite.cloud(device, clock(write.clock))
          : networkWrite.cloud(device, octets(write.address), octets(write.gateway), octets(write.mask))
    return (await SETAPI.setInvMachinePT(region(), request))?.success === true
  },
  async gridCodes({ deviceType }, italian) {
    if (protocol === 'older') {
      const reply = await SETAPI.setSafety(region(), { inverterType: deviceType })
      return listed<string>(reply?.result).map((name, code) => ({ text: literal(name), code }))
    }
    const dictCode = `SAFETY_RULE_${deviceType}${italian ? '_IT' : ''}`
    const reply = await SETAPI.setSafetyHybrid(region(), { dictCode })
    return listed<DictEntry>(reply?.result).map(({ code, value }) => ({ text: literal(code), code: Number(value) }))
  },
})

const dongle = (protocol: Protocol): Channel => ({
  road: 'dongle',
  firstReadDelay: 1000,
  banner: false,
  path: cloudPath => cloudPath.replace('/', '/bd'),
  opener: () => '/local/localflow',
  read: async () =>
    settingsBlock(
      await SETAPI.LocalIn({ optType: 'ReadSetData', pwd: localSession.password }, perLaunch.get('LocalDomain')),
    ),
  async send(write) {
    const pwd = localSession.password
    const request =
      'item' in write
        ? itemWrite.dongle(pwd, write.item, write.fields)
        : 'registers' in write
          ? registerWrite.dongle(pwd, dongleRegisters(write), write.spelled === 'Data' ? 'Data' : 'data')
          : 'clock' in write
            ? clockWrite.dongle(pwd, clock(write.clock))
            : networkWrite.dongle(pwd, octets(write.address), octets(write.gateway), octets(write.mask))
    return accepted(await SETAPI.LocalIn(request, perLaunch.get('LocalDomain')))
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

export const channels: Record<'cloud' | 'dongle', (protocol: Protocol, options?: RoadOptions) => Channel> = {
  cloud,
  dongle,
}
