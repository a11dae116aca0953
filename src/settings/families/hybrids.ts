/*
 * Builds the setting groups that several inverter families share. Groups at fixed registers are
 * constants, while those that vary by model or position are functions that take a rule, a place or
 * a first register. Rows that depend on another setting look at its saved value through `saved`,
 * so the field names here tie rows together as well as naming them. Rows that read a word take it
 * from one below their register number.
 */
import { choices, type Group, literal, not, type Row, type Rule, saved } from '../kit/page'
import {
  type chargeTimePT3View,
  chargeTimePTView,
  datetimePTView,
  divider,
  resetINVEnergyPTView,
  selectvalue,
} from '../kit/rows'
import { packedClock } from '../kit/words'
import { percent, plain, under, visibleUnder, watts } from './shared'

// What Fennic, Gossam, Hollin and Jessop keep in the same registers, with the same ranges and scales.

export const clock: Group = { title: 'Datetime', rows: [datetimePTView(packedClock(24))] }

/**
 * Italian has to stay last, because models that lack it get the list with its last entry cut off.
 */
const languages = choices('English', 'German', 'French', 'Polish', 'Spanish', 'Portuguese', 'Italian')
/**
 * Without an argument the rule holds for any device, and all seven languages are offered.
 */
export const language = (speaksItalian: Rule = () => true): Group => ({
  title: 'Language',
  rows: [
    selectvalue('lang', {
      title: 'Language',
      word: 45,
      reg: 46,
      // Cutting from the end leaves the first six languages at their positions, so their codes are
      // the same on either kind of model.
      columns: device => (speaksItalian(device) ? languages : languages.slice(0, -1)),
    }),
  ],
})

/**
 * Families differ only in the heading; the field and its register are the same under both.
 */
export const mute = (title: 'OffGridMute' | 'EPSMute'): Group => ({
  title,
  rows: [selectvalue('EPSMuteValue', { title: 'Mute', word: 48, reg: 49, columns: choices('No', 'Yes') })],
})

/**
 * Where a setting lives: the word to read it from and the register to write it to.
 */
export interface Place {
  /**
   * Counts from 0 within the block that was read.
   */
  word: number
  /**
   * One more than `word` for the rows here, so register 46 is read from word 45.
   */
  reg: number
}
/** Some models can keep a minimum of their own while on the grid, in place of the ordinary one. */
export function selfUse(hasTiedMinimum: Rule, choice: Place, level: Place): Group {
  // The model is asked first, so a 1 that happens to lie in that register can't hide the ordinary
  // minimum on a model without the feature.
  const isTied: Rule = device => hasTiedMinimum(device) && saved('GridTiedMinSetValue', 1)(device)
  // The two minimum rows have opposite conditions, so exactly one applies at a time. The on-grid
  // minimum starts at 30 percent, the ordinary one at 10.
  return {
    title: 'SelfUse',
    rows: [
      selectvalue('GridTiedMinSetValue', { title: literal('Grid-Tied Min Set'), ...choice, when: hasTiedMinimum }),
      percent('GridTiedMinSocValue', literal('Grid-Tied Min Soc'), 30, 100, { ...level, when: isTied }),
      percent('SelfUseMinSocValue', 'MinSoc', 10, 100, { word: 28, reg: 29, when: not(isTied) }),
      ...chargingFrom('grid'),
    ],
  }
}

/**
 * The source changes only the title. Both uses show the same two registers, so a change made under
 * the grid heading also applies under the generator one.
 */
export function chargingFrom(source: 'grid' | 'Gen'): readonly Row[] {
  // The upper limit matters only once charging has been switched on.
  const visible = saved('ChargeAtNightCode', 1)
  return [
    selectvalue('ChargeAtNightCode', { title: literal(`Charge from ${source}`), word: 29, reg: 30 }),
    percent('ChargeNightUpperSocValue', literal('Charge battery to'), 10, 100, { word: 30, reg: 31, visible }),
  ]
}

/**
 * Both limits apply without a switch here, unlike the charging rows of `chargingFrom`.
 */
export const feedInPriority: Group = {
  title: 'FeedInPriority',
  rows: [
    percent('FeedInMinSocValue', 'MinSoc', 10, 100, { word: 31, reg: 32 }),
    percent('FeedInChargeNightUpperSocValue', literal('Charge battery to'), 10, 100, { word: 32, reg: 33 }),
  ],
}
/**
 * The lower bounds are higher than for feed-in priority: 15 instead of 10 for the minimum and 30
 * instead of 10 for the charge limit.
 */
export const backupMode: Group = {
  title: 'BackupMode',
  rows: [
    percent('BackupMinSocValue', 'MinSoc', 15, 100, { word: 33, reg: 34 }),
    percent('BackupChargeNightUpperSocValue', literal('Charge battery to'), 30, 100, { word: 34, reg: 35 }),
  ],
}

