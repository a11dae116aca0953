import { type MessageKey, t } from '@/messages'
import { bit16 } from '@/services/registers'
import { hourFirst, inMinutes, minuteFirst, type TimeWord, timeParts } from '@/services/timeOfDay'
import {
  fixedDefaultGateway,
  fixedFour,
  fixedFourNum,
  fixedfifthNum,
  fixedIPAddress,
  fixedOne,
  fixedSubnetmask,
  fixedThree,
  fixedTwo,
  fixedtwentyNum,
  mulFunction,
  mustPositive,
  showPwd,
} from '@/services/validators'
import type {
  Choice,
  ChoiceRow,
  ClockRow,
  CommandRow,
  Device,
  DividerRow,
  Encode,
  EntryRow,
  FormField,
  FormRow,
  GridCodeRow,
  Group,
  LinkRow,
  Live,
  Place,
  Read,
  ReadOnlyRow,
  Register,
  Row,
  Rule,
  SettingRow,
  Shown,
  SliderRow,
  SwitchRow,
  Text,
  TimeRow,
  Value,
  ViewRow,
  Write,
} from './page'
import { all, choices, now, on } from './page'
import type { Path } from './roads'
import {
  always,
  dotted,
  hourAndMinute,
  oneBit,
  packedClock,
  quarterHour,
  signed,
  timeOfDay,
  whole,
  decimals as withDecimals,
} from './words'

// The rows of the register protocol. Every line of a table names both numbers, the word read and the register
// written: they differ, and inverter families reuse both with other meanings.

type Byte = 'high' | 'low'

/** One byte of a register that two settings share; a Save needs the other byte's value, a number from 0 to 255. */
export interface Half {
  half?: Byte
  other?: (device: Device, beside?: { reg: number; half: Byte }) => Value | undefined
}

/** Another row's value in force: a bound, or the other byte of a register, which holds it times `scale`. */
export const inForce =
  (field: string, scale = 1) =>
  (device: Device): Value | undefined => {
    const value = device.value(field)
    return value === undefined || scale === 1 ? value : mulFunction(value, scale)
  }

const byteOf = (word: number | undefined, half: Byte): number | undefined =>
  word === undefined ? undefined : half === 'high' ? Math.trunc(word / 256) : word % 256

/** A byte of a word, as last read; as the other byte of a register it is the one that was last written there. */
const wordByte =
  (byte: Byte) =>
  (word: number): NonNullable<Half['other']> =>
  (device, beside) =>
    (beside && byteOf(device.written(beside.reg), beside.half)) ?? byteOf(device.word(word), byte)
export const wordHigh = wordByte('high')
export const wordLow = wordByte('low')
export const wordSigned = (word: number) => (device: Device) => bit16(0, device.word(word))

export const switchChoices = choices('Disable', 'Enable')

export const isByte = (value: number): boolean => Number.isInteger(value) && value >= 0 && value <= 255
/** A register takes 16 bits; a negative number goes out with its sign. */
const fitsRegister = (value: number): boolean => value >= -32768 && value <= 65535

/** The register with this setting in it, or undefined when a byte is unknown or doesn't fit. */
export function packed(reg: number, own: number, { half, other }: Half, device: Device): Register | undefined {
  if (!half) return fitsRegister(own) ? { reg, val: own } : undefined
  const partner = Number(other?.(device, { reg, half: half === 'high' ? 'low' : 'high' }) ?? Number.NaN)
  if (!isByte(own) || !isByte(partner)) return undefined
  return { reg, val: half === 'high' ? own * 256 + partner : partner * 256 + own }
}

const single = (register: Register | undefined, spelled?: 'Data' | 'record'): Write | undefined =>
  register && { registers: [register], ...(spelled && { spelled }) }

// ---- numbers -------------------------------------------------------------------------------------------

export type Bound = Live<Value | undefined>
type Check = (text: string, min: Value, max: Value) => boolean

/** The message of a field whose text its check refuses; bounds stand in it as the table writes them. */
export const within =
  (check: Check, min: Bound, max: Bound, { between = '-', step }: { between?: Live<string>; step?: string } = {}) =>
  (text: string, device: Device): string | undefined => {
    const [least, most] = [now(min, device), now(max, device)]
    if (least === undefined || most === undefined) return t('InvNoResponse')
    if (check(text, least, most)) return undefined
    return `${t('Range')}: ${least}${now(between, device)}${most}${step ? `, ${t(step)}` : ''}`
  }

