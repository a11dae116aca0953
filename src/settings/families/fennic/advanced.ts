/*
 * Assembles the advanced page mostly from groups shared by the hybrids, handing each the rule that
 * decides whether this model has it. Those rules come from the feature bits, the grid code or
 * single words of the settings block. Rows written out here follow the rule that register n lies
 * in word n - 1; only those made with behindFlags use the same number for both.
 */
import { all, type Group, grid, is, literal, not, type Row, type SettingsPage, wordIs } from '../../kit/page'
import { choice, choiceGroup, divider, password, selfTest, under, volts, watts } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  batteryCurrents,
  batteryHeating,
  batteryTypes,
  connections,
  modbusPort,
  powerLimit,
  resets,
  safety,
  scans,
  transferSwitch,
} from '../hybrids/common'
import {
  batteryForCharger,
  chargerLimit,
  exportLimit,
  extendedBattery,
  generator,
  gridBias,
  hotStandby,
  mainBreaker,
  meters,
  newFirmware,
  offGrid,
  parallel,
  portUse,
} from '../hybrids/singlePhase/equipment'
import { australian, gridParameters } from '../hybrids/singlePhase/gridParameters'
import { activePower, demandResponse, reactivePower, rideThrough } from '../hybrids/singlePhase/powerQuality'
import { behindFlags, feature, hasMeterDirection } from './image'

/**
 * The four voltages apply only to battery type 0. Their words don't follow the order on the page:
 * 55, 51, 52, then 58.
 */
const battery: readonly Row[] = [
  choice('BatteryTypeValue', { title: 'BatteryType', word: 50, reg: 51, columns: batteryTypes }),
  ...under(is('BatteryTypeValue', 0), [
    volts('ChargeEqualizationVoltageValue', 'ChargeEqualizationVoltage', '85.0', '400.0', {
      word: 55,
      reg: 56,
    }),
    volts('ChargefloatVoltageValue', 'ChargeFloatVoltage', '85.0', '400.0', { word: 51, reg: 52 }),
    volts('DischargeCutVoltageValue', 'BatDischargeCutVoltage', '85.0', '400.0', { word: 52, reg: 53 }),
    volts('DischargeBackUpVoltageValue', literal('Discharge BackUp Voltage'), '85.0', '400.0', { word: 58, reg: 59 }),
  ]),
]

/**
 * Two pairs of a soft and a hard limit, and each limit shows only while its own switch is 1. The
 * layout isn't regular: the first soft limit lies far from its switch, in word 47, and goes up to
 * 60000 W where the others stop at 15000 W. In the second pair both switches come first, in words
 * 213 and 214, and then both limits, in 215 and 216.
 */
const powerLimits: readonly Row[] = [
  divider('ExportControl'),
  choice('SoftLimit1Code', { title: 'SoftLimit', word: 210, reg: 211 }),
  ...under(is('SoftLimit1Code', 1), [watts('ExportLimitValue', 'SoftLimit', 0, 60000, { word: 47, reg: 48 })]),
  choice('HardLimit1Code', { title: 'HardLimit', word: 211, reg: 212 }),
  ...under(is('HardLimit1Code', 1), [watts('HandLimit1value', 'HardLimit', 0, 15000, { word: 212, reg: 213 })]),
  divider('GeneralControl'),
  choice('SoftLimit2Code', { title: 'SoftLimit', word: 213, reg: 214 }),
  ...under(is('SoftLimit2Code', 1), [watts('SoftLimitvalue', 'SoftLimit', 0, 15000, { word: 215, reg: 216 })]),
  choice('HardLimit2Code', { title: 'HardLimit', word: 214, reg: 215 }),
  ...under(is('HardLimit2Code', 1), [watts('HandLimit2value', 'HardLimit', 0, 15000, { word: 216, reg: 217 })]),
]

/** An external generator that is only allowed or not. */
const switchedGenerator: Group = {
  title: 'ExternalGenEn',
  when: all(feature(3), feature(11, 0)),
  rows: [
    choice('ExternalGenEnValue', { title: 'ExternalGenEn', word: 172, reg: 173 }),
    watts('ExternalGenMaxChargeValue', 'MaximumChargingPower', 0, 7500, { word: 173, reg: 174 }),
  ],
}

/**
 * Some groups are alternatives and must keep opposite rules. The two GMPPT groups both hold
 * ShadowFixValue in word 105, and feature 10 decides between the single choice and the one with a
 * second input, so they never show together. In the same way switchedGenerator wants feature 11
 * off and generator wants it on, while exportLimit is for grid codes outside the australian rule
 * and the AS4777 group for those within it. The battery rows need feature 4 on top of their own
 * rules, but the currents beside them don't.
 */
export const fennicAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(60),
  back: '/fennicsetlist',
  groups: [
    safety(15),
    gridParameters,
    { title: 'Charger', rows: [...under(feature(4), battery), ...batteryCurrents, chargerLimit(feature(12))] },
    exportLimit(not(australian)),
    choiceGroup('PvConnection', 'PVConnectionValue', {
      ...behindFlags(154),
      columns: connections,
      when: newFirmware,
    }),
    choiceGroup(literal('ShutDownEnable'), 'ShutDownEnableValue', { ...behindFlags(155), when: newFirmware }),
    choiceGroup('MicroGridEn', 'MicroGridEnableValue', { ...behindFlags(156), when: newFirmware }),
    meters(hasMeterDirection),
    choiceGroup(literal('GMPPT'), 'ShadowFixValue', { word: 105, reg: 106, columns: scans, when: feature(10, 0) }),
    {
      title: literal('GMPPT'),
      when: feature(10),
      rows: [
        choice('ShadowFixValue', { title: 'PV1Control', word: 105, reg: 106, columns: scans }),
        choice('PV2ControlValue', { title: 'PV2Control', word: 193, reg: 194, columns: scans }),
      ],
    },
    { title: literal('Modbus'), rows: [portUse('FunctionSelectValue', feature(5)), ...modbusPort('Address')] },
    transferSwitch,
    reactivePower,
    activePower,
    rideThrough,
    powerLimit,
    demandResponse,
    mainBreaker,
    batteryHeating(116, wordIs(114, 1)),
    extendedBattery(feature(9)),
    offGrid(feature(8)),
    { title: 'AS4777Setting', when: australian, rows: powerLimits },
    parallel(feature(1)),
    switchedGenerator,
    generator(feature(11)),
    hotStandby(feature(7)),
    gridBias(feature(6)),
    resets,
    batteryForCharger(feature(12)),
    { title: 'NewPassword', rows: [password({ reg: 80 })] },
    selfTest(grid(9)),
  ],
}
