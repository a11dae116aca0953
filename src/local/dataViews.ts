import { type ByType, byType, type InverterType } from '@/device/models'
import type { DecodedValue } from '@/device/realtime'
import { type MessageKey, t } from '@/messages'
import { ifNull, numFilter } from '@/services/filters'
import { hextobtye } from '@/services/registers'
import type { Code } from '@/services/replies'
import type { Line } from '@/ui/line'
import type { Firmware } from './quendleFirmware'

export interface DataGroup {
  /** Message key. Without a title the lines always show. */
  title?: string
  lines: readonly Line[]
}

/** What a device has told so far. */
export interface Reading {
  values?: Readonly<Record<string, DecodedValue | undefined>>
  serial?: Code
  /** Versions: a text shows as it is, a number in the form of the model. */
  dsp?: Code
  arm?: Code
  firmware?: Firmware
}

export type Lines = (reading: Reading) => Line[]

export interface Group {
  title?: MessageKey
  parts: readonly Lines[]
}

export const group = (title: MessageKey | undefined, ...parts: Lines[]): Group => ({ title, parts })

export const measured = ({ values }: Reading, title: string, field: string, unit: string): Line => [
  title,
  numFilter(values?.[field]?.value, 1, unit),
]

export const cell =
  (title: MessageKey, field: string, unit: string): Lines =>
  reading => [measured(reading, t(title), field, unit)]

export const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1)

/** "?" stands for the number of the input. */
export const inputs =
  (count: number, title: string, field: string, unit: string): Lines =>
  reading =>
    upTo(count).map(number =>
      measured(reading, t(title.replace('?', `${number}`)), field.replace('?', `${number}`), unit),
    )

/** "?" stands for the letter of the grid line. The only line goes without a number. */
const lines =
  (count: number, title: string, field: string, unit: string): Lines =>
  reading =>
    upTo(count).map(number => {
      const numbered = count > 1 ? `${t(title)} ${number}` : t(title)
      return measured(reading, numbered, field.replace('?', ' ABC'.charAt(number)), unit)
    })

const solar = (count: number) =>
  group(
    'Solar',
    inputs(count, 'PV?Voltage', 'Vdc?', 'V'),
    inputs(count, 'PV?Current', 'Idc?', 'A'),
    inputs(count, 'PV?InputPower', 'PowerDc?', 'W'),
  )

const strings = (trackers: number) =>
  group(
    'Solar',
    inputs(trackers, 'MPPT?Voltage', 'Vdc?', 'V'),
    inputs(trackers, 'MPPT?Current', 'Idc?', 'A'),
    inputs(24, 'PV?Current', 'CurrBranch?', 'A'),
  )

const gridLines = (count: number, frequencies: number) => [
  lines(count, 'Voltage', 'Grid?Voltage', 'V'),
  lines(count, 'Current', 'Grid?Current', 'A'),
  lines(frequencies, 'Frequency', 'Freqac?', 'Hz'),
]

const grid = (count: number) =>
  group(
    'PowerGrid',
    ...gridLines(count, count === 3 ? 3 : 1),
    cell('GridPower', 'feedInPower', 'W'),
    cell('ConsumeEnergy', 'ConsumeEnergy', 'kWh'),
    cell('FeedInEnergy', 'FeedInEnergy', 'kWh'),
  )

const gridAlone = group('PowerGrid', ...gridLines(3, 1))

const eps = (count: number, unit: 'W' | 'VA' = 'W') =>
  group(
    'EPS',
    lines(count, 'EPSVoltage', 'EPS?Voltage', 'V'),
    lines(count, 'EPSCurrent', 'EPS?Current', 'A'),
    lines(count, 'EPSPower', 'EPS?Power', unit),
  )

export const battery = group(
  'Battery',
  cell('BatteryCapacity', 'BatteryCapacity', '%'),
  cell('BatteryVoltage', 'BatteryVoltage', 'V'),
  cell('BatteryPower', 'BAT_Power', 'W'),
  cell('Temperature', 'BatteryTemperature', '℃'),
)