const checkByScale = (scale: number): Check =>
  ({ 10: fixedOne, 50: fixedTwo, 100: fixedTwo, 1000: fixedThree, 10000: fixedFour })[scale] ?? mustPositive

export interface NumberOptions extends Shown, Half {
  word?: number
  /** Where the word alone doesn't say how the value is read. */
  read?: Read
  /** It can be negative. */
  signed?: true
  reg: number
  min: Bound
  max: Bound
  /** The register holds the value times this. */
  fixed?: 0.1 | 10 | 50 | 100 | 1000 | 10000
  /** What stands between the bounds where they are named. */
  between?: Live<string>
  /** The decimals with which the value is shown and typed, where they don't follow from the scale. */
  decimals?: 1 | 2
}

/** A bound; where it lies beyond what a register holds, the end of that. */
const clamped =
  (bound: Bound, least: number, most: number) =>
  (device: Device): Value | undefined => {
    const value = now(bound, device)
    if (Number(value) < least) return least
    return Number(value) > most ? most : value
  }

/** A number in one register, or in one byte of it. */
export function number(field: string, options: NumberOptions): EntryRow {
  const {
    word,
    read,
    signed: hasSign,
    reg,
    min,
    max,
    fixed = 1,
    decimals,
    half,
    other,
    between = ' ~ ',
    ...titled
  } = options
  const held = word === undefined ? undefined : (hasSign ? signed : whole)(word, fixed)
  const scaled = (text: Value) => Math.trunc(mulFunction(text, fixed))
  const [least, most] = half ? [0, 0xff] : [-0x8000, hasSign ? 0x7fff : 0xffff]
  const possible = (bound: Bound) => clamped(bound, least / fixed, most / fixed)
  return {
    widget: 'entry',
    field,
    ...titled,
    keyboard: hasSign ? 'signed' : 'number',
    min,
    max,
    read: read ?? (held && decimals ? withDecimals(decimals, held) : held),
    problem: within(checkByScale(decimals ? 10 ** decimals : fixed), possible(min), possible(max), { between }),
    write: (text, device) => single(packed(reg, scaled(text), { half, other }, device)),
  }
}

// ---- a word for each quantity --------------------------------------------------------------------------

interface Bounded {
  title?: Live<Text>
  min: Bound
  max: Bound
}

/**
 * The words in which register lists are written: a line names field, title and bounds, then where the value lies; what
 * comes before them says unit and scale. A protocol gives its way to make the row of a number.
 */
export function quantities<Where extends object>(row: (field: string, options: Bounded & Where) => EntryRow) {
  const quantity = (unit?: string, fixed?: 10 | 100) => {
    return (field: string, title: Live<Text>, min: Bound, max: Bound, where: Where) =>
      row(field, { title, unit, fixed, min, max, ...where })
  }
  return {
    /** A whole number without a unit, unless its line says otherwise. */
    plain: quantity(),
    percent: quantity('%'),
    watts: quantity('W'),
    seconds: quantity('s'),
    milliseconds: quantity('ms'),
    centiseconds: quantity('×10 ms'),
    /** With one decimal, as amperes. */
    volts: quantity('V', 10),
    amperes: quantity('A', 10),
    /** With two decimals, as power factors. */
    hertz: quantity('Hz', 100),
    powerFactor: quantity(undefined, 100),
  }
}
export const { plain, percent, watts, seconds, milliseconds, centiseconds, volts, amperes, hertz, powerFactor } =
  quantities<Omit<NumberOptions, keyof Bounded>>(number)

// ---- numbers in two registers, and in steps ------------------------------------------------------------

type DoubleOptions = Omit<NumberOptions, 'reg' | 'half' | 'other' | 'word' | 'decimals'> & {
  read: Read
  regs: readonly [number, number]
}
/** A whole number in two registers, the low sixteen bits first. */
export function doubleNumber(field: string, { regs, ...options }: DoubleOptions): EntryRow {
  const { fixed = 1, min, max } = options
  return {
    ...number(field, { ...options, reg: regs[0] }),
    problem: within(checkByScale(fixed), min, max, { between: ' ~ ' }),
    write(text) {
      const whole = Math.trunc(mulFunction(text, fixed))
      if (!(whole >= 0 && whole < 2 ** 32)) return undefined
      return {
        registers: [
          { reg: regs[0], val: whole % 65536 },
          { reg: regs[1], val: Math.trunc(whole / 65536) },
        ],
      }
    },
  }
}

