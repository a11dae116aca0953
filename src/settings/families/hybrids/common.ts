/*
 * Builds the setting groups, rows and choice lists that the hybrid families' pages are put
 * together from. Settings at the same registers in each family are constants; those that move take
 * a first register or a place, and those that only some models have take a rule. Rows that depend
 * on another setting find it by field name through `is`, so renaming a field means changing its
 * conditions too. The choice lists at the end are also part of the register format, as conditions
 * compare against their positions.
 */
import type { Choice, Place, Text } from '../../kit/page'
import { choices, type Group, is, literal, not, numbered, type Row, type Rule } from '../../kit/page'
import {
  amperes,
  choice,
  choiceGroup,
  clock,
  command,
  divider,
  factoryReset,
  gridCode,
  percent,
  plain,
  time,
  under,
  visibleUnder,
  watts,
} from '../../kit/rows'
import { packedClock } from '../../kit/words'

// What Fennic, Gossam, Hollin and Jessop keep in the same registers, with the same ranges and scales.

export const datetime: Group = { title: 'Datetime', rows: [clock(packedClock(24))] }

/**
 * The position is the value in the register: English is 0 and Italian 6. A new language put before
 * Italian would change Italian's value, and one put after it would be the entry that gets cut.
 */
const languages = choices('English', 'German', 'French', 'Polish', 'Spanish', 'Portuguese', 'Italian')
export const language = (speaksItalian: Rule = () => true): Group => ({
  title: 'Language',
  rows: [
    choice('lang', {
      title: 'Language',
      word: 45,
      reg: 46,
      // Evaluated for each device, because the language support is read from the device itself and
      // isn't known when the group is built.
      columns: device => (speaksItalian(device) ? languages : languages.slice(0, -1)),
    }),
  ],
})

/**
 * The field keeps one name under both headings, so code that looks it up needn't know the family.
 */
export const mute = (title: 'OffGridMute' | 'EPSMute'): Group => ({
  title,
  rows: [choice('EPSMuteValue', { title: 'Mute', word: 48, reg: 49, columns: choices('No', 'Yes') })],
})

/** Some models can keep a minimum of their own while on the grid, in place of the ordinary one. */
export function selfUse(onOff: Place, level: Place, hasTiedMinimum: Rule = () => true): Group {
  // Both halves are needed: a model without the feature must fall back to the ordinary minimum
  // whatever its register holds. The field name has to be that of the first row below.
  const isTied: Rule = device => hasTiedMinimum(device) && is('GridTiedMinSetValue', 1)(device)
  // `isTied` and its negation choose between the two minimums, so there is always one and never
  // both. The places are spread in because these two registers differ by family, while the
  // ordinary minimum stays at 29.
  return {
    title: 'SelfUse',
    rows: [
      choice('GridTiedMinSetValue', { title: 'GridTiedMinLimit', ...onOff, when: hasTiedMinimum }),
      percent('GridTiedMinSocValue', 'Grid-tiedMinCapacity', 30, 100, { ...level, when: isTied }),
      percent('SelfUseMinSocValue', 'MinSoc', 10, 100, { word: 28, reg: 29, when: not(isTied) }),
      ...chargingFrom('GridChargeContorl'),
    ],
  }
}

/**
 * Self-use and the generator settings both include these rows. They share one field and one
 * register pair, so the title is the only difference between them.
 */
export function chargingFrom(title: 'GridChargeContorl' | 'ChargeFromGen'): readonly Row[] {
  const visible = is('ChargeAtNightCode', 1)
  // Leaves `columns` out, as the other plain switches here do; 1 is the value that brings up the
  // upper limit.
  return [
    choice('ChargeAtNightCode', { title, word: 29, reg: 30 }),
    percent('ChargeNightUpperSocValue', 'ChargeBatteryTo', 10, 100, { word: 30, reg: 31, visible }),
  ]
}

/**
 * Words 31 and 32 follow straight on from the self-use block, which ends at word 30.
 */
export const feedInPriority: Group = {
  title: 'FeedInPriority',
  rows: [
    percent('FeedInMinSocValue', 'MinSoc', 10, 100, { word: 31, reg: 32 }),
    percent('FeedInChargeNightUpperSocValue', 'ChargeBatteryTo', 10, 100, { word: 32, reg: 33 }),
  ],
}
/**
 * Keeps a larger reserve than the other modes: the minimum can't go below 15 percent, nor the
 * charge limit below 30.
 */
export const backupMode: Group = {
  title: 'BackupMode',
  rows: [
    percent('BackupMinSocValue', 'MinSoc', 15, 100, { word: 33, reg: 34 }),
    percent('BackupChargeNightUpperSocValue', 'ChargeBatteryTo', 30, 100, { word: 34, reg: 35 }),
  ],
}