/** Two periods for charging and discharging. The families differ in the byte that holds the hour. */
export function chargePeriods(time: typeof chargeTimePTView | typeof chargeTimePT3View): readonly Row[] {
  // All eight times must go through the given builder, since a wrong byte order still yields a
  // number: 08:30 is 8 * 256 + 30 = 2078 with the hour in the high byte and 30 * 256 + 8 = 7688
  // with it in the low one. The second period's switch sits in word 40, between the two runs of
  // times.
  return [
    time('ChargeStartTime', { title: 'ChargePeriodStartTime', word: 36, reg: 37 }),
    time('ChargeEndTime', { title: 'ChargePeriodEndTime', word: 37, reg: 38 }),
    time('DisChargeStartTime', { title: 'AllowedDiscPeriodStartTime', word: 38, reg: 39 }),
    time('DisChargeEndTime', { title: 'AllowedDiscPeriodEndTime', word: 39, reg: 40 }),
    divider('ChrgAndDischrgPeriod2'),
    selectvalue('FunctionCode', { title: 'Function', word: 40, reg: 41 }),
    ...visibleUnder(saved('FunctionCode', 1), [
      time('ChargeStartTime2', { title: 'ChargePeriod2StartTime', word: 41, reg: 42 }),
      time('ChargeEndTime2', { title: 'ChargePeriod2EndTime', word: 42, reg: 43 }),
      time('DisChargeStartTime2', { title: 'AllowedDiscPeriod2StartTime', word: 43, reg: 44 }),
      time('DisChargeEndTime2', { title: 'AllowedDiscPeriod2EndTime', word: 44, reg: 45 }),
    ]),
  ]
}

/**
 * These rows trigger an action, so they name a register to write and no word to read. Their order
 * on the page isn't that of the registers.
 */
export const resets: Group = {
  title: 'Reset',
  rows: [
    resetINVEnergyPTView('ClearInverterHistory', { reg: 27 }),
    resetINVEnergyPTView('ResetErrorLogs', { reg: 22 }),
    resetINVEnergyPTView('RestMeterCT1', { reg: 24 }),
    resetINVEnergyPTView('RestMeterCT2', { reg: 25 }),
    resetINVEnergyPTView('Restorefactorysettings', { reg: 23 }),
    resetINVEnergyPTView('ClearOverloadFault', { reg: 21 }),
  ],
}

export const comPort: Group = {
  title: literal('COM Port Select'),
  rows: [
    selectvalue('COMPortSelectValue', {
      title: literal('COM Port Select'),
      word: 113,
      reg: 114,
      columns: choices(literal('Modbus'), literal('ExternalLCD')),
    }),
  ],
}

// ---- blocks that begin at another register in each family ----------------------------------------------

const blockFrom = (first: number) => (offset: number) => ({ word: first + offset - 1, reg: first + offset })

/** An output that switches a load while there is power to spare, or a generator. */
export function dryContact(first: number): Group {
  // Offset 0 is the first register itself. With a first register of 132, `at(0)` is word 131 and
  // register 132, and `at(13)` is word 144 and register 145.
  const at = blockFrom(first)
  // The conditions nest: load management needs DryContactCode 0, manual control then needs
  // LoadMCode 1, the thresholds need LoadMCode 2, and the work times also need ScheduleCode 1.
  // LoadMCode lies at offset 13, after everything it controls, and no row uses offset 3.
  return {
    title: literal('Dry Contact'),
    rows: [
      selectvalue('DryContactCode', {
        title: literal('Dry Contact'),
        ...at(0),
        columns: choices(literal('Load Management'), literal('Generator Control')),
      }),
      ...under(saved('DryContactCode', 0), [
        selectvalue('LoadMCode', {
          title: literal('Load Management'),
          ...at(13),
          columns: choices('Disable', 'Manual', literal('Dristel')),
        }),
        selectvalue('ManualModeValue', {
          title: literal('ManualModeControl'),
          ...at(1),
          columns: choices('Off', 'ON'),
          when: saved('LoadMCode', 1),
        }),
        ...under(saved('LoadMCode', 2), [
          watts('FeedinOnPowerValue', literal('Thresholds on Feedin power'), 0, 8000, at(2)),
          watts('ConsumeOffPowerValue', literal('Thresholds off Consumption'), 0, 8000, at(4)),
          percent('SwitchOffSocValue', literal('Thresholds off Battery Soc'), 0, 100, at(5)),
          plain('MinimumPerOnSignalValue', literal('MinimumPerOnSignal'), 5, 100, { ...at(6), unit: 'M' }),
          plain('MiaximumPerDayOnValue', literal('MaximumPerDay'), 5, 1200, { ...at(7), unit: 'M' }),
          selectvalue('ScheduleCode', { title: literal('Schedule'), ...at(8) }),
          ...under(saved('ScheduleCode', 1), [
            chargeTimePTView('WorkStartTime1', { title: literal('Work Start Time1'), ...at(9) }),
            chargeTimePTView('WorkEndTime1', { title: literal('Work End Time1'), ...at(10) }),
            chargeTimePTView('WorkStartTime2', { title: literal('Work Start Time2'), ...at(11) }),
            chargeTimePTView('WorkEndTime2', { title: literal('Work End Time2'), ...at(12) }),
          ]),
        ]),
      ]),
    ],
  }
}

/** Two periods in which the battery may be warmed. */
export function batteryHeating(first: number, when: Rule): Group {
  // The switch and the four times take five registers in a row from `first`.
  const at = blockFrom(first)
  return {
    title: literal('Battery Heating'),
    when,
    rows: [
      selectvalue('BatteryHeatingValue', { title: literal('Battery Heating'), ...at(0) }),
      ...visibleUnder(saved('BatteryHeatingValue', 1), [
        divider(literal('Heating Period 1')),
        chargeTimePTView('HeatingStartTime1', { title: 'StartTime', ...at(1) }),
        chargeTimePTView('HeatingEndTime1', { title: 'EndTime', ...at(2) }),
        divider(literal('Heating Period 2')),
        chargeTimePTView('HeatingStartTime2', { title: 'StartTime', ...at(3) }),
        chargeTimePTView('HeatingEndTime2', { title: 'EndTime', ...at(4) }),
      ]),
    ],
  }
}
