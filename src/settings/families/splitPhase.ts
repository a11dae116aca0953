/*
 * Builds groups of settings that two inverter families share, some as finished constants, others
 * as functions that take what differs, such as labels, a power limit or a row. A setting ties a
 * field to the word it is read from and the register it is written to, and the offset between the
 * two isn't constant: word 13 goes with register 14, word 37 with 27, word 59 with 52. Lists made
 * by choices take their codes from the position, so their order is part of what the device
 * understands.
 */
import { type Choice, choices, type Group, is, literal, type Place, type Row, type Text } from '../kit/page'
import {
  type Bound,
  choice,
  choiceGroup,
  clock,
  command,
  divider,
  factoryReset,
  password,
  plain,
  powerFactor,
  time,
  under,
  watts,
} from '../kit/rows'
import { spreadClock } from '../kit/words'

// What Sabrel and Mordell, hybrids on the two lines of a split phase, keep in the same registers, with the same ranges
// and scales. Their registers 71 to 84 have nothing in common.

/** Choices that are the numbers themselves. */
export const figures = (...codes: readonly number[]): readonly Choice[] =>
  codes.map(code => ({ text: literal(String(code)), code }))
/**
 * The figure itself is the code: 30 is sent as 30, not as its position 2.
 */
const tens = figures(10, 20, 30, 40, 50, 60, 70, 80, 90, 100)

// ---- for the owner -------------------------------------------------------------------------------------

export const datetime: Group = { title: 'Datetime', rows: [clock(spreadClock(26, 2000))] }

export const systemSwitch = choiceGroup('SystemSwitch', 'SystemSwitchValue', {
  word: 24,
  reg: 23,
  columns: choices('Sabrel.Off', 'Sabrel.ON'),
})

/**
 * Mode codes are positions in the list below, so 0 is EconomicModel and 3 is ManualMode.
 * Reordering that list would attach the dependent rows to the wrong modes.
 */
const runs = (mode: number) => is('SolarModeCode', mode)
/**
 * The mode comes first, and each row after it applies to one mode: mode 1 has two such rows, the
 * others one. For ReliefMode the list starts at 30, since slice(2) drops 10 and 20.
 */
export const workMode: Group = {
  title: 'ModeSelect',
  rows: [
    choice('SolarModeCode', {
      title: 'ModeSelect',
      word: 13,
      reg: 14,
      columns: choices('EconomicModel', 'EcoFriendlyMode', 'ReliefMode', 'ManualMode'),
    }),
    choice('EconomicModeMinSocValue', {
      title: 'EconomicModeMinSoc',
      unit: '%',
      word: 15,
      reg: 16,
      columns: tens,
      when: runs(0),
    }),
    choice('GreenModeMinSocValue', {
      title: 'GreenModeMinSoc',
      unit: '%',
      word: 17,
      reg: 18,
      columns: tens,
      when: runs(1),
    }),
    choice('GreenModeChrSocValue', {
      title: 'GreenModeChrSoc',
      unit: '%',
      word: 18,
      reg: 19,
      columns: tens,
      when: runs(1),
    }),
    choice('EaseModeMinSocValue', {
      title: 'EaseModeMinSoc',
      unit: '%',
      word: 14,
      reg: 15,
      columns: tens.slice(2),
      when: runs(2),
    }),
    choice('ManualModeValue', {
      title: 'ManualMode',
      word: 34,
      reg: 24,
      columns: choices('StopChrgDischrg', 'ManualCharging', 'ManualDischarge'),
      when: runs(3),
    }),
  ],
}

/** A time of day that the inverter takes by the quarter of an hour. */
export const quarter = (field: string, title: string, place: Place): Row =>
  time(field, { title, minuteStep: 15, ...place })

/** What a family calls the times of a period, and what it writes above them. */
interface PeriodNames {
  /**
   * Without it no divider is drawn above the times of that period.
   */
  heading?: string
  start: string
  end: string
}
/**
 * The second discharge period reuses the labels of the first and applies only while
 * ChargingTimeSwitchCode is 1; despite its name, that switch governs discharge times. Fields and
 * registers are fixed here, so a family can change only the labels and the first two headings.
 */
export const periods = (charge: PeriodNames, discharge: PeriodNames): Group => ({
  title: 'ChrgAndDischrgPeriod',
  rows: [
    ...(charge.heading ? [divider(charge.heading)] : []),
    quarter('ChargeStartTimeValue', charge.start, { word: 37, reg: 27 }),
    quarter('ChargeEndTimeValue', charge.end, { word: 38, reg: 28 }),
    ...(discharge.heading ? [divider(discharge.heading)] : []),
    quarter('DischargeStartTimeValue', discharge.start, { word: 39, reg: 29 }),
    quarter('DischargeEndTimeValue', discharge.end, { word: 40, reg: 30 }),
    divider('DischargePeriod2'),
    choice('ChargingTimeSwitchCode', {
      title: 'TimePeriod2Switch',
      word: 41,
      reg: 31,
      columns: choices('Off', 'ON'),
    }),
    ...under(is('ChargingTimeSwitchCode', 1), [
      quarter('DischargeStartTimeValue2', discharge.start, { word: 44, reg: 34 }),
      quarter('DischargeEndTimeValue2', discharge.end, { word: 45, reg: 35 }),
    ]),
  ],
})

/**
 * Reuses the tens, so the current can be set from 10 to 100 A in steps of 10.
 */
export const contractCurrent: Group = {
  title: 'ContractCurrent',
  rows: [choice('ContractCurrentValue', { title: 'ContractCurrent', unit: 'A', word: 49, reg: 39, columns: tens })],
}