/** A whole number in steps: trip times go by 20, delays by 50. */
export const inSteps =
  (step: 20 | 50) =>
  (field: string, { word, reg, min, max, ...titled }: Shown & Place & { min: Bound; max: Bound }): EntryRow => ({
    widget: 'entry',
    field,
    ...titled,
    keyboard: 'digits',
    min,
    max,
    read: whole(word),
    problem: within(stepChecks[step], min, max, { step: `Multiple${step}` }),
    write: text => ({ registers: [{ reg, val: Number(text) }] }),
  })
export const stepChecks = { 20: fixedtwentyNum, 50: fixedfifthNum } as const

// ---- choices -------------------------------------------------------------------------------------------

interface ChoiceOptions extends Shown, Half {
  word?: number
  read?: Read
  reg: number
  columns?: Live<readonly Choice[]>
  /** The register holds the code times this; lists of decimal codes use it. */
  pre?: 1 | 10 | 100
}

/** A choice from a list, by its code; "Disable" and "Enable" when the table names no list. */
export function choice(field: string, options: ChoiceOptions): ChoiceRow {
  const { word, read, reg, columns = switchChoices, pre = 1, half, other, ...titled } = options
  return {
    widget: 'choice',
    field,
    ...titled,
    columns,
    read: read ?? (word === undefined ? undefined : whole(word, pre)),
    write: (code, device) => single(packed(reg, mulFunction(code, pre), { half, other }, device)),
  }
}

/** The grid standard that the inverter follows. Once saved, the rest of the page follows it. */
export function gridCode(
  options: Shown & Half & { word: number; read?: Read; reg: number; deviceType: number; italian?: Rule },
): GridCodeRow {
  const { word, read, reg, deviceType, italian, half, other, ...titled } = options
  return {
    widget: 'gridCode',
    field: 'safety',
    ...titled,
    list: { deviceType, italian },
    read: read ?? whole(word),
    write: (code, device) => single(packed(reg, Number(code), { half, other }, device), 'Data'),
  }
}

/**
 * Switches that share one register or its low byte, one bit each; a choice among several has a bit for every code from
 * 1 on. Any Save sends them all as they are picked, and keeps the other bits named in `keeps` as the device has them.
 */
export function switchWord(mask: {
  word: number
  reg: number
  bits: Readonly<Record<string, number | readonly number[]>>
  keeps?: number
  half?: 'low'
  other?: Half['other']
  spelled?: 'record'
  bare?: true
}) {
  const fields = Object.keys(mask.bits)
  const bitsOf = (field: string): readonly number[] => [mask.bits[field]!].flat()
  const write: Encode = (_, device) => {
    const held = mask.keeps ? (device.written(mask.reg) ?? device.word(mask.word)) : 0
    const codes = fields.map(field => device.picked(field) ?? device.value(field))
    if (held === undefined || codes.includes(undefined)) return undefined
    const sum = fields.reduce((total, field, index) => {
      const bit = bitsOf(field)[Number(codes[index]) - 1]
      return bit === undefined ? total : total + 2 ** bit
    }, 0)
    const write = single(packed(mask.reg, sum + (held & (mask.keeps ?? 0)), mask, device), mask.spelled)
    return write && mask.bare ? { ...write, bare: true } : write
  }
  return (field: string, titled: Shown & { columns?: Live<readonly Choice[]> } = {}): ChoiceRow => ({
    widget: 'choice',
    field,
    columns: switchChoices,
    ...titled,
    together: fields,
    read: oneBit(mask.word, ...bitsOf(field)),
    write,
  })
}

/** One of two, sent at the tap; on and off when the table names no other two. */
export const toggle = (
  field: string,
  { word, reg, ...options }: Shown & Place & Pick<SwitchRow, 'columns' | 'spoken'>,
): SwitchRow => ({
  widget: 'switch',
  field,
  ...options,
  read: whole(word),
  write: code => ({ registers: [{ reg, val: code }] }),
})

