/*
 * Builds the equipment groups and rows for the three-phase hybrids, many of them under the same
 * names as their single-phase counterparts but on other registers, so the two sets cannot be
 * exchanged. Optional rules let each model's page hide what it lacks. Times come in two byte
 * orders: the generator's charge periods put the hour in the high byte, so 08:30 is 8 × 256 + 30 =
 * 2078, while its working hours use the ordinary time row. The scans of the two strings have a
 * register each, so writing one leaves the other alone.
 */
import { all, choices, type Group, is, literal, not, type Place, type Row, type Rule } from '../../../kit/page'
import {
  choice,
  choiceGroup,
  divider,
  number,
  percent,
  plain,
  time,
  timeHourFirst,
  under,
  visibleUnder,
  watts,
} from '../../../kit/rows'
import {
  biases,
  chargePeriods,
  chargingFrom,
  connections,
  directions,
  generatorControls,
  meterTypes,
  roles,
  scans,
  startMethods,
} from '../common'
import { australian } from './gridParameters'

// What Gossam and Jessop, the hybrids with three phases, keep in the same registers, with the same ranges and scales.
// What not every model has takes its condition.

export const chargerLimit = (when?: Rule) =>
  percent('ChargerUpperLimitValue', 'ChargerUpperLimit', 10, 100, { word: 199, reg: 200, when })

/**
 * The scale of 0.1 makes the register count tens: 12500 W is written as 1250, and the maximum of
 * 300000 as 30000, which would not fit in 16 bits unscaled. Australian codes get the group below
 * instead, so the two are never shown together.
 */
export const exportLimit: Group = {
  title: 'ExportControl',
  when: not(australian),
  rows: [watts('ExportLimitValue', 'UserValue', 0, 300000, { word: 47, reg: 48, fixed: 0.1 })],
}

/** A limit that can be switched off; its register counts tens. */
const limit = (name: string, title: string, unit: 'W' | 'VA', onOff: Place, power: Place): readonly Row[] => [
  choice(`${name}Value`, { title, ...onOff }),
  number(`${name}PowerValue`, {
    title,
    unit,
    fixed: 0.1,
    min: 0,
    max: 150000,
    ...power,
    visible: is(`${name}Value`, 1),
  }),
]
/**
 * Each limit takes two neighbouring registers, first the switch and then the power, and the power
 * stays hidden until the switch is 1. The names are built from the prefix: ExportSoftLimit gives
 * ExportSoftLimitValue and ExportSoftLimitPowerValue. Export is limited in watts, the general
 * limits in volt-amperes.
 */
export const australianLimits: Group = {
  title: 'AS4777Setting',
  when: australian,
  rows: [
    divider('ExportControl'),
    ...limit('ExportSoftLimit', 'SoftLimit', 'W', { word: 147, reg: 148 }, { word: 148, reg: 149 }),
    ...limit('ExportHardLimit', 'HardLimit', 'W', { word: 149, reg: 150 }, { word: 150, reg: 151 }),
    divider('GeneralControl'),
    ...limit('GeneralSoftLimit', 'SoftLimit', 'VA', { word: 151, reg: 152 }, { word: 152, reg: 153 }),
    ...limit('GeneralHardLimit', 'HardLimit', 'VA', { word: 153, reg: 154 }, { word: 154, reg: 155 }),
  ],
}

const isMeter = is('MeterModeCode', 0)
/**
 * Meter 1 needs both mode 0 and its own switch before its ID shows; the second ID has no
 * condition. The directions sit at words 165 and 166 because 151 and 152, which serve for them on
 * one phase, hold a general limit here. The two rules default alike: leaving out
 * hasTransformerType shows its rows, since a row without a condition is shown.
 */
export const meters = (hasDirection: Rule = () => true, hasTransformerType?: Rule): Group => ({
  title: 'MeterCTSettings',
  rows: [
    choice('MeterModeCode', { title: literal('Select'), word: 108, reg: 109, columns: meterTypes }),
    choice('MeterEnableCode', { title: 'Meter', word: 112, reg: 113, visible: isMeter }),
    plain('Meter1IDValue', 'Meter1ID', 1, 200, {
      word: 109,
      reg: 110,
      visible: all(isMeter, is('MeterEnableCode', 1)),
    }),
    plain('Meter2IDValue', 'Meter2ID', 1, 200, { word: 110, reg: 111 }),
    ...under(hasDirection, [
      choice('MeterCT1DirValue', {
        title: literal('Meter1 Direction'),
        word: 165,
        reg: 166,
        columns: directions,
        when: isMeter,
      }),
      choice('MeterCT2DirValue', { title: literal('Meter2 Direction'), word: 166, reg: 167, columns: directions }),
    ]),
    choice('CTTypeValue', {
      title: 'CtType',
      word: 183,
      reg: 184,
      columns: choices(literal('100A'), literal('200A')),
      when: hasTransformerType,
    }),
    choice('ExternalINVValue', { title: literal('External INV'), word: 184, reg: 185, when: hasTransformerType }),
  ],
})

