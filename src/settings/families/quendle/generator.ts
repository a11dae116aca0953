import { choices, type Group, is, literal, type Row } from '../../kit/page'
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
    timeInSlot(slot)(`${name}${control}Value`, { title: literal(title), word: word + offset, reg: reg + 2 })
  return [
    divider(literal('ChargePeriodbigbox')),
    choice(chargesFromGenerator, { title: literal('ChargeFromGen'), ...lowByte(word + 9, reg), columns: switches }),
    percent(`ChargeEndSoc${control}Value`, literal('ChargeEndSoc'), 0, 100, {
      ...highByte(word + 9, reg),
      when: isEnabled(chargesFromGenerator),
    }),
    at(0, 'ChargeStartTime', 'ChargeStartTimeQuendle', 0),
    at(1, 'ChargeEndTime', 'ChargeEndTimeQuendle', 1),
    choice(secondCharge, { title: literal('ChargePeriod2'), ...lowByte(word + 4, reg + 1), columns: switches }),
    ...under(isEnabled(secondCharge), [
      at(2, 'ChargeStartTime2', 'ChargeStartTime2', 5),
      at(3, 'ChargeEndTime2', 'ChargeEndTime2', 6),
    ]),
    divider(literal('DischargePeriodQuendle')),
    at(4, 'AllowedDischargeStartTime1', 'AllowedDischargeStartTime', 2),
    at(5, 'AllowedDischargeEndTime1', 'AllowedDischargeEndTime', 3),
    choice(secondDischarge, {
      title: literal('DischargePeriod2Quendle'),
      ...highByte(word + 4, reg + 1),
      columns: switches,
    }),
    ...under(isEnabled(secondDischarge), [
      at(6, 'AllowedDischargeStartTime2', 'AllowedDischargeStartTime2', 7),
      at(7, 'AllowedDischargeEndTime2', 'AllowedDischargeEndTime2', 8),
    ]),
  ]
}

const byTransferSwitch: readonly Row[] = [
  divider(literal('MaxChargePower')),
  watts('ExternalGenMaxChargePowerValue', literal('MaxChargePower'), 0, 60000, { word: 251, reg: 180 }),
  divider(literal('MinGenRunPower')),
  watts('ExternalGenMinGenRunPowerValue', literal('MinGenRunPower'), 0, 60000, { word: 331, reg: 181 }),
  ...periods('', { word: 252, reg: 182 }),
]

const byDryContact: readonly Row[] = [
  divider(literal('MaxChargePowerQuendle')),
  watts('MaxChargePowerQuendleValue', literal('MaxChargePowerQuendle'), 0, 60000, { word: 262, reg: 185 }),
  divider(literal('MinGenRunPowerQuendle')),
  watts('MinGenRunPowerQuendleValue', literal('MinGenRunPowerQuendle'), 0, 60000, { word: 332, reg: 186 }),
  divider(literal('StartGenMethod')),
  choice('StartGenMethodValue', {
    title: literal('StartGenMethod'),
    ...lowByte(263, 187),
    columns: coded(literal('ReferenceSoc'), literal('Immediately'), literal('ManualQuendle')),
  }),
  ...under(is('StartGenMethodValue', 160), [
    percent('SwitchOnSocValue', literal('SwitchOnSoc'), 0, 100, lowByte(264, 188)),
    percent('SwitchOffSocValue', literal('SwitchOffSoc'), 0, 100, highByte(264, 188)),
  ]),
  choice('ManualOffOrOnValue', {
    title: literal('ManualQuendle'),
    ...highByte(263, 187),
    columns: coded(literal('ManualOff'), literal('ManualOn')),
    when: is('StartGenMethodValue', 162),
  }),
  divider(literal('MaxRunTime')),
  plain('MaxRunTimeValue', literal('MaxRunTime'), 0, 60000, { word: 265, reg: 189, unit: 'M' }),
  divider(literal('MinRestTime')),
  plain('MinRestTimeValue', literal('MinRestTime'), 0, 60000, { word: 266, reg: 190, unit: 'M' }),
  divider(literal('AllowWorkPeriod')),
  time('AllowWorkStartTimeValue', { title: literal('AllowWorkStartTime'), word: 267, reg: 197 }),
  time('AllowWorkEndTimeValue', { title: literal('AllowWorkEndTime'), word: 268, reg: 198 }),
  ...periods('DryContact', { word: 269, reg: 191 }),
  divider(literal('SelfTest')),
  choice('SelfTestDryContactValue', { title: literal('SelfTest'), ...lowByte(333, 194), columns: switches }),
  ...under(isEnabled('SelfTestDryContactValue'), [
    plain('DayInWeekValue', literal('Day_In_Week'), 1, 7, highByte(333, 194)),
    time('StartTimeDryContactValue', { title: literal('Start_Time'), word: 334, reg: 195 }),
    plain('DurationValue', literal('Duration_Quendle'), 10, 60, lowByte(335, 196)),
    plain('FrequencyQuendleValue', literal('Frequency_Quendle'), 1, 8, highByte(335, 196)),
  ]),
]

export const generator: Group = {
  title: literal('ExternalGen_Quendle'),
  rows: [
    choice('ExternalGenEnValue', {
      title: literal('ExternalGen_Quendle'),
      read: low(250),
      reg: 179,
      columns: choices('Disable', literal('ATS_Control'), literal('Dry_Contact_Quendle')),
    }),
    ...visibleUnder(is('ExternalGenEnValue', 1), byTransferSwitch),
    ...visibleUnder(is('ExternalGenEnValue', 2), byDryContact),
  ],
}

export const homeBackup: Group = {
  title: literal('Home_Backup_Mode'),
  rows: [
    choice('HomeBackupMode', {
      title: literal('Home_Backup_Mode'),
      read: high(250),
      reg: 199,
      columns: choices(literal('Home Backup Mode'), literal('Partial Backup Mode')),
    }),
  ],
}