/** A number on a scale, sent when the user lets go. */
export const slider = (
  field: string,
  { word, reg, ...options }: Shown & Place & Pick<SliderRow, 'min' | 'max' | 'locked'>,
): SliderRow => ({
  widget: 'slider',
  field,
  ...options,
  read: whole(word),
  write: step => ({ registers: [{ reg, val: step }] }),
})

// ---- times ---------------------------------------------------------------------------------------------

/** Hour and minute lie in one word, or in a word each; registers likewise. */
type TimeOptions = Shown &
  Pick<TimeRow, 'minuteStep' | 'min' | 'max'> &
  ({ word: number } | { words: readonly [number, number] }) &
  ({ reg: number } | { regs: readonly [number, number] })

const timeIn =
  (form: TimeWord) =>
  (field: string, options: TimeOptions): TimeRow => {
    const read = 'word' in options ? timeOfDay(options.word, form) : hourAndMinute(...options.words)
    return {
      ...options,
      widget: 'time',
      field,
      read: options.minuteStep ? quarterHour(read) : read,
      write: (text, device) => {
        if ('reg' in options) return single(packed(options.reg, form.write(text), {}, device))
        const values = timeParts(text)
        return { registers: options.regs.map((reg, index) => ({ reg, val: values[index]! })) }
      },
    }
  }
/** A time of day; in one register the hour stands in the low byte. */
export const time = timeIn(minuteFirst)
/** A time of day with the hour in the high byte of its register. */
export const timeHourFirst = timeIn(hourFirst)
/**
 * A time of day in a register that serves up to eight of them: the slot, 0 to 7, stands below the hour, which has five
 * bits. A device whose times were never set may hold more.
 */
export const timeInSlot = (slot: number) =>
  timeIn({
    read: minuteFirst.read,
    write(time) {
      const [hour, minute] = timeParts(time)
      return hour < 32 ? minute * 256 + hour * 8 + slot : Number.NaN
    },
  })
/** How long something takes: hours and minutes, in one register that counts minutes. */
export const duration = timeIn(inMinutes)

/** Year, month, day, hour and minute of a text such as "2026-05-01 08:30". */
const clockParts = (text: Value): [number, number, number, number, number] => {
  const [year, month, day, hour, minute] = String(text).split(/[- :]/).map(Number)
  return [year!, month!, day!, hour!, minute!]
}

/** The inverter's clock. */
export const clock = (read: Read): ClockRow => ({
  widget: 'clock',
  field: 'datetimes',
  read,
  write: text => ({ clock: clockParts(text) }),
})

/** The inverter's clock in three registers, those of year and month, day and hour, and minute. */
export const clockInRegisters = (options: {
  words: readonly [year: number, day: number, minute: number]
  regs: readonly [year: number, day: number, minute: number]
}): ClockRow => ({
  widget: 'clock',
  field: 'datetimes',
  read: packedClock(options.words[2], options.words[1], options.words[0]),
  write: text => {
    const [year, month, day, hour, minute] = clockParts(text)
    const values = [(year - 2000) * 256 + month, day * 256 + hour, minute * 256]
    return { registers: options.regs.map((reg, index) => ({ reg, val: values[index]! })), spelled: 'numbers' }
  },
})

// ---- the rest ------------------------------------------------------------------------------------------

export const fourDigits = (text: string): string | undefined =>
  fixedFourNum(text) ? undefined : `${t('Range')}: 0000-9999`

/** The settings password. It starts empty, unless a page shows the one in force. */
export const password = ({ word, reg, when }: { word?: number; reg: number; when?: Rule }): EntryRow => ({
  widget: 'entry',
  field: 'NewPasswordValue',
  when,
  keyboard: 'password',
  read: word === undefined ? undefined : words => (words[word] === undefined ? undefined : showPwd(words[word])),
  problem: fourDigits,
  write: text => ({ registers: [{ reg, val: String(text) }] }),
})

/** What one tap sends: a reset, or clearing a fault or a counter. */
export const command = (
  title: Live<Text>,
  { reg, send = 1, half, other, when, asks }: Half & { reg: number; send?: Value; when?: Rule; asks?: MessageKey },
): CommandRow => ({
  widget: 'command',
  title,
  when,
  asks,
  write: device => (half ? single(packed(reg, 1, { half, other }, device)) : { registers: [{ reg, val: send }] }),
})