// ---- for the installer ---------------------------------------------------------------------------------

export const modbus: Group = {
  title: literal('ModbusRTU/485'),
  rows: [
    plain('ModBus485AddressValue', 'ModBus485Address', 1, 255, { word: 47, reg: 37 }),
    choice('ModBus485BraudRateValue', {
      title: 'ModBus485BraudRate',
      word: 48,
      reg: 38,
      columns: choices(...['115200', '57600', '56000', '38400', '19200', '14400', '9600'].map(literal)),
    }),
    choice('ModbusControlPriorityValue', { title: 'ModbusControlPriority', word: 67, reg: 60 }),
    choice('ModbusPriorityTimeoutValue', {
      title: 'ModbusPriorityTimeout',
      word: 68,
      reg: 61,
      columns: choices(literal('10min'), literal('30min'), 'Close', literal('5min')),
    }),
    choice('LocalRemoteSetupValue', {
      title: 'LocalRemoteSetup',
      word: 69,
      reg: 62,
      columns: choices('Grounded', 'Remotely'),
    }),
  ],
}

/**
 * The ceiling is a fixed 60000, unlike that of the charging power below, which the caller passes
 * in.
 */
export const exportControl: Group = {
  title: 'Sabrel.ExportControl',
  rows: [watts('ExportLimitValue', 'Sabrel.ExportControl', 0, 60000, { word: 50, reg: 40 })],
}

/**
 * Both powers share one ceiling. In the tests of the two families it follows the size read from
 * the device, such as 6000 for a large Sabrel.
 */
export const chargingPower = (ratedPower: Bound): Group => ({
  title: 'MaximumChargingPower',
  rows: [
    watts('GreenModeMaxAcPowerValue', 'GreenModeMaxAcPower', 0, ratedPower, { word: 35, reg: 25 }),
    watts('EconomicModeMaxAcPowerValue', 'EconomicModeMaxAcPower', 0, ratedPower, { word: 36, reg: 26 }),
  ],
})

/**
 * The frequency is sent as a position, not as hertz: 0 for 50Hz and 1 for 60Hz.
 */
export const eps: Group = {
  title: 'Sabrel.EPS',
  rows: [
    choice('EpsLowSocValue', { title: 'EpsLowSoc', unit: '%', word: 31, reg: 20, columns: tens }),
    choice('EpsRestartSocValue', { title: 'EpsRestartSoc', unit: '%', word: 32, reg: 21, columns: tens }),
    choice('OffGridOperatingFrequencyValue', {
      title: 'EpsFreqSet',
      word: 66,
      reg: 59,
      columns: choices(literal('50Hz'), literal('60Hz')),
    }),
  ],
}

/**
 * These rows name only a register, since a command has no value to read. The factory reset is
 * wrapped so that the user is asked before it goes out; the others are plain commands.
 */
export const resets: readonly Group[] = [
  {
    title: 'Sabrel.Reset',
    rows: [
      command('Sabrel.ClearInverterHistory', { reg: 45 }),
      command('Sabrel.ResetErrorLogs', { reg: 44 }),
      command('Sabrel.ClearNotice', { reg: 43 }),
      factoryReset(command('Restorefactorysettings', { reg: 46 })),
    ],
  },
  { title: 'ClearEpsOverloadFault', rows: [command('ClearEpsOverloadFault', { reg: 42 })] },
]

/**
 * Codes 3 and 4 are not offered, so Q-Set is added by hand with its code 5; as a fourth entry of
 * choices it would get 3. Codes 1 and 2 bring up the power factor, and 5 brings up the reactive
 * power, which is signed and bounded by what the caller passes in.
 */
export const reactivePower = (min: Bound, max: Bound): Group => ({
  title: 'ReactiveMode',
  rows: [
    choice('factMode', {
      title: 'ReactiveMode',
      word: 55,
      reg: 49,
      columns: [...choices('Off', 'OverExcited1', 'UnderExcited1'), { text: 'Q-Set', code: 5 }],
    }),
    powerFactor('P2Value', 'PFValue', '0.80', '1.00', { word: 56, reg: 50, when: is('factMode', 1, 2) }),
    plain('bQpower_setValue', 'bQpower_set', min, max, { word: 57, reg: 51, signed: true, when: is('factMode', 5) }),
  ],
})

/** The switch of the micro grid has a register of its own in each family. */
export const safetyFunctions = (microGrid: Row): Group => ({
  title: 'SafetyFunctionSwitch',
  rows: [
    choice('FRTFunctionValue', { title: 'FRTFunction', word: 59, reg: 52 }),
    choice('ActIslandingValue', { title: 'ActIslanding', word: 60, reg: 53 }),
    choice('PassIslandingValue', { title: 'PassIslanding', word: 61, reg: 54 }),
    choice('CtCheckValue', { title: 'CtCheck', word: 63, reg: 56 }),
    microGrid,
    choice('MotivationStateValue', {
      title: 'MotivationState',
      word: 64,
      reg: 57,
      columns: choices('Standby', 'Usually'),
    }),
  ],
})

/** How often the inverter searches for the best point of shaded panels. */
export const scan = (field: string, title: Text, place: Place): Row =>
  choice(field, { title, ...place, columns: choices('Close', 'low', 'Medium', 'High') })

/**
 * The code is the position, so 200A is sent as 1.
 */
export const ctType = choiceGroup('CtType', 'CtTypeValue', {
  word: 72,
  reg: 65,
  columns: choices(literal('100A'), literal('200A'), literal('300A')),
})

/**
 * Names a register but no word to read a password from.
 */
export const newPassword: Group = { title: 'NewPassword', rows: [password({ reg: 47 })] }
