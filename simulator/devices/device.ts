import { type DeviceFamily, families, type RegisterMap, wordOf } from './families.ts'
import type { Relay } from './relays.ts'
import type { Upgrade } from './upgrade.ts'

export interface Device {
  serial: string
  family: DeviceFamily
  /** 0 for what is no inverter. */
  inverterType: number
  /** Speaks in registers; otherwise in the named fields of the older protocol. */
  registerProtocol: boolean
  /** Of the dongle through which it reports. */
  registrationNumber: string
  siteId: number
  /** The settings block: unsigned 16-bit words. */
  words: number[]
  /** By how many ms the device's clock is ahead of the right time. */
  clockAhead: number
  charger?: ChargerKind
  /** Who manages an EV charger. */
  manager?: { OCPPServer: string; OCPPChargerId: string }
  /** Numbers of the faults that an EV charger has at any time. */
  faults?: string
  /** The latest of its firmware. */
  upgrade?: Upgrade
  /** When the latest self-test of its grid protection began, in ms. */
  selfTestStart?: number
  /** Of the models that can switch loads. */
  relays?: readonly Relay[]
}

/** What sets one EV charger apart from another; the codes are the cloud service's. */
export interface ChargerKind {
  /** 0 at home, 1 in public. */
  typeCharger: 0 | 1
  ocppOfflineMode: 0 | 1
  /** 1 is the smallest model. */
  typePower: number
  /** 0 has three phases. */
  typePhase: number
  isOffline?: true
}

export interface Register {
  reg: number
  /** A number, or its decimal text. */
  val: number | string
}

/** Opens the manufacturer's level of every model. */
const superLevelPassword = 3333

export const familyOf = (device: Device): RegisterMap => families[device.family]

/** The settings block as the device answers it now. */
export function settingsBlock(device: Device) {
  keepTime(device)
  return [...device.words]
}

/** False when the device refuses; then none of the registers is written. */
export function writeRegisters(device: Device, registers: readonly Register[]) {
  const family = familyOf(device)
  const values = registers.map(({ reg, val }) => ({ reg, value: wholeNumber(val) }))
  if (!registers.length || !values.every(({ reg, value }) => takes(device, reg, value))) return false

  keepTime(device)
  const clock = clockWords(device)
  for (const { reg, value } of values) {
    if (reg === 0 || family.commands.includes(reg)) continue
    const word = value & 0xffff
    const place = family.special?.[reg]
    if (place) place(device.words, word)
    else device.words[wordOf(family, reg)] = word
  }
  if (clock.some((word, index) => word !== clockWords(device)[index])) setClock(device, readClock(device))
  return true
}

function takes(device: Device, reg: number, value: number) {
  const family = familyOf(device)
  if (reg === 0) return unlocks(device, value)
  const [min, max] = family.limits?.[reg] ?? [-0x8000, 0xffff]
  return Number.isInteger(reg) && reg > 0 && wordOf(family, reg) < device.words.length && value >= min && value <= max
}

const wholeNumber = (val: number | string) => (/^-?\d+$/.test(String(val)) ? Number(val) : Number.NaN)

export function unlocks(device: Device, password: number) {
  const family = familyOf(device)
  const held = Object.values(family.passwords).map(register => device.words[wordOf(family, register)])
  return [...held, superLevelPassword].includes(password)
}

/** The parts of a clock as a write carries them: year since 2000, month, day, hour, minute. */
export type ClockParts = readonly [number, number, number, number, number]

export function setClock(device: Device, [year, month, day, hour, minute]: ClockParts) {
  const date = new Date(2000 + year, month - 1, day, hour, minute)
  const exists = date.getMonth() === month - 1 && date.getDate() === day && hour < 24 && minute < 60
  if (!exists) return false
  device.clockAhead = date.getTime() - Math.floor(Date.now() / 60_000) * 60_000
  return true
}

/** Every model with a network port keeps its addresses in the same words. */
export function setNetwork(device: Device, address: number[], gateway: number[], mask: number[]) {
  const octets = [address, gateway, mask]
  if (!octets.every(list => list.length === 4 && list.every(octet => octet >= 0 && octet <= 255))) return false
  device.words.splice(53, 8, ...address, ...gateway)
  device.words.splice(153, 4, ...mask)
  return true
}

function clockWords(device: Device) {
  const { clock } = familyOf(device)
  return clock ? device.words.slice(clock.word, clock.word + (clock.form === 'plain' ? 5 : 3)) : []
}

function keepTime(device: Device) {
  const { clock } = familyOf(device)
  if (!clock) return
  const now = new Date(Date.now() + device.clockAhead)
  const [year, month, day] = [now.getFullYear() - 2000, now.getMonth() + 1, now.getDate()]
  const [hour, minute] = [now.getHours(), now.getMinutes()]
  const packed = [minute << 8, (day << 8) | hour, (year << 8) | month]
  const words = {
    plain: [minute, hour, day, month, year],
    minuteFirst: packed,
    yearFirst: packed.toReversed(),
  }[clock.form]
  device.words.splice(clock.word, words.length, ...words)
}

function readClock(device: Device): ClockParts {
  const words = clockWords(device)
  if (familyOf(device).clock?.form === 'plain') return words.toReversed() as unknown as ClockParts
  const [minute = 0, dayHour = 0, yearMonth = 0] =
    familyOf(device).clock?.form === 'minuteFirst' ? words : words.toReversed()
  return [yearMonth >> 8, yearMonth & 0xff, dayHour >> 8, dayHour & 0xff, minute >> 8]
}
