/*
 * Describes the settings rows behind the choice of a work mode, each row tied to the word it is
 * read from and the register it is written to. The rows of a mode form a plain list, and workMode
 * puts that list under the code of its mode, so the mode picked decides which of them apply. Some
 * registers hold two settings, one in each half, so a row for one half has to carry the other
 * along. Most registers lie 19 below their word, but not all, so both numbers are spelled out.
 */
import { choices, type Group, is, literal, numbered, type Read, type Row, type Rule, type Text } from '../../kit/page'
import { choice, divider, percent, switchWord, time, under, watts, wordHigh, wordLow } from '../../kit/rows'
import { high, low } from '../../kit/words'
import { coded, highByte, isEnabled, lowByte, switches } from './image'

/** Charging from the grid in either period shares its register with the system switch. */
const chargingFromGrid = switchWord({
  word: 35,
  reg: 16,
  bits: { GridChargeContorlValue1Code: 0, GridChargeContorlValue2Code: 1 },
  half: 'low',
  other: wordHigh(35),
})
/**
 * The low half of word 35 has one bit for each period, so only 0 to 3 make sense there: 2 means
 * that just the second period charges from the grid, while 5 leaves both periods unknown. An
 * undefined half turns into NaN, which is not above 3, so that case falls through to the row's own
 * read.
 */
function chargesFromGrid(period: 1 | 2): Row {
  const row = chargingFromGrid(`GridChargeContorlValue${period}Code`, { title: 'GridChargeContorl' })
  // With any other bit set the byte says nothing of the two periods.
  const read: Read = words => (Number(low(35)(words)) > 3 ? undefined : row.read!(words))
  // Only the reading is replaced; the write stays as switchWord made it.
  return { ...row, read }
}

/**
 * Takes the high half of word 35 and register 16, next to the two charging bits in the low half.
 */
export const systemSwitch: Group = {
  title: 'SystemSwitch',
  rows: [choice('SystemSwitchValue', { title: 'SystemSwitch', ...highByte(35, 16), columns: choices('Off', 'ON') })],
}

export const chargePeriods: readonly Row[] = [
  divider(numbered('ChargePeriod', ' 1')),
  chargesFromGrid(1),
  time('ChargeStartTime', { title: 'ChargeStartTime', word: 36, reg: 17 }),
  time('ChargeEndTime', { title: 'ChargeEndTime', word: 37, reg: 18 }),
  divider(numbered('ChargePeriod', ' 2')),
  chargesFromGrid(2),
  time('ChargeStartTime2', { title: 'ChargeStartTime', word: 38, reg: 19 }),
  time('ChargeEndTime2', { title: 'ChargeEndTime', word: 39, reg: 20 }),
]

/**
 * The two charge periods apply throughout this mode, the third pair of times only while
 * maximumoutputset is enabled.
 */
const timeOfUse: readonly Row[] = [
  ...chargePeriods,
  divider('maximizeExport'),
  choice('maximumoutputset', { title: 'maximizeExport', ...lowByte(43, 24), columns: switches }),
  ...under(isEnabled('maximumoutputset'), [
    time('ChargeStartTime3', { title: 'StartTime', word: 44, reg: 25 }),
    time('ChargeEndTime3', { title: 'EndTime', word: 45, reg: 26 }),
  ]),
]

export const backup: readonly Row[] = [
  choice('backupMode', { title: 'BackupFromGrid', word: 40, reg: 21 }),
  time('BackupStartTime', { title: 'ChargeStartTime', word: 41, reg: 22 }),
  time('BackupEndTime', { title: 'ChargeEndTime', word: 42, reg: 23 }),
]

/**
 * The power limits of the two periods sit together at words 52 and 53, ahead of the times.
 * Reserved_SOCValue leaves the run: it is read from word 190, yet its register 42 follows directly
 * on 41.
 */
