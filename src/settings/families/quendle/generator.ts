import { choices, type Group, is, numbered, type Row } from '../../kit/page'
import { choice, divider, percent, plain, time, timeInSlot, under, visibleUnder, watts } from '../../kit/rows'
import { high, low } from '../../kit/words'
import { coded, highByte, isEnabled, lowByte, switches } from './image'

/**
 * When the battery charges from the generator, and when it may discharge. Both ways to control a generator have these
 * settings, in ten words from `word` on and in three registers from `reg` on; the last of them takes all the times.
 */
function periods(control: '' | 'DryContact', { word, reg }: { word: number; reg: number }): readonly Row[] {
  const chargesFromGenerator = `ChargeFromGen${control}Value`
  const secondCharge = `ChargePeriod2${control}Value`
  const secondDischarge = `DischargePeriod2Quendle${control}2Value`
  const at = (slot: number, name: string, title: string, offset: number) =>
    timeInSlot(slot)(`${name}${control}Value`, { title, word: word + offset, reg: reg + 2 })
  return [
    divider('ChargePeriod'),
    choice(chargesFromGenerator, { title: 'ChargeFromGen', ...lowByte(word + 9, reg), columns: switches }),
    percent(`ChargeEndSoc${control}Value`, 'ChargeBatteryTo', 0, 100, {
      ...highByte(word + 9, reg),
      when: isEnabled(chargesFromGenerator),
    }),
    at(0, 'ChargeStartTime', 'ChargePeriodStartTime', 0),
    at(1, 'ChargeEndTime', 'ChargePeriodEndTime', 1),
    choice(secondCharge, { title: numbered('ChargePeriod', ' 2'), ...lowByte(word + 4, reg + 1), columns: switches }),
    ...under(isEnabled(secondCharge), [
      at(2, 'ChargeStartTime2', 'ChargePeriod2StartTime', 5),
      at(3, 'ChargeEndTime2', 'ChargePeriod2EndTime', 6),
    ]),
    divider('DischargePeriod'),
    at(4, 'AllowedDischargeStartTime1', 'AllowedDiscPeriodStartTime', 2),
    at(5, 'AllowedDischargeEndTime1', 'AllowedDiscPeriodEndTime', 3),
    choice(secondDischarge, { title: 'DischargePeriod2', ...highByte(word + 4, reg + 1), columns: switches }),
    ...under(isEnabled(secondDischarge), [
      at(6, 'AllowedDischargeStartTime2', 'AllowedDiscPeriod2StartTime', 7),
      at(7, 'AllowedDischargeEndTime2', 'AllowedDiscPeriod2EndTime', 8),
    ]),
  ]
}

const byTransferSwitch: readonly Row[] = [
  divider('MaximumChargingPower'),
  watts('ExternalGenMaxChargePowerValue', 'MaximumChargingPower', 0, 60000, { word: 251, reg: 180 }),
  divider('MinGenRunPower'),
  watts('ExternalGenMinGenRunPowerValue', 'MinGenRunPower', 0, 60000, { word: 331, reg: 181 }),
  ...periods('', { word: 252, reg: 182 }),
]

const byDryContact: readonly Row[] = [
  divider('MaximumChargingPower'),
  watts('MaxChargePowerQuendleValue', 'MaximumChargingPower', 0, 60000, { word: 262, reg: 185 }),
  divider('MinGenRunPower'),
  watts('MinGenRunPowerQuendleValue', 'MinGenRunPower', 0, 60000, { word: 332, reg: 186 }),
  divider('StartGenMethod'),
  choice('StartGenMethodValue', {
    title: 'StartGenMethod',
    ...lowByte(263, 187),
    columns: coded('ReferenceSoc', 'Immediately', 'Manual'),
  }),
  ...under(is('StartGenMethodValue', 160), [
    percent('SwitchOnSocValue', 'SwitchOnSoc', 0, 100, lowByte(264, 188)),
    percent('SwitchOffSocValue', 'SwitchOffSoc', 0, 100, highByte(264, 188)),
  ]),
  choice('ManualOffOrOnValue', {
    title: 'Manual',
    ...highByte(263, 187),
    columns: coded('Off', 'ON'),
    when: is('StartGenMethodValue', 162),
  }),
  divider('MaxRunTime'),
  plain('MaxRunTimeValue', 'MaxRunTime', 0, 60000, { word: 265, reg: 189, unit: 'min' }),
  divider('MinRestTime'),
  plain('MinRestTimeValue', 'MinRestTime', 0, 60000, { word: 266, reg: 190, unit: 'min' }),
  divider('AllowWorkPeriod'),
  time('AllowWorkStartTimeValue', { title: 'StartTime', word: 267, reg: 197 }),
  time('AllowWorkEndTimeValue', { title: 'EndTime', word: 268, reg: 198 }),
  ...periods('DryContact', { word: 269, reg: 191 }),
  divider('SelfTest'),
  choice('SelfTestDryContactValue', { title: 'SelfTest', ...lowByte(333, 194), columns: switches }),
  ...under(isEnabled('SelfTestDryContactValue'), [
    plain('DayInWeekValue', 'DayInWeek', 1, 7, highByte(333, 194)),
    time('StartTimeDryContactValue', { title: 'StartTime', word: 334, reg: 195 }),
    plain('DurationValue', 'Duration', 10, 60, lowByte(335, 196)),
    plain('FrequencyQuendleValue', 'Frequency', 1, 8, highByte(335, 196)),
  ]),
]

export const generator: Group = {
  title: 'ExternalGen',
  rows: [
    choice('ExternalGenEnValue', {
      title: 'ExternalGen',
      read: low(250),
      reg: 179,
      columns: choices('Disable', 'ATS_Control', 'Dry contact'),
    }),
    ...visibleUnder(is('ExternalGenEnValue', 1), byTransferSwitch),
    ...visibleUnder(is('ExternalGenEnValue', 2), byDryContact),
  ],
}

export const homeBackup: Group = {
  title: 'HomeBackup',
  rows: [
    choice('HomeBackupMode', {
      title: 'HomeBackup',
      read: high(250),
      reg: 199,
      columns: choices('WholeHomeBackup', 'PartialBackup'),
    }),
  ],
}
