import {
  battery,
  cell,
  type DataGroup,
  filled,
  type Group,
  group,
  inputs,
  type Lines,
  measured,
  type Reading,
  upTo,
} from '@/local/dataViews'
import { t } from '@/messages'

/** By inverter type; the others have two. */
const inputCounts: Readonly<Record<number, number>> = {
  ...{ 10: 4, 11: 4, 12: 4, 13: 3, 16: 3, 17: 3, 18: 4, 19: 3, 20: 3, 21: 3 },
  ...{ 100: 12, 101: 6 },
}
/** Phases of the backup output; the others have one. */
const epsPhases: Readonly<Record<number, number>> = {
  ...{ 4: 0, 5: 3, 6: 0, 7: 0, 8: 0, 9: 0, 13: 2, 14: 3, 16: 0, 17: 2, 18: 0 },
  ...{ 100: 0, 101: 0 },
}
const withoutBattery = [4, 6, 7, 8, 16, 18, 100, 101]
/** They measure no power of an input, and no energies at the grid. */
const measureLess = [100, 101]

const phases =
  (count: number, title: string, field: string, unit: string): Lines =>
  reading =>
    upTo(count).map(number => measured(reading, t(title) + number, field.replace('?', ' ABC'.charAt(number)), unit))

function view(type: number): readonly Group[] {
  const [inputCount, phaseCount] = [inputCounts[type] ?? 2, epsPhases[type] ?? 1]
  const unlessLess = (part: Lines): Lines => (measureLess.includes(type) ? () => [] : part)
  return [
    group(
      'Solar',
      inputs(inputCount, 'PV?Voltage', 'Vdc?', 'V'),
      inputs(inputCount, 'PV?Current', 'Idc?', 'A'),
      unlessLess(inputs(inputCount, 'PV?InputPower', 'PowerDc?', 'W')),
    ),
    group(
      'PowerGrid',
      unlessLess(cell('ConsumeEnergy', 'ConsumeEnergy', 'kWh')),
      cell('GridPower', 'feedInPower', 'W'),
      unlessLess(cell('FeedInEnergy', 'FeedInEnergy', 'kWh')),
    ),
    group(
      'EPS',
      phases(phaseCount, 'EPSVoltage', 'EPS?Voltage', 'V'),
      phases(phaseCount, 'EPSCurrent', 'EPS?Current', 'A'),
      phases(phaseCount, 'EPSPower', 'EPS?Power', 'VA'),
    ),
    ...(withoutBattery.includes(type) ? [] : [battery]),
  ]
}

/** What an inverter tells over Bluetooth; nothing while its type is unknown. */
export const connectedData = (inverterType: number | undefined, values: Reading['values']): DataGroup[] =>
  inverterType === undefined ? [] : filled(view(inverterType), { values }).filter(({ lines }) => lines.length)