const demand: readonly Row[] = [
  divider(numbered('DischargePeriod', ' 1')),
  time('DisChgStartTimeP1Value', { title: 'DisChgStartTimeP1', word: 54, reg: 35 }),
  time('DisChgEndTimeP1Value', { title: 'DisChgEndTimeP1', word: 55, reg: 36 }),
  watts('DisChgPwrThrValue', numbered('PeakLimit', ' 1'), 0, 60000, { word: 52, reg: 33 }),
  divider(numbered('DischargePeriod', ' 2')),
  time('DisChgStartTimeP2Value', { title: 'DisChgStartTimeP2', word: 56, reg: 37 }),
  time('DisChgEndTimeP2Value', { title: 'DisChgEndTimeP2', word: 57, reg: 38 }),
  watts('ThrRateValue', numbered('PeakLimit', ' 2'), 0, 60000, { word: 53, reg: 34 }),
  divider('GridChargeContorl'),
  choice('ChgFlagP3Code', { title: 'GridChargeContorl', ...lowByte(59, 40) }),
  watts('PowerLimitP3Value', 'MaximumChargingPower', 0, 60000, { word: 60, reg: 41 }),
  percent('ChargeMaxCapP3Value', literal('Max_SOC'), 10, 100, { word: 58, reg: 39 }),
  divider(literal('Reserved_SOC')),
  percent('Reserved_SOCValue', literal('Reserved_SOC'), 10, 100, { word: 190, reg: 42 }),
]

/**
 * Unlike in the other modes, period 1 is for charging and period 2 for discharging, although the
 * field names of both say Charge.
 */
const constantPower: readonly Row[] = [
  choice('ConstPowerChargeFromGridCode', { title: 'UserSelect', ...lowByte(46, 27) }),
  watts('DischargeConstPowerValue', 'DischargeConstPower', 0, 60000, { word: 47, reg: 28 }),
  divider(numbered('ChargePeriod', ' 1')),
  time('ConstPowerChargeStartTimeP1', { title: 'ChargeStartTimeP1', word: 48, reg: 29 }),
  time('ConstPowerChargeEndTimeP1', { title: 'ChargeEndTimeP1', word: 49, reg: 30 }),
  divider(numbered('DischargePeriod', ' 2')),
  time('ConstPowerChargeStartTimeP2', { title: 'DisChgStartTimeP2', word: 50, reg: 31 }),
  time('ConstPowerChargeEndTimeP2', { title: 'DisChgEndTimeP2', word: 51, reg: 32 }),
]

/** What was read counts here, not what was saved since. */
const hasConnectionPoint: Rule = device => wordLow(330)(device) === 161

/**
 * The code of a mode is its place in this list, counted from 0, and workMode tests those codes:
 * TimeOfUse is 1, DemandMode 4. A new name in the middle would put rows under the wrong mode.
 */
export const modeChoice = (title: Text, constantPower: Text): Row =>
  choice('SolarModeCode', {
    title,
    read: high(5),
    reg: 11,
    columns: choices('SelfUse', 'TimeOfUse', 'BackupMode', 'FeedInPriority', 'DemandMode', constantPower),
  })

/**
 * Codes 0 and 3 bring no rows of their own. The last row is read from the high half of word 197
 * but written to the low half of register 236, so it sends the high half of word 236 along to keep
 * it.
 */
export const workMode: Group = {
  title: 'WorkMode',
  rows: [
    modeChoice('local.Mode', 'ConstantPowerMode'),
    ...under(is('SolarModeCode', 1), timeOfUse),
    ...under(is('SolarModeCode', 2), backup),
    ...under(is('SolarModeCode', 4), demand),
    ...under(is('SolarModeCode', 5), constantPower),
    choice('GridConnectionLoCode', {
      title: 'GridConnectionPoint',
      ...lowByte(330, 250),
      columns: switches,
    }),
    choice('gridModeArrCode', {
      title: 'GridConnectionPoint',
      read: high(197),
      reg: 236,
      half: 'low',
      other: wordHigh(236),
      columns: coded('Unrestricted', 'ExportOnly', 'ImportOnly', 'NoExchange'),
      when: hasConnectionPoint,
    }),
  ],
}