/** The search for the best working point, for each string of panels. */
export const stringScans = (when?: Rule): Group => ({
  title: literal('GMPPT'),
  when,
  rows: [
    choice('ScanModeValue', { title: 'PV1Control', word: 105, reg: 106, columns: scans }),
    choice('PV2ControlValue', { title: 'PV2Control', word: 191, reg: 192, columns: scans }),
  ],
})

export const parallel = (hasResistance?: Rule): Group => ({
  title: 'ParallelSetting',
  rows: [
    choice('ParallelValue', { title: 'ParallelSetting', word: 119, reg: 120, columns: roles }),
    choice('resistanceSwitchValue', {
      title: literal('resistance switch'),
      word: 169,
      reg: 170,
      when: hasResistance,
    }),
  ],
})

/**
 * Allows up to 250 A on the same register where the single-phase hybrids stop at 100 A.
 */
export const mainBreaker: Group = {
  title: 'MainBreakerLimit',
  rows: [plain('MainBreakerLimitValue', 'MainBreakerLimit', 10, 250, { word: 111, reg: 112, unit: 'A' })],
}

export const phaseBalance = choiceGroup(literal('Phase Unbalanced'), 'PhasePowerBalanceValue', { word: 116, reg: 117 })

/**
 * Words 106 and 107 hold the generator's run and rest times on one phase, and the frequency and
 * lowest charge here. The field names begin in lower case, and fields are looked up by exact name.
 */
export const offGrid = (hasReserve?: Rule): Group => ({
  title: 'EPS',
  rows: [
    choice('offGridFreValue', {
      title: 'Frequency',
      word: 106,
      reg: 107,
      columns: choices(literal('50Hz'), literal('60Hz')),
    }),
    percent('offGridMinSocValue', 'MinSoc', 10, 25, { word: 107, reg: 108 }),
    percent('EPSMinESCSOCValue', 'MinEscSoc', 15, 100, { word: 188, reg: 189, when: hasReserve }),
  ],
})

/**
 * Nothing is scaled here, as the unit itself says tens: an entry of 1500 is written as 1500 and
 * means 15000 W. The single-phase field of the same name takes plain watts, so a number cannot be
 * carried over. It stands apart from the group so that a page can also use the row alone.
 */
export const generatorCharge = plain('ExternalGenMaxChargeValue', 'MaximumChargingPower', 0, 30000, {
  word: 182,
  reg: 183,
  unit: '×10 W',
})

/** A generator that a transfer switch or the inverter itself starts. */
export const generator = (when?: Rule): Group => ({
  title: 'ExternalGen',
  when,
  rows: [
    choice('ExternalGenEnValue', {
      title: 'ExternalGenEn',
      word: 181,
      reg: 182,
      columns: generatorControls,
    }),
    ...under(is('ExternalGenEnValue', 1, 2), [
      generatorCharge,
      ...under(is('ExternalGenEnValue', 2), [
        choice('StartGenMethodValue', {
          title: 'StartGenMethod',
          word: 192,
          reg: 193,
          columns: startMethods,
        }),
        ...visibleUnder(is('StartGenMethodValue', 0), [
          percent('SwitchonSoCValue', 'SwitchOnSoc', 10, 100, { word: 193, reg: 194 }),
          percent('SwitchoffSoCValue', 'SwitchOffSoc', 10, 100, { word: 194, reg: 195 }),
        ]),
        plain('MaxRunTimeValue', 'MaxRunTime', 1, 60000, { word: 195, reg: 196, unit: 'min' }),
        plain('MinRestTimeValue', 'MinRestTime', 1, 60000, { word: 196, reg: 197, unit: 'min' }),
        time('AllowWorkstarttimeValue', { title: 'AllowWorkStartTime', word: 197, reg: 198 }),
        time('AllowWorkstoptimeValue', { title: 'AllowWorkEndTime', word: 198, reg: 199 }),
      ]),
      divider('ChrgAndDischrgPeriod'),
      ...chargePeriods(timeHourFirst),
      divider(),
      ...chargingFrom('ChargeFromGen'),
    ]),
  ],
})

/**
 * The order of the texts decides their codes, so Enable must stay first; swapping them would
 * reverse what is written.
 */
export const hotStandby = (when?: Rule) =>
  choiceGroup('HotStandby', 'HotStandbyValue', {
    word: 185,
    reg: 186,
    columns: choices('Enable', 'Disable'),
    when,
  })

/**
 * Uses word 186, since word 192, its place on one phase, holds the generator's start method here.
 */
export const extendedBattery = (when?: Rule) =>
  choiceGroup('ExtendBATFUNC', 'ExtendBATFUNCValue', { word: 186, reg: 187, when })

export const gridBias = (when?: Rule) =>
  choiceGroup(literal('Pgrid Bias'), 'PgridBiasValue', { word: 189, reg: 190, columns: biases, when })

/**
 * Register 191 is the hot standby switch on one phase, which is why that setting has moved to 186
 * here.
 */
export const panelConnection = (when?: Rule) =>
  choiceGroup('PvConnection', 'PVConnectionValue', { word: 190, reg: 191, columns: connections, when })
