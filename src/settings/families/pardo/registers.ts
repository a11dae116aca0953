import { configuration } from '@/configuration'
import { type Choice, choices, type Group, literal, type Text, type Value } from '../../kit/page'
import { choice, command, number } from '../../kit/rows'

// Pardo's register map. Pages name, group and bound its settings each in their own way, so they take them from here.

/** Every register lies in the word seven places on. */
export const at = (reg: number) => ({ word: reg + 7, reg })

// A number can be whatever its register holds, unless a page allows less.
const ones = (reg: number, unit?: string) => ({ ...at(reg), unit, min: 0, max: 65535 })
const tenths = (reg: number, unit: string) => ({ ...at(reg), unit, fixed: 10, min: '0.0', max: '6553.5' }) as const
const hundredths = (reg: number, unit: string) =>
  ({ ...at(reg), unit, fixed: 100, min: '0.00', max: '655.35' }) as const

const numbers = {
  ModbusAddressValue: ones(8),
  VoltageMax1Value: tenths(23, 'V'),
  VoltageMax2Value: tenths(24, 'V'),
  VoltageMax3Value: tenths(25, 'V'),
  VoltageMin1Value: tenths(26, 'V'),
  VoltageMin2Value: tenths(27, 'V'),
  VoltageMin3Value: tenths(28, 'V'),
  ReconnectVoltageMaxValue: tenths(29, 'V'),
  ReconnectVoltageMinValue: tenths(30, 'V'),
  VoltageMaxTime1Value: hundredths(31, 's'),
  VoltageMaxTime2Value: hundredths(32, 's'),
  VoltageMaxTime3Value: hundredths(33, 's'),
  VoltageMinTime1Value: hundredths(34, 's'),
  VoltageMinTime2Value: hundredths(35, 's'),
  VoltageMinTime3Value: hundredths(36, 's'),
  VoltageRecoverTimeValue: ones(37, '×10 s'),
  FrequencyMax1Value: hundredths(38, 'Hz'),
  FrequencyMax2Value: hundredths(39, 'Hz'),
  FrequencyMax3Value: hundredths(40, 'Hz'),
  FrequencyMin1Value: hundredths(41, 'Hz'),
  FrequencyMin2Value: hundredths(42, 'Hz'),
  FrequencyMin3Value: hundredths(43, 'Hz'),
  ReconnectFrequencyMaxValue: hundredths(44, 'Hz'),
  ReconnectFrequencyMinValue: hundredths(45, 'Hz'),
  FrequencyMaxTime1Value: hundredths(46, 's'),
  FrequencyMaxTime2Value: hundredths(47, 's'),
  FrequencyMaxTime3Value: hundredths(48, 's'),
  FrequencyMinTime1Value: hundredths(49, 's'),
  FrequencyMinTime2Value: hundredths(50, 's'),
  FrequencyMinTime3Value: hundredths(51, 's'),
  FrequencyRecoverTimeValue: ones(52, '×10 s'),
  DCLimit1Value: ones(53, 'mA'),
  DCLimit2Value: ones(54, 'mA'),
  DCLimitTime1Value: hundredths(55, 's'),
  DCLimitTime2Value: hundredths(56, 's'),
  StartDelayValue: ones(58, 's'),
  AverageVoltageValue: tenths(59, 'V'),
  GenerationCompensationValue: tenths(63, 'kWh'),
  TimedOnValue: ones(66, 's'),
  TimedOffValue: ones(67, 's'),
  ExportPowerValue: tenths(69, '%'),
  ActivePowerValue: tenths(70, '%'),
  ActiveSlopeValue: tenths(71, '%'),
  PowerFactorValue: { ...at(73), fixed: 1000, min: '-1.000', max: '1.000' } as const,
  ReactivePowerValue: tenths(74, '%'),
  ReactiveSlopeValue: tenths(75, '%'),
}

/** Registers that hold the code of a choice. */
const codes = {
  lang: 5,
  BuzzerCode: 6,
  BaudRateCode: 9,
  ProtectionLevelCode: 57,
  MeterNegationCode: 62,
  ExportControlCode: 65,
  SystemSwitchCode: 68,
  ReactivePowerCode: 72,
  AICode: 76,
  GFCICode: 77,
  ISOCode: 78,
  DCICode: 79,
  OverVoltageAdjustCode: 80,
  OverVoltageDeratingCode: 81,
  MPPTScanCode: 82,
  PVCurveCode: 83,
  ItalySelfTestCode: 84,
  PIDCode: 85,
  DRMCode: 86,
  ARCCheckCode: 87,
  ARCResetCode: 88,
  ReconnectPowerLimitCode: 89,
  GroundLineCheckCode: 90,
  DeltaGridCode: 91,
  FanCheckCode: 92,
  PvConnectionCode: 93,
  LVRTCode: 94,
  HVRTCode: 95,
}

interface Bounds {
  min: Value
  max: Value
  signed?: true
  /** What stands between them where they are named. */
  between?: string
}
export const numberOf = (field: keyof typeof numbers, title: Text, bounds?: Bounds) =>
  number(field, { title, ...numbers[field], ...bounds })

export const choiceOf = (field: keyof typeof codes, title: Text, columns?: readonly Choice[]) =>
  choice(field, { title, ...at(codes[field]), columns })

export const systemSwitch: readonly Choice[] = [
  { text: 'Off', code: 174 },
  { text: 'ON', code: 175 },
]
export const protectionLevels = choices(...['0', '1', '2', '3'].map(literal))

/** A command that the inverter takes with one value alone. */
export const guarded = (title: Text, reg: 10 | 11 | 60 | 61) =>
  command(title, { reg, send: configuration.commandGuardValue })

export const language: Group = {
  title: 'Language',
  rows: [choiceOf('lang', 'Language', choices('Chinese', 'English'))],
}
export const generationCompensation: Group = {
  title: 'TotalGenerationCompensation',
  rows: [
    numberOf('GenerationCompensationValue', 'TotalGenerationCompensation', {
      min: '-3276.8',
      max: '3276.7',
      signed: true,
    }),
  ],
}
