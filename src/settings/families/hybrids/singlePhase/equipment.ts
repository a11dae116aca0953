/*
 * Builds the groups and rows for the equipment around a single-phase hybrid: meters, limits,
 * backup supply, generator and battery options. Most are functions that take a rule, so that each
 * model's page decides whether the setting appears; leaving the rule out makes it unconditional.
 * In each row the register is one above the word it is read from. The generator group nests its
 * conditions: control 1 or 2 opens the charging power and periods, 2 also opens the start method,
 * run times and working hours, and start method 0 adds the two charge levels.
 */
import { type Choice, choices, type Group, is, literal, type Rule } from '../../../kit/page'
import { choice, choiceGroup, divider, percent, plain, time, under, visibleUnder, watts } from '../../../kit/rows'
import {
  biases,
  chargePeriods,
  chargingFrom,
  directions,
  generatorControls,
  meterTypes,
  portUses,
  roles,
  startMethods,
} from '../common'

// What Fennic and Hollin, the hybrids with one phase, keep in the same registers, with the same ranges and scales. What
// not every model has takes its condition.

export const newFirmware: Rule = device => (device.word(22) ?? 0) >= 15

export const chargerLimit = (when?: Rule) =>
  percent('ChargerUpperLimitValue', 'ChargerUpperLimit', 10, 100, { word: 196, reg: 197, when })

/**
 * The register holds plain watts, so 12500 is written as 12500, and the maximum of 60000 still
 * fits in 16 bits. The three-phase hybrids use the same register but count in tens.
 */
export const exportLimit = (when?: Rule): Group => ({
  title: 'ExportControl',
  when,
  rows: [watts('ExportLimitValue', 'UserValue', 0, 60000, { word: 47, reg: 48 })],
})

/**
 * The first meter's ID shows only in mode 0, while the second one's stays in every mode. Without
 * an argument the direction rows are present.
 */
export const meters = (hasDirection: Rule = () => true): Group => ({
  title: 'MeterCTSettings',
  rows: [
    choice('MeterModeCode', { title: 'ModeSelect', word: 108, reg: 109, columns: meterTypes }),
    plain('Meter1IDValue', 'Meter1ID', 1, 200, { word: 109, reg: 110, visible: is('MeterModeCode', 0) }),
    plain('Meter2IDValue', 'Meter2ID', 1, 200, { word: 110, reg: 111 }),
    ...under(hasDirection, [
      choice('MeterCT1DirValue', { title: literal('Meter/CT1 Direction'), word: 151, reg: 152, columns: directions }),
      choice('MeterCT2DirValue', { title: literal('Meter/CT2 Direction'), word: 152, reg: 153, columns: directions }),
    ]),
  ],
})

/**
 * The caller names the field, but the register stays 189 whatever the name.
 */
export const portUse = (field: string, when?: Rule) =>
  choice(field, { title: 'FuncSelect', word: 188, reg: 189, columns: portUses, when })

export const mainBreaker: Group = {
  title: 'MainBreakerLimit',
  rows: [plain('MainBreakerLimitValue', 'MainBreakerLimit', 10, 100, { word: 111, reg: 112, unit: 'A' })],
}

export const extendedBattery = (when?: Rule) =>
  choiceGroup('ExtendBATFUNC', 'ExtendBATFUNCValue', { word: 192, reg: 193, when })

/**
 * The unit belongs to the row here, so the choices are bare numbers. The reserve row is the one
 * part that depends on the model.
 */
export const offGrid = (hasReserve?: Rule): Group => ({
  title: 'EPS',
  rows: [
    choice('OffGridFreValue', {
      title: 'Frequency',
      unit: 'Hz',
      word: 134,
      reg: 135,
      columns: choices(literal('50'), literal('60')),
    }),
    percent('OffGridMinSocValue', 'MinSoc', 10, 25, { word: 135, reg: 136 }),
    percent('MinESCSOCValue', 'MinESCSOC', 15, 100, { word: 191, reg: 192, when: hasReserve }),
  ],
})

export const parallel = (when?: Rule) =>
  choiceGroup('ParallelSetting', 'ParallelSettingValue', { word: 98, reg: 99, columns: roles, when })

/** A generator that a transfer switch or the inverter itself starts. */
export const generator = (when?: Rule): Group => ({
  title: 'ExternalGenEn',
  when,
  rows: [
    choice('ExternalGenEnValue', { title: 'ExternalGenEn', word: 172, reg: 173, columns: generatorControls }),
    ...under(is('ExternalGenEnValue', 1, 2), [
      watts('ExternalGenMaxChargeValue', 'MaximumChargingPower', 0, 7500, { word: 173, reg: 174 }),
      ...under(is('ExternalGenEnValue', 2), [
        choice('StartGenMethodCode', {
          title: 'StartGenMethod',
          word: 59,
          reg: 60,
          columns: startMethods,
        }),
        ...visibleUnder(is('StartGenMethodCode', 0), [
          percent('SwitchonSoCValue', 'SwitchOnSoc', 0, 100, { word: 95, reg: 96 }),
          percent('SwitchoffSoCValue', 'SwitchOffSoc', 0, 100, { word: 97, reg: 98 }),
        ]),
        plain('MaxRunTimeValue', 'MaxRunTime', 0, 60000, { word: 106, reg: 107, unit: 'min' }),
        plain('MinRestTimeValue', 'MinRestTime', 0, 60000, { word: 107, reg: 108, unit: 'min' }),
        time('AllowWorkstarttime', { title: 'AllowWorkStartTime', word: 194, reg: 195 }),
        time('AllowWorkstoptime', { title: 'AllowWorkEndTime', word: 195, reg: 196 }),
      ]),
      divider('ChrgAndDischrgPeriod'),
      ...chargePeriods(time),
      divider(),
      ...chargingFrom('ChargeFromGen'),
    ]),
  ],
})

/** Its codes run the other way round. */
const standby: readonly Choice[] = [
  { text: 'Disable', code: 1 },
  { text: 'Enable', code: 0 },
]
/**
 * The reversed list has to be passed in: choosing Enable writes 0, and a register of 0 reads as
 * Enable.
 */
export const hotStandby = (when?: Rule) =>
  choiceGroup('HotStandby', 'HotStandbySettingValue', { word: 190, reg: 191, columns: standby, when })

export const gridBias = (when?: Rule) =>
  choiceGroup(literal('Pgrid Bias'), 'PgridBiasValue', { word: 189, reg: 190, columns: biases, when })

/** Lets an EV charger charge from the battery. */
export const batteryForCharger = (when?: Rule) =>
  choiceGroup(literal('Battery charge EVC'), 'BatteryChargeEVCValue', { word: 197, reg: 198, when })