const serialLine: Lines = ({ serial }) => [[t('InverterSN'), ifNull(serial)]]

const aboutWith = (form: (version: number) => string) => {
  const version = (sent?: Code) => (typeof sent === 'number' ? form(sent) : ifNull(sent))
  return group('About', serialLine, ({ dsp, arm }) => [
    [t('DSPVersion'), version(dsp)],
    [t('ARMVersion'), version(arm)],
  ])
}
const about = aboutWith(version => version.toFixed(2))
const sorvatAbout = aboutWith(version => String(Math.round(version * 100)).padStart(3, '0'))

const secondary = (number: number) => `${t('Slave')} ${number}`
const online: Record<string, string> = { 0: 'Offline', 1: 'Online' }

const parallel = group('Parallel Status', ({ values }) => {
  const roles = [t('Standalone'), t('Master'), ...upTo(3).map(secondary)]
  const status = values?.ParallelStatus?.value
  // No word is known yet that tells which secondaries are online.
  const bits = hextobtye(values?.ParallelOnlineStatus?.value)
  const secondaries = upTo(3).map((number): Line => [secondary(number), online[bits[number - 1] ?? ''] ?? '-'])
  return [[t('Parallel Status'), roles[status ?? -1] ?? ''], ...(status === 1 ? secondaries : [])]
})

const quendleAbout = group('About', serialLine, ({ firmware }) => {
  const version = (name: keyof Firmware['versions']) => numFilter(firmware?.versions[name].value, 2)
  return [
    ['HUB SN', firmware?.hubSerial ?? ''],
    [t('ARMVersion'), version('arm')],
    [t('Primary_DSP'), version('primaryDsp')],
    [t('Secondary_DSP'), version('secondaryDsp')],
    [`${t('Version')} Safe`, version('safe')],
    [`${t('Version')} ARC`, version('arc')],
    [t('BMS Version'), version('bms')],
    [`${t('Version')} HUB`, version('hub')],
  ]
})

const drCode = group(undefined, ({ values }) => [['DR Code', String(values?.derateState?.value ?? '')]])

const brommet = [solar(2), grid(1), eps(1), battery, about]
const pimbrel = [solar(2), grid(1), about]
const carrow = [solar(2), grid(3), eps(3), battery, about]
const quillon = [solar(2), grid(3), about]
const rossan = [solar(4), grid(1), eps(1, 'VA'), battery, about]
const sabrel = [solar(3), grid(2), eps(2), battery, about]
const quendle = [solar(3), grid(1), eps(1), battery, parallel, quendleAbout]
const hollin = [solar(2), grid(1), eps(1, 'VA'), battery, about]

/** What the data page shows of each inverter type. */
const views: ByType<readonly Group[]> = {
  3: brommet,
  4: pimbrel,
  5: carrow,
  6: quillon,
  7: quillon,
  8: pimbrel,
  9: [grid(1), battery, about],
  10: rossan,
  11: rossan,
  12: rossan,
  13: sabrel,
  14: carrow,
  15: brommet,
  16: [solar(3), grid(3), about],
  17: sabrel,
  18: [solar(2), grid(1), sorvatAbout],
  19: quendle,
  20: quendle,
  21: quendle,
  22: [solar(1), grid(1), sorvatAbout],
  23: hollin,
  24: [solar(2), grid(3), eps(3, 'VA'), battery, about],
  100: [strings(12), gridAlone, about, drCode],
  101: [strings(6), gridAlone, about, drCode],
  102: hollin,
}

/** The groups with the values of a reading. */
export const filled = (view: readonly Group[], reading: Reading): DataGroup[] =>
  view.map(({ title, parts }) => ({ title, lines: parts.flatMap(part => part(reading)) }))

/** Nothing for a type that the app doesn't know. */
export const dataGroups = (inverterType: InverterType, reading: Reading): DataGroup[] =>
  filled(byType(views, inverterType) ?? [], reading)