/** Two periods for charging and discharging. The families differ in the byte that holds the hour. */
export function chargePeriods(period: typeof time): readonly Row[] {
  // Takes the time builder as an argument because both byte orders occur: with the hour in the
  // high byte 08:30 is 2078. The first period always applies, the second only while FunctionCode
  // is 1. The fields without a number belong to the first period.
  return [
    period('ChargeStartTime', { title: 'ChargePeriodStartTime', word: 36, reg: 37 }),
    period('ChargeEndTime', { title: 'ChargePeriodEndTime', word: 37, reg: 38 }),
    period('DisChargeStartTime', { title: 'AllowedDiscPeriodStartTime', word: 38, reg: 39 }),
    period('DisChargeEndTime', { title: 'AllowedDiscPeriodEndTime', word: 39, reg: 40 }),
    divider('ChrgAndDischrgPeriod2'),
    choice('FunctionCode', { title: 'Function', word: 40, reg: 41 }),
    ...visibleUnder(is('FunctionCode', 1), [
      period('ChargeStartTime2', { title: 'ChargePeriod2StartTime', word: 41, reg: 42 }),
      period('ChargeEndTime2', { title: 'ChargePeriod2EndTime', word: 42, reg: 43 }),
      period('DisChargeStartTime2', { title: 'AllowedDiscPeriod2StartTime', word: 43, reg: 44 }),
      period('DisChargeEndTime2', { title: 'AllowedDiscPeriod2EndTime', word: 44, reg: 45 }),
    ]),
  ]
}

/**
 * Word 60 is also where the pages read their `gridCode`, so a change here affects which other rows
 * apply.
 */
export const safety = (deviceType: number): Group => ({
  title: 'Safety',
  rows: [gridCode({ word: 60, reg: 61, deviceType })],
})

/**
 * Currents are held in tenths: 25.5 is written as 255, and the upper limit of 30.0 as 300.
 */
export const batteryCurrents: readonly Row[] = [
  amperes('ChargeMaxCurrentValue', 'ChargeMaxCurrent', '0.0', '30.0', { word: 53, reg: 54 }),
  amperes('DischargeMaxCurrentValue', 'DischargeMaxCurrent', '0.0', '30.0', { word: 54, reg: 55 }),
]

/**
 * Has to remain a function: `baudRates` is declared further down, and reading it while the module
 * loads would throw. The address is shown second but has the earlier register.
 */
export const modbusPort = (address: Text): readonly Row[] => [
  choice('ModbusValue', { title: 'ModbusBaudrate', word: 102, reg: 103, columns: baudRates }),
  plain('ModbusAddressValue', address, 1, 255, { word: 101, reg: 102 }),
]

export const transferSwitch = choiceGroup(literal('External ATS'), 'TandrelValue', { word: 104, reg: 105 })

export const powerLimit: Group = {
  title: 'PowerLimit',
  rows: [percent('powerLimitValue', 'PowerLimit', 0, 100, { word: 100, reg: 101 })],
}

/**
 * The factory reset alone is wrapped in `factoryReset`; the other commands are used as they are.
 */
export const resets: Group = {
  title: 'Reset',
  rows: [
    command('ClearInverterHistory', { reg: 27 }),
    command('ResetErrorLogs', { reg: 22 }),
    command('RestMeterCT1', { reg: 24 }),
    command('RestMeterCT2', { reg: 25 }),
    factoryReset(command('Restorefactorysettings', { reg: 23 })),
    command('ClearOverloadFault', { reg: 21 }),
  ],
}

export const comPort: Group = {
  title: literal('COM Port Select'),
  rows: [
    choice('COMPortSelectValue', {
      title: literal('COM Port Select'),
      word: 113,
      reg: 114,
      columns: choices(literal('Modbus'), literal('ExternalLCD')),
    }),
  ],
}

// ---- blocks that begin at another register in each family ----------------------------------------------

const blockFrom = (first: number) => (offset: number) => ({ word: first + offset - 1, reg: first + offset })

