import { type MessageKey, t } from '@/messages'
import type { BatteryInfo, BatteryPoint, BatteryRow } from '@/services/api'
import { ifNull, numFilter } from '@/services/filters'
import { getFahrenheit } from '@/services/validators'
import type { KeyLine, Line } from '@/ui/line'

const chemistries: Readonly<Record<string, MessageKey>> = { 0: 'LeadAcid', 1: 'Lithuim' }

export const ownersLines = ({ batteryCapacity }: BatteryRow): KeyLine[] => [
  ['BatteryCapacity', `${numFilter(batteryCapacity, 1)}%`],
]

export const installersLines = ({ batteryCapacity, batPower1, batteryType }: BatteryRow): KeyLine[] => [
  ['BatteryCapacity', numFilter(batteryCapacity, 1, '%')],
  ['Power', numFilter(batPower1, 1, 'W')],
  ['BatteryType', t(chemistries[String(batteryType)] ?? '-')],
]

/** What a register holds that was never read. */
const unread = 0xffff

/** What there is to know of a battery beside its present values: its master module, and its others two by two. */
export function moduleLines(info: BatteryInfo): Line[] {
  const versions = [info.batterySlaveVer2, info.batterySlaveVer4, info.batterySlaveVer6, info.batterySlaveVer8]
  const serials = [info.slave1_2SN, info.slave3_4SN, info.slave5_6SN, info.slave7_8SN]
  const count = info.batterySlaveNum === unread ? 0 : (info.batterySlaveNum ?? 0)
  const pairs = Array.from({ length: Math.ceil(count / 2) }, (_, index) => index)
  return [
    [t('MasterSN'), ifNull(info.masterSN)],
    [t('Mainversion'), ifNull(info.batteryMasterVer)],
    ...pairs.map(pair => [`${t('SlaveVersion')} ${pair + 1}`, ifNull(versions[pair])] as const),
    ...pairs.map(pair => [`${t('SlaveSN')} ${pair + 1}`, ifNull(serials[pair])] as const),
    [t('LastUpdate'), ifNull(info.lastUpdateTimes)],
  ]
}

type Value = Exclude<keyof BatteryPoint, 'time'>

/** What a day's chart can show, in the order of the units that the chart knows. */
export const series: readonly { name: MessageKey; value: Value; colour: string }[] = [
  { name: 'BatteryVoltage', value: 'batVoltage1', colour: '#eb6206' },
  { name: 'BatteryCurrent', value: 'current', colour: '#6ca918' },
  { name: 'BatteryPower', value: 'batPower1', colour: '#fdb60e' },
  { name: 'Temperature', value: 'temperature', colour: '#a27612' },
  { name: 'BatteryCapacity', value: 'batteryCapacity', colour: '#18a75e' },
]

/** A sample that lacks the value draws it at 0. */
export const valuesOf = (points: readonly BatteryPoint[], value: Value, fahrenheit = false): number[] =>
  points.map(point => (value === 'temperature' && fahrenheit ? getFahrenheit(point[value]) : point[value]) || 0)
