import { choices, type Group, is, type Row } from '../../kit/page'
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
    divider('ChargePeriodbigbox'),
    choice(chargesFromGenerator, { title: 'ChargeFromGen', ...lowByte(word + 9, reg), columns: switches }),
    percent(`ChargeEndSoc${control}Value`, 'ChargeEndSoc', 0, 100, {
      ...highByte(word + 9, reg),
      when: isEnabled(chargesFromGenerator),
    }),
    at(0, 'ChargeStartTime', 'ChargeStartTimeQuendle', 0),
    at(1, 'ChargeEndTime', 'ChargeEndTimeQuendle', 1),
    choice(secondCharge, { title: 'ChargePeriod2', ...lowByte(word + 4, reg + 1), columns: switches }),
    ...under(isEnabled(secondCharge), [
      at(2, 'ChargeStartTime2', 'ChargeStartTime2', 5),
      at(3, 'ChargeEndTime2', 'ChargeEndTime2', 6),
    ]),
    divider('DischargePeriodQuendle'),
    at(4, 'AllowedDischargeStartTime1', 'AllowedDischargeStartTime', 2),
    at(5, 'AllowedDischargeEndTime1', 'AllowedDischargeEndTime', 3),
    choice(secondDischarge, { title: 'DischargePeriod2Quendle', ...highByte(word + 4, reg + 1), columns: switches }),
    ...under(isEnabled(secondDischarge), [
      at(6, 'AllowedDischargeStartTime2', 'AllowedDischargeStartTime2', 7),
      at(7, 'AllowedDischargeEndTime2', 'AllowedDischargeEndTime2', 8),
    ]),
  ]
}

const byTransferSwitch: readonly Row[] = [
  divider('MaxChargePower'),
  watts('ExternalGenMaxChargePowerValue', 'MaxChargePower', 0, 60000, { word: 251, reg: 180 }),
  divider('MinGenRunPower'),
  watts('ExternalGenMinGenRunPowerValue', 'MinGenRunPower', 0, 60000, { word: 331, reg: 181 }),
  ...periods('', { word: 252, reg: 182 }),
]

const byDryContact: readonly Row[] = [
  divider('MaxChargePowerQuendle'),
  watts('MaxChargePowerQuendleValue', 'MaxChargePowerQuendle', 0, 60000, { word: 262, reg: 185 }),
  divider('MinGenRunPowerQuendle'),
  watts('MinGenRunPowerQuendleValue', 'MinGenRunPowerQuendle', 0, 60000, { word: 332, reg: 186 }),
  divider('StartGenMethod'),
  choice('StartGenMethodValue', {
    title: 'StartGenMethod',
    ...lowByte(263, 187),
    columns: coded('ReferenceSoc', 'Immediately', 'ManualQuendle'),
  }),
  ...under(is('StartGenMethodValue', 160), [
    percent('SwitchOnSocValue', 'SwitchOnSoc', 0, 100, lowByte(264, 188)),
    percent('SwitchOffSocValue', 'SwitchOffSoc', 0, 100, highByte(264, 188)),
  ]),
  choice('ManualOffOrOnValue', {
    title: 'ManualQuendle',
    ...highByte(263, 187),
    columns: coded('ManualOff', 'ManualOn'),
    when: is('StartGenMethodValue', 162),
  }),
  divider('MaxRunTime'),
  plain('MaxRunTimeValue', 'MaxRunTime', 0, 60000, { word: 265, reg: 189, unit: 'M' }),
  divider('MinRestTime'),
  plain('MinRestTimeValue', 'MinRestTime', 0, 60000, { word: 266, reg: 190, unit: 'M' }),
  divider('AllowWorkPeriod'),
  time('AllowWorkStartTimeValue', { title: 'AllowWorkStartTime', word: 267, reg: 197 }),
  time('AllowWorkEndTimeValue', { title: 'AllowWorkEndTime', word: 268, reg: 198 }),
  ...periods('DryContact', { word: 269, reg: 191 }),
  divider('SelfTest'),
  choice('SelfTestDryContactValue', { title: 'SelfTest', ...lowByte(333, 194), columns: switches }),
  ...under(isEnabled('SelfTestDryContactValue'), [
    plain('DayInWeekValue', 'Day_In_Week', 1, 7, highByte(333, 194)),
    time('StartTimeDryContactValue', { title: 'Start_Time', word: 334, reg: 195 }),
    plain('DurationValue', 'Duration_Quendle', 10, 60, lowByte(335, 196)),
    plain('FrequencyQuendleValue', 'Frequency_Quendle', 1, 8, highByte(335, 196)),
  ]),
]

export const generator: Group = {
  title: 'ExternalGen_Quendle',
  rows: [
    choice('ExternalGenEnValue', {
      title: 'ExternalGen_Quendle',
      read: low(250),
      reg: 179,
      columns: choices('Disable', 'ATS_Control', 'Dry_Contact_Quendle'),
    }),
    ...visibleUnder(is('ExternalGenEnValue', 1), byTransferSwitch),
    ...visibleUnder(is('ExternalGenEnValue', 2), byDryContact),
  ],
}

export const homeBackup: Group = {
  title: 'Home_Backup_Mode',
  rows: [
    choice('HomeBackupMode', {
      title: 'Home_Backup_Mode',
      read: high(250),
      reg: 199,
      columns: choices('Home Backup Mode', 'Partial Backup Mode'),
    }),
  ],
}