/** An output that switches a load while there is power to spare. */
export function loadManagement(first: number): Group {
  // Positions count from the block's own start. `dryContact` passes `first + 1` because its own
  // choice takes the first register: when it starts at 132, this block runs from 133 to 145.
  const at = blockFrom(first)
  // LoadMCode decides the rest: 1 brings manual control, 2 the thresholds, and the four work times
  // need ScheduleCode 1 on top. It is shown first but lies at offset 12, behind the registers it
  // governs. Offset 2 has no row, so the second power threshold is at 3.
  return {
    title: 'LoadManagement',
    rows: [
      choice('LoadMCode', {
        title: 'LoadManagement',
        ...at(12),
        columns: choices('Disable', 'Manual', literal('Dristel')),
      }),
      choice('ManualModeValue', {
        title: 'ManualControl',
        ...at(0),
        columns: choices('Off', 'ON'),
        when: is('LoadMCode', 1),
      }),
      ...under(is('LoadMCode', 2), [
        watts('FeedinOnPowerValue', 'Thermlet.ThresholdOnFeedInPower', 0, 8000, at(1)),
        watts('ConsumeOffPowerValue', 'Thermlet.ThresholdOfConsumption', 0, 8000, at(3)),
        percent('SwitchOffSocValue', 'Thermlet.ThresholdOfBatterySOC', 0, 100, at(4)),
        plain('MinimumPerOnSignalValue', 'Thermlet.MinimumPerONSignal', 5, 100, { ...at(5), unit: 'min' }),
        plain('MiaximumPerDayOnValue', 'Thermlet.MaximumONPerDay', 5, 1200, { ...at(6), unit: 'min' }),
        choice('ScheduleCode', { title: 'Thermlet.Schedule', ...at(7) }),
        ...under(is('ScheduleCode', 1), [
          time('WorkStartTime1', { title: numbered('StartTime', ' 1'), ...at(8) }),
          time('WorkEndTime1', { title: numbered('EndTime', ' 1'), ...at(9) }),
          time('WorkStartTime2', { title: numbered('StartTime', ' 2'), ...at(10) }),
          time('WorkEndTime2', { title: numbered('EndTime', ' 2'), ...at(11) }),
        ]),
      ]),
    ],
  }
}

/** The same output where it can start a generator instead: its first register says which. */
export const dryContact = (first: number): Group => ({
  title: 'Dry contact',
  rows: [
    choice('DryContactCode', {
      title: 'Dry contact',
      word: first - 1,
      reg: first,
      columns: choices('LoadManagement', 'GeneratorControl'),
    }),
    ...under(is('DryContactCode', 0), loadManagement(first + 1).rows),
  ],
})

/** Two periods in which the battery may be warmed. */
export function batteryHeating(first: number, when: Rule): Group {
  // Starting at 116, the switch is in word 115 and the last end time in word 119.
  const at = blockFrom(first)
  // `when` covers the whole group, and the times depend on the switch as well.
  return {
    title: 'Batteryheating',
    when,
    rows: [
      choice('BatteryHeatingValue', { title: 'Batteryheating', ...at(0) }),
      ...visibleUnder(is('BatteryHeatingValue', 1), [
        divider(numbered('Heatingtime', 1)),
        time('HeatingStartTime1', { title: 'StartTime', ...at(1) }),
        time('HeatingEndTime1', { title: 'EndTime', ...at(2) }),
        divider(numbered('Heatingtime', 2)),
        time('HeatingStartTime2', { title: 'StartTime', ...at(3) }),
        time('HeatingEndTime2', { title: 'EndTime', ...at(4) }),
      ]),
    ],
  }
}

// ---- choices -------------------------------------------------------------------------------------------

export const batteryTypes = choices('LeadAcid', 'Lithuim')
export const meterTypes = choices('Meter', literal('CT'))
export const directions = choices('Orrin.Positive', 'Orrin.Nesitive')
/**
 * Used for a single byte of a register where two inputs share one.
 */
export const scans = choices('Off', 'low', 'Middle', 'High')
export const portUses = choices(literal('COM485'), 'EVCharger', literal('Gridnook'))
/**
 * Rates are stored as positions, not as numbers: 115200 is 0 and 9600 is 6.
 */
export const baudRates = choices(...['115200', '57600', '56000', '38400', '19200', '14400', '9600'].map(literal))
export const connections = choices('Multi', 'Comm')
export const biases = choices('Disable', 'Grid', literal('INV'))
/**
 * Codes are given by hand here, so they don't depend on the order of the entries.
 */
export const roles: readonly Choice[] = [
  { text: 'Standalone', code: 0 },
  { text: 'Master', code: 1 },
  { text: 'Slave', code: 2, disabled: true },
]
/**
 * Values 1 and 2 both open the generator rows, and 2 also opens the start method and the run
 * times.
 */
export const generatorControls = choices('Disable', 'ATS_Control', 'Dry contact')
/**
 * Position 0 is the one that calls for the two state-of-charge thresholds.
 */
export const startMethods = choices('ReferenceSoc', 'Immediately')
/**
 * Reordering would break the rules that test for modes 1 to 5 and the filter that removes 3 and 4
 * by grid code.
 */
export const factorModes = choices('Off', 'OverExcited1', 'UnderExcited1', 'PF(P)', 'Q(u)', 'Q-Set')
