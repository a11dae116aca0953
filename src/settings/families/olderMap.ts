import { rowsIn } from '../kit/eitherProtocol'
import {
  type Choice,
  type ChoiceRow,
  choices,
  type Group,
  grid,
  is,
  type Live,
  literal,
  numbered,
  type Protocol,
  type Row,
  type Rule,
  type SettingsPage,
  type Text,
} from '../kit/page'
import { choice, divider, factoryReset, readOnly, time, visibleUnder, wordSigned } from '../kit/rows'
import { macAddress, whole } from '../kit/words'

// What several of eight families keep in the same words and registers, with the same ranges and scales: Brommet, Carrow,
// Rossan and Alvire, which have a battery, and Denwick, Pimbrel, Tarnel and Quillon, which have none. All their other
// numbers mean something else in each of them.

// ---- for the owner -------------------------------------------------------------------------------------

export const datetime = (protocol: Protocol): Group => ({ title: 'Datetime', rows: [rowsIn(protocol).clock()] })

export const language = (protocol: Protocol, columns: readonly Choice[]): Group =>
  rowsIn(protocol).choiceGroup('Language', 'Language', { word: 67, reg: 71, columns })

/** How the inverter gets its network address, and which it has. */
export function ethernet(protocol: Protocol, methods = choices(literal('DHCP'), 'Static')): Group {
  const { choice, networkAddress } = rowsIn(protocol)
  return {
    title: 'Ethernet',
    rows: [
      choice('wMeterType', { title: 'Ethernet', word: 68, reg: 72, columns: methods }),
      networkAddress({ words: { address: 53, mask: 153, gateway: 57 }, isStatic: is('wMeterType', 1) }),
      readOnly('macAddress', { title: 'MacAddress', read: macAddress(157, protocol === 'register' ? 16 : 10) }),
    ],
  }
}

export const epsMute = (protocol: Protocol, columns = choices('No', 'Yes')): Row =>
  rowsIn(protocol).choice('EPSMute', { title: 'Mute', word: 64, reg: 67, columns })

export const systemSwitch = (protocol: Protocol, columns = choices('Off', 'ON')): Group =>
  rowsIn(protocol).choiceGroup('SystemSwitch', 'wInverter_OutPut_Switch', {
    word: 98,
    reg: 133,
    generic: true,
    columns,
  })

/** Its second mode charges in periods, its third in the backup window. */
export const workMode = (
  protocol: Protocol,
  columns: Live<readonly Choice[]> = choices('SelfUse', 'ForceTimeUse', 'BackupMode', 'FeedInPriority'),
): Row => rowsIn(protocol).choice('SolarChargerUseMode', { title: 'WorkMode', word: 30, reg: 31, columns })

/** A period for charging, which may draw on the grid. */
export const chargePeriod = (protocol: Protocol, period: 1 | 2): readonly Row[] => [
  divider(numbered('ChargePeriod', ` ${period}`)),
  gridCharge(protocol, period),
  ...chargeTimes(protocol, period),
]

export function chargeTimes(protocol: Protocol, period: 1 | 2): readonly Row[] {
  const { time } = rowsIn(protocol)
  const [start, end] = ['ChargeStartTime', 'ChargeEndTime']
  return {
    1: [
      time('ChargeStartTime1', { title: start, word: 37, reg: 38 }),
      time('ChargeEndTime1', { title: end, word: 39, reg: 39 }),
    ],
    2: [
      time('ChargeStartTime2', { title: start, word: 45, reg: 42 }),
      time('ChargeEndTime2', { title: end, word: 47, reg: 43 }),
    ],
  }[period]
}

/** Both periods have a bit in one register, and either Save sends them both. One that was never chosen is off. */
function gridCharge(protocol: Protocol, period: 1 | 2): ChoiceRow {
  const fields = ['GridChargeContorl1', 'GridChargeContorl2']
  const pair = rowsIn(protocol).choice('GridChargeContorl', { title: 'GridChargeContorl', word: 61, reg: 64 })
  return {
    ...pair,
    field: fields[period - 1]!,
    together: fields,
    blank: 0,
    read(words) {
      const bits = words[61]
      return bits === undefined || bits > 3 ? undefined : (bits >> (period - 1)) & 1
    },
    write(_, device) {
      if (device.word(61) === undefined) return undefined
      const [first, second] = fields.map(field => Number(device.picked(field) ?? device.value(field) ?? 0))
      return pair.write(first! + 2 * second!, device)
    },
  }
}