/** Makes a dongle start its Wi-Fi anew, which cuts the connection by which its answer would come. */
export const resetWifi = (title: Text, reg: number): CommandRow => ({
  ...command(title, { reg }),
  write: () => ({ registers: [{ reg, val: 1 }], cutsLink: true }),
})

/** The same command as one that undoes all that was ever set: the user is asked first. */
export const factoryReset = (row: CommandRow): CommandRow => ({ ...row, asks: 'RestoreFactoryConfirm' })

type RegisterWrite = Extract<Write, { registers: unknown }>
/** The same row, whose write is changed on its way: other registers may have to go first. */
export const sending = <Setting extends SettingRow>(
  row: Setting,
  change: (write: RegisterWrite) => RegisterWrite,
): Setting => ({
  ...row,
  write: (value, device) => {
    const write = row.write(value, device)
    return write && 'registers' in write ? change(write) : write
  },
})

/** A value that is only shown. */
export const readOnly = (field: string, options: Shown & Pick<ReadOnlyRow, 'read' | 'lit'>): ReadOnlyRow => ({
  widget: 'readOnly',
  field,
  ...options,
})

/** A choice of what the page shows; `saved` tells which. */
export const view = (field: string, options: Shown & Pick<ViewRow, 'columns'> & { start?: number }): ViewRow => {
  const { start = 0, ...rest } = options
  return { widget: 'view', field, ...rest, read: always(start) }
}

export const divider = (title?: Live<Text>, when?: Rule): DividerRow => ({ widget: 'divider', title, when })
export const link = (
  title: Live<Text>,
  to: Path,
  options: Pick<LinkRow, 'when' | 'comesBack' | 'icon'> = {},
): LinkRow => ({
  widget: 'link',
  title,
  to,
  ...options,
})

/** The grid self-test, which only the dongle runs. */
export const selfTest = (when: Rule = () => true): Group => ({
  title: 'SelfTest',
  when: all(on('dongle'), when),
  rows: [
    link('SelfTestStart', '/teststart', { comesBack: true }),
    link('SelfTestResults', '/testresult', { comesBack: true }),
  ],
})

const address = (
  field: string,
  title: string,
  check: (text: string) => boolean,
  read: Read,
): Extract<FormField, { widget: 'entry' }> => ({
  widget: 'entry',
  field,
  title,
  keyboard: 'address',
  read,
  problem: text => (check(text) ? undefined : t('AddressError')),
})

const isGateway = (text: string): boolean =>
  fixedDefaultGateway(text) && text.split('.').every(octet => isByte(Number(octet)))

/** The network address of the inverter; it can be saved only while the address is a static one. */
export const networkAddress = (options: {
  words: { address: number; mask: number; gateway: number }
  isStatic: Rule
  when?: Rule
}): FormRow => ({
  widget: 'form',
  when: options.when,
  saves: options.isStatic,
  fields: [
    address('ipaddressValue', 'IPAddress', fixedIPAddress, dotted(options.words.address)),
    address('subnetmaskValue', 'Subnetmask', fixedSubnetmask, dotted(options.words.mask)),
    address('defaultGatewayValue', 'DefaultGateway', isGateway, dotted(options.words.gateway)),
  ],
  write: device => ({
    address: String(device.picked('ipaddressValue')),
    gateway: String(device.picked('defaultGatewayValue')),
    mask: String(device.picked('subnetmaskValue')),
  }),
})

// ---- groups --------------------------------------------------------------------------------------------

/** A group of one choice, which bears its name. */
export const choiceGroup = (title: Text, field: string, { when, ...options }: ChoiceOptions): Group => ({
  title,
  when,
  rows: [choice(field, { title, ...options })],
})

const sharing = (condition: 'when' | 'visible') => (rule: Rule, rows: readonly Row[]) => {
  return rows.map((row): Row => ({ ...row, [condition]: row[condition] ? all(rule, row[condition]) : rule }))
}
/** Rows that are on the page only under one condition, besides their own. */
export const under = sharing('when')
/** Rows that one condition hides and shows again, with whatever was typed into them. */
export const visibleUnder = sharing('visible')
