import { choices, type Group, is, literal, type Row, type SettingsPage } from '../../kit/page'
import { choice, choiceGroup, clock, divider, percent, time, under, watts } from '../../kit/rows'
import { high, packedClock } from '../../kit/words'
import { arcDetection, language } from './basic'
import { highByte, lowByte } from './image'
import { backup, chargePeriods, modeChoice, systemSwitch } from './workModes'

// For an inverter that is connected over Bluetooth. Its clock and the settings of its backup output lie elsewhere there.

const backupOutput: Group = {
  title: 'Brommet.EPS',
  rows: [
    choice('MuteCode', { title: 'Mute', ...lowByte(61, 160), columns: choices('No', 'Yes') }),
    choice('FrequencyCode', {
      title: 'Frequency',
      ...highByte(61, 160),
      columns: choices(literal('50Hz'), literal('60Hz')),
    }),
    divider('EpsBatLowAutoRecoverEn'),
    choice('FuncSelectCode', { title: 'FuncSelect', ...highByte(62, 164) }),
    percent('MinEscSocValue', 'MinEscSoc', 0, 100, lowByte(62, 164)),
  ],
}

const demand: readonly Row[] = [
  watts('DisChgPwrThrValue', literal('DisChgPwrThr'), 0, 6000, { word: 52, reg: 33 }),
  percent('ThrRateValue', literal('ThrRate'), 1, 100, { word: 53, reg: 34 }),
  time('DisChgStartTimeP1Value', { title: 'DisChgStartTimeP1', word: 54, reg: 35 }),
  time('DisChgEndTimeP1Value', { title: 'DisChgEndTimeP1', word: 55, reg: 36 }),
  time('DisChgStartTimeP2Value', { title: 'DisChgStartTimeP2', word: 56, reg: 37 }),
  time('DisChgEndTimeP2Value', { title: 'DisChgEndTimeP2', word: 57, reg: 38 }),
  percent('ChargeMaxCapP3Value', 'ChargeMaxCapatity', 10, 100, { word: 58, reg: 39 }),
  choice('ChgFlagP3Code', { title: 'GridChargeContorl', ...lowByte(59, 40) }),
  watts('PowerLimitP3Value', 'MaximumChargingPower', 0, 6000, { word: 60, reg: 41 }),
]

const constantPower: readonly Row[] = [
  choice('ConstPowerChargeFromGridCode', { title: 'UserSelect', ...lowByte(46, 27) }),
  percent('ConstPowerCompensationRateValue', 'ConstPowerCompensationRate', 105, 120, highByte(46, 27)),
  watts('DischargeConstPowerValue', 'DischargeConstPower', 0, 8600, { word: 47, reg: 28 }),
  time('ConstPowerChargeStartTimeP1', { title: 'ConstPowerChargeStartTimeP1', word: 48, reg: 29 }),
  time('ConstPowerChargeEndTimeP1', { title: 'ConstPowerChargeEndTimeP1', word: 49, reg: 30 }),
  time('ConstPowerChargeStartTimeP2', { title: 'DisChgStartTimeP2', word: 50, reg: 31 }),
  time('ConstPowerChargeEndTimeP2', { title: 'DisChgEndTimeP2', word: 51, reg: 32 }),
]

const workMode: Group = {
  title: 'WorkMode',
  rows: [
    modeChoice('WorkMode', 'ConstPowerChargeFromGrid'),
    ...under(is('SolarModeCode', 1), chargePeriods),
    ...under(is('SolarModeCode', 2), backup),
    ...under(is('SolarModeCode', 4), demand),
    ...under(is('SolarModeCode', 5), constantPower),
  ],
}

export const quendleConnectedBasic: SettingsPage = {
  title: 'BasicSetting',
  gridCode: high(4),
  back: { bluetooth: '/bluetoothsetting' },
  groups: [
    { title: 'Datetime', rows: [clock(packedClock(25))] },
    language,
    backupOutput,
    systemSwitch,
    workMode,
    choiceGroup('GenModeEnable', 'GenModeEnableCode', lowByte(34, 15)),
    arcDetection,
  ],
}