/** Whether the backup mode charges from the grid, and when. The older protocol writes all three at once. */
export const backupFromGrid = choice('BackupFromGrid', { title: 'BackupFromGrid', word: 135, reg: 125 })
export const backupTimes = [
  time('BackupStartTime', { title: 'ChargeStartTime', words: [136, 137], regs: [126, 127] }),
  time('BackupEndTime', { title: 'ChargeEndTime', words: [138, 139], regs: [128, 129] }),
]

// ---- battery -------------------------------------------------------------------------------------------

/** In hundredths of an ampere; not Rossan. */
export function batteryCurrents(protocol: Protocol, max: string): readonly Row[] {
  const { amperes } = rowsIn(protocol)
  return [
    amperes('ChargeMaxCurrent', 'ChargeMaxCurrent', '0.00', max, { word: 35, reg: 36, fixed: 100 }),
    amperes('DischargeMaxCurrent', 'DischargeMaxCurrent', '0.00', max, { word: 36, reg: 37, fixed: 100 }),
  ]
}

export const batteryAwaken = (protocol: Protocol): Row =>
  rowsIn(protocol).choice('BatAwaken', { title: 'BatteryAwaken', word: 95, reg: 86 })

// ---- reactive power ------------------------------------------------------------------------------------

export function lockPoints(
  protocol: Protocol,
  when: Rule,
  titles: readonly [Text, Text] = ['Carrow.PfLockInPoint', 'Carrow.PfLockOutPoint'],
): readonly Row[] {
  const { percent } = rowsIn(protocol)
  return [
    percent('PfLockInPoint', titles[0], 100, 110, { word: 96, reg: 89, when }),
    percent('PfLockOutPoint', titles[1], 90, 100, { word: 97, reg: 90, when }),
  ]
}

export function voltageRates(protocol: Protocol, when: Rule): readonly Row[] {
  const { percent } = rowsIn(protocol)
  return [
    percent('wQuVrateUp', 'wQuVrateUp', 100, 110, { word: 102, reg: 94, when }),
    percent('wQuVrateLow', 'wQuVrateLow', 90, 100, { word: 103, reg: 95, when }),
  ]
}

/** Not Quillon, which has them in other words. */
export function voltageRanges(
  protocol: Protocol,
  when: Rule,
  titles: readonly [Text, Text] = ['SetQurangeV1', 'SetQurangeV4'],
): readonly Row[] {
  const { percent } = rowsIn(protocol)
  return [
    percent('SetQurangeV1', titles[0], 0, 60, { word: 129, reg: 122, when }),
    percent('SetQurangeV4', titles[1], 0, 60, { word: 130, reg: 123, when }),
  ]
}

/** Within the bounds that the inverter names itself. */
export const fixedReactivePower = (protocol: Protocol, when: Rule): Row =>
  rowsIn(protocol).plain('bQpower_set', 'bQpower_set', wordSigned(134), wordSigned(133), {
    word: 132,
    reg: 124,
    signed: true,
    when,
  })

// ---- grid protection -----------------------------------------------------------------------------------

/** From where on the grid limits can be set; they all end at 300 V and 65 Hz. */
interface Lowest {
  lower: string
  upper: string
  average: string
  frequency: string
}
/** Brommet, Carrow and Alvire. */
export const withBattery: Lowest = { lower: '0.0', upper: '100.0', average: '150.0', frequency: '40.00' }
/** Denwick and Pimbrel. */
export const withoutBattery: Lowest = { lower: '40.0', upper: '40.0', average: '40.0', frequency: '45.00' }

