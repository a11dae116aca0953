import { CRC } from '../src/bluetooth/protocol.ts'
import { type Device, familyOf, settingsBlock } from './devices/device.ts'
import { inverterWords } from './devices/realTime.ts'
import type { Reply } from './doors.ts'
import { type Fault, nextFault } from './faults.ts'
import { carryOut } from './orders.ts'
import type { World } from './world.ts'

/** Some headphones; they connect to nobody. */
const nameless = { id: 'C8:2E:47:00:00:03' }
const addresses: Readonly<Record<string, string>> = {
  'C8:2E:47:00:00:01': 'H100J23060412',
  'C8:2E:47:00:00:02': 'H020H21050118',
}

/** What the phone hears while it searches: of every inverter first that it is there, and then its name. */
export function devicesNearby() {
  const inverters = Object.entries(addresses).map(([id, name]) => ({ id, name }))
  return [...inverters.map(({ id }) => ({ id })), nameless, ...inverters]
}

export const inverterAt = ({ devices }: World, address: string) =>
  devices.find(({ serial }) => serial === addresses[address])

const numbers = (word: number) => [word & 0xff, word >> 8]
const text = (content: string, length: number) => [...Buffer.from(content.padEnd(length))].slice(0, length)

function message(code: number, content: readonly number[] = []) {
  const length = content.length + 7
  const bytes = [0xaa, 0x55, ...numbers(length), code, ...content]
  return Buffer.from([...bytes, ...numbers(bytes.reduce((sum, byte) => sum + byte) & 0xffff)])
}

/** No message over Bluetooth is longer than 512 bytes. */
const data = (code: number, words: readonly number[]) => message(code, words.slice(0, 250).flatMap(numbers))

const information = ({ serial, inverterType, registrationNumber }: Device) =>
  message(0x85, [
    ...text(serial, 14),
    ...text(inverterType === 100 ? 'Pardo 50K' : 'Quendle 8K', 14),
    ...numbers(inverterType === 100 ? 50_000 : 8_000),
    ...text(registrationNumber, 8),
    ...numbers(inverterType),
  ])

/** A Quendle has its clock elsewhere in what it sends over Bluetooth, and the settings of its backup output too. */
export function settingsByRadio(device: Device) {
  const words = settingsBlock(device)
  if (device.family !== 'earlierQuendle') return words
  const [mute, frequency] = [words[15]! & 0xff, words[33]! >> 8]
  return words.with(61, 256 * frequency + mute).toSpliced(25, 3, ...words.slice(7, 10))
}

const reads: Readonly<Record<number, (world: World, device: Device) => Buffer>> = {
  5: (_, device) => information(device),
  16: (world, device) => data(0x90, inverterWords(world, device)),
  26: (_, device) => data(0x9a, settingsByRadio(device)),
}

/** The checksum of a write covers its bytes as UTF-8 text, and ends with its low byte. */
function isWhole(request: Buffer) {
  const sent = request
    .readUInt16LE(request.length - 2)
    .toString(16)
    .toUpperCase()
    .padStart(4, '0')
  return CRC.ToCRC16(Buffer.from(request.subarray(0, -2).toString())) === sent
}

const clockCommand = 2
const registerCommand = 9

/** What one message sets off; nothing when it makes no sense to the inverter. */
function answered(world: World, device: Device, request: Buffer): Buffer | undefined {
  const [, , , kind, command = 0] = request
  if (kind === 1) return reads[command]?.(world, device)
  if (!isWhole(request)) return message(0)
  if (kind === clockCommand) {
    const clock = [...request.subarray(5, 10)].map(String)
    return message(carryOut(world, 'bluetooth', device, { optType: 'setRTC', clock }) ? 0x82 : 0)
  }
  if (kind !== registerCommand) return undefined
  const [lowest = 0] = familyOf(device).limits?.[command] ?? []
  const length = request.length - 8
  // Two bytes have a sign where the register can be negative.
  const val = lowest < 0 && length === 2 ? request.readInt16LE(6) : request.readUIntLE(6, length)
  const registers = [{ reg: command, val }]
  return message(carryOut(world, 'bluetooth', device, { optType: 'setReg', registers }) ? 0x80 : 0)
}

/** As faults name them. */
const namesOf: Readonly<Record<number, string>> = { 5: 'information', 16: 'realTime', 26: 'settings' }
const nameOf = ([, , , kind, command = 0]: Buffer) => (kind === 1 ? namesOf[command] : 'write')

/** What the inverter sends when it gets this message, as hexadecimal digits; none when it stays silent. */
export function answerRadio(world: World, faults: Fault[], device: Device, request: Buffer): Reply {
  const fault = nextFault(faults, `radio ${device.serial} ${nameOf(request)}`)
  if (fault === 'expired') return { status: 410, body: 'The connection is lost' }
  if (fault === 'status') return { status: 500, body: 'The phone can’t send' }
  if (fault === 'refusal') return { body: message(0).toString('hex') }
  if (fault === 'text') return { body: Buffer.from('+READY').toString('hex') }
  if (fault && fault !== 'cut') return { body: '' }
  const answer = answered(world, device, request)?.toString('hex') ?? ''
  return { body: fault === 'cut' ? answer.slice(0, 2 * Math.floor(answer.length / 4)) : answer }
}