/** The limits of voltage and frequency: of the fast stage, the average, and of the slow stage. */
export function gridLimits(protocol: Protocol, from: Lowest, { fast, average }: { fast?: Rule; average?: Rule } = {}) {
  const { volts, hertz } = rowsIn(protocol)
  return [
    volts('VacMin', 'VacLower', from.lower, '300.0', { word: 0, reg: 5, when: fast }),
    volts('VacMax', 'VacUpper', from.upper, '300.0', { word: 1, reg: 6, when: fast }),
    hertz('FacMin', 'FacLower', from.frequency, '65.00', { word: 2, reg: 7, when: fast }),
    hertz('FacMax', 'FacUpper', from.frequency, '65.00', { word: 3, reg: 8, when: fast }),
    volts('Grid10MinAverage', 'Vac10MAvg', from.average, '300.0', { word: 6, reg: 11, when: average }),
    volts('VacMinSlowProtect', 'VacLowerSlow', from.lower, '300.0', { word: 7, reg: 12 }),
    volts('VacMaxSlowProtect', 'VacUpperSlow', from.upper, '300.0', { word: 8, reg: 13 }),
    hertz('FacMinSlowProtect', 'FacLowerSlow', from.frequency, '65.00', { word: 9, reg: 14 }),
    hertz('FacMaxSlowProtect', 'FacUpperSlow', from.frequency, '65.00', { word: 10, reg: 15 }),
  ]
}

/** Less power while the frequency is high. */
export function frequencyDroop(protocol: Protocol, when: Rule): readonly Row[] {
  const { hertz, percent } = rowsIn(protocol)
  return [
    hertz('wFreqSetPoint', 'wFreqSetPoint', '50.20', '51.00', { word: 99, reg: 91, when }),
    percent('wFreqDroopRate', 'wFreqDroopRate', 2, 12, { word: 100, reg: 92, when }),
  ]
}

export const droopDelay = (protocol: Protocol, when: Rule): Row =>
  rowsIn(protocol).inSteps(50)('wFreDroopDelayTime', {
    title: literal('wFreDroopDelayTime'),
    unit: 'ms',
    word: 101,
    reg: 93,
    min: 0,
    max: 1000,
    when,
  })

/** How long each limit may be exceeded. */
export function tripTimes(protocol: Protocol, fast: Rule, slow = fast): readonly Row[] {
  const trip = (item: string, title: string, word: number, reg: number, when: Rule) =>
    rowsIn(protocol).inSteps(20)(item, { title: literal(title), unit: 'ms', word, reg, min: 1, max: 9999, when })
  return [
    trip('TimeVacMinFastAdj', 'TuvpFast', 69, 73, fast),
    trip('TimeVacMaxFastAdj', 'TovpFast', 70, 74, fast),
    trip('TimeFacMinFastAdj', 'TufpFast', 71, 75, fast),
    trip('TimeFacMaxFastAdj', 'TofpFast', 72, 76, fast),
    trip('TimeVacMinSlowAdj', 'TuvpSlow', 73, 77, slow),
    trip('TimeVacMaxSlowAdj', 'TovpSlow', 74, 78, slow),
    trip('TimeFacMinSlowAdj', 'TufpSlow', 75, 79, slow),
    trip('TimeFacMaxSlowAdj', 'TofpSlow', 76, 80, slow),
  ]
}

// ---- active power --------------------------------------------------------------------------------------

/** Less power while the voltage is high. The switch has a register of its own in each family. */
export function voltWatt(protocol: Protocol, reg: 121 | 125, when: Rule, dependent = visibleUnder): Group {
  const { choice } = rowsIn(protocol)
  return {
    title: 'puFunction',
    when,
    rows: [
      choice('puFunction', { title: 'puFunction', word: 131, reg, generic: true }),
      ...dependent(is('puFunction', 1), responseVoltages(protocol, 'SetV')),
    ],
  }
}

/** Not Quillon, which has them in other words. */
export function responseVoltages(protocol: Protocol, title: 'SetV' | 'ResponseV'): readonly Row[] {
  const { volts } = rowsIn(protocol)
  return [
    volts('SetV2', numbered(title, 2), '216.0', '230.0', { word: 126, reg: 118 }),
    volts('SetV3', numbered(title, 3), '235.0', '255.0', { word: 127, reg: 119 }),
    volts('SetV4', numbered(title, 4), '244.0', '265.0', { word: 128, reg: 120 }),
  ]
}

/** Brommet, Carrow and Alvire. */
export const powerGradient = (protocol: Protocol, when: Rule): Group => ({
  title: literal('W(Gra) Setting'),
  when,
  rows: [rowsIn(protocol).percent('SetWgra', literal('W(Gra)'), '5.00', '100.00', { word: 125, reg: 117, fixed: 100 })],
})

/** Brommet, Carrow and Alvire. */
export const demandResponse = (protocol: Protocol, when: Rule, title: Text = 'DRMFunction'): Group =>
  rowsIn(protocol).choiceGroup(title, 'wAS4777PowerManagerEnable', { word: 140, reg: 130, generic: true, when })

/** Not Carrow, which counts it in tens. */
export const exportControl = (protocol: Protocol, when?: Rule): Group => ({
  title: 'ExportControl',
  when,
  rows: [rowsIn(protocol).watts('ExportLimit', 'UserValue', 0, 60000, { word: 63, reg: 66 })],
})

// ---- for the manufacturer, and resets ------------------------------------------------------------------

export const superPage = (protocol: Protocol, ...groups: Group[]): SettingsPage => ({
  title: 'SuperSetting',
  protocol,
  back: '/setting',
  groups,
})

/** Brommet and Alvire. */
export const clusterControl = (protocol: Protocol): Group =>
  rowsIn(protocol).choiceGroup('ClusterControl', 'ClusterControl', { word: 141, reg: 131, generic: true })

export const powerLimit = (protocol: Protocol, title: Text = 'Tarnel.PowerLimit'): Group => ({
  title,
  rows: [rowsIn(protocol).percent('ActivePowerLimit', title, 0, 100, { word: 12, reg: 17 })],
})

export const resetMemory = (protocol: Protocol): Row =>
  rowsIn(protocol).command('ResetInverterE2PROM', 'ResetInverterE2PROM', { reg: 29 })

/** Those with a battery. */
export const restoreFactorySettings = (protocol: Protocol): Row =>
  factoryReset(
    rowsIn(protocol).command('Restorefactorysettings', 'Restorefactorysettings', { reg: 145, generic: true }),
  )

/** The register that empties the error log is another in each family. */
export function resetLogs(protocol: Protocol, errorLog: number): readonly Row[] {
  const { command } = rowsIn(protocol)
  return [
    command('ClearInverterHistory', 'ClearInverterHistory', { reg: 30 }),
    command('ResetErrorLogs', 'ResetErrorLog', { reg: errorLog, generic: true }),
  ]
}

export const newPassword = (protocol: Protocol): Group => ({
  title: 'NewPassword',
  rows: [rowsIn(protocol).password()],
})

/** How inverters in parallel share the work: Brommet and Carrow. */
export const roles = choices('Standalone', 'Master')

// ---- for those without a battery -----------------------------------------------------------------------

/** Pimbrel and Tarnel: how long each protection took to trip, in three words, which Cyprus asks for. */
export const measuredTrips = (first: number): readonly Row[] =>
  ['Trip Fre T', 'Trip Volt T', 'Loss of Mains'].map((name, index) =>
    readOnly(name, { title: literal(name), unit: 'ms', read: whole(first + index), when: grid(9) }),
  )

/** Quillon, and Pimbrel in the older protocol: the device takes 0 or 1, and reports 1 or 2. */
export const pvConnection = (protocol: Protocol): Group =>
  rowsIn(protocol).choiceGroup('PvConnection', 'PvMode', {
    word: 5,
    reg: 10,
    read: ({ 5: held }) => (held === undefined ? undefined : held - 1),
    columns: choices('Comm', 'Multi'),
  })

export const superWithoutBattery = (protocol: Protocol, limit?: Text): SettingsPage =>
  superPage(protocol, powerLimit(protocol, limit), { title: 'Reset', rows: [resetMemory(protocol)] })
