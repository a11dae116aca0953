/*
 * Assembles the advanced page of this family from the groups of the three-phase hybrids. The
 * protection and power quality groups are functions here and take lists of grid codes from this
 * family's own gridCodes, while most equipment groups take a feature rule. Feature numbers belong
 * to the family: parallel hangs on feature 0 here but on feature 1 for Fennic, so a rule can't be
 * copied from one page to the other.
 */
import { type Group, grid, is, literal, type Row, type SettingsPage } from '../../kit/page'
import { choice, choiceGroup, password, selfTest, under, volts } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  batteryCurrents,
  batteryHeating,
  batteryTypes,
  modbusPort,
  portUses,
  powerLimit,
  resets,
  safety,
  scans,
  transferSwitch,
} from '../hybrids/common'
import {
  australianLimits,
  chargerLimit,
  exportLimit,
  extendedBattery,
  generator,
  generatorCharge,
  gridBias,
  hotStandby,
  mainBreaker,
  meters,
  offGrid,
  panelConnection,
  parallel,
  phaseBalance,
  stringScans,
} from '../hybrids/threePhase/equipment'
import { gridParameters } from '../hybrids/threePhase/gridParameters'
import { activePower, demandResponse, reactivePower, rideThrough } from '../hybrids/threePhase/powerQuality'
import { codes } from './gridCodes'
import { feature, hasMeterDirection } from './image'

/**
 * The four voltages show only for battery type 0. The backup voltage stands apart: it lies in word
 * 168, away from the others in 51, 52 and 55, and may go down to 160.0 where they stop at 180.0.
 */
const battery: readonly Row[] = [
  choice('BatteryTypeValue', {
    title: 'BatteryType',
    word: 50,
    reg: 51,
    columns: batteryTypes,
    when: feature(1),
  }),
  ...under(is('BatteryTypeValue', 0), [
    volts('ChargeEqualizationVoltageValue', 'ChargeEqualizationVoltage', '180.0', '650.0', {
      word: 55,
      reg: 56,
    }),
    volts('ChargefloatVoltageValue', 'ChargeFloatVoltage', '180.0', '650.0', { word: 51, reg: 52 }),
    volts('DischargeCutVoltageValue', 'BatDischargeCutVoltage', '180.0', '650.0', { word: 52, reg: 53 }),
    volts('DischargeBackUpVoltageValue', literal('Discharge BackUp Voltage'), '160.0', '650.0', {
      word: 168,
      reg: 169,
    }),
  ]),
]

/**
 * Only this choice needs feature 7; the Modbus group it opens keeps its other rows without it.
 */
const commPort = choice('CommFunSelectValue', {
  title: literal('CommFunSelect'),
  word: 187,
  reg: 188,
  columns: portUses,
  when: feature(7),
})

/** An external generator that is only allowed or not. */
const switchedGenerator: Group = {
  title: 'ExternalGen',
  when: feature(4),
  rows: [choice('ExternalGenEnValue', { title: 'ExternalGenEn', word: 181, reg: 182 }), generatorCharge],
}

/**
 * Feature 9 decides between one scan mode for the whole inverter, when it is off, and stringScans,
 * when it is on; the two rules must stay opposite. Several bits govern more than one group: 6
 * shows both hot standby and the extended battery, 7 off-grid, grid bias and the port choice, and
 * 10 includes the charger limit and the battery charge switch. A change to one of those rules
 * usually concerns its companions as well. The self test is offered for grid codes 9, 38 and 39.
 */
export const gossamAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(60),
  back: '/gossamsetlist',
  groups: [
    safety(14),
    gridParameters(codes.protection),
    { title: 'Charger', rows: [...battery, ...batteryCurrents, chargerLimit(feature(10))] },
    exportLimit,
    meters(hasMeterDirection, feature(5)),
    choiceGroup(literal('GMPPT'), 'ScanModeValue', { word: 105, reg: 106, columns: scans, when: feature(9, 0) }),
    stringScans(feature(9)),
    { title: literal('Modbus'), rows: [commPort, ...modbusPort('Address')] },
    transferSwitch,
    reactivePower(codes.reactivePower),
    activePower(codes.activePower),
    rideThrough(codes.rideThrough),
    powerLimit,
    demandResponse(codes.demandResponse),
    parallel(feature(0)),
    mainBreaker,
    phaseBalance,
    batteryHeating(176, feature(3)),
    offGrid(feature(7)),
    australianLimits,
    switchedGenerator,
    generator(feature(10)),
    hotStandby(feature(6)),
    extendedBattery(feature(6)),
    gridBias(feature(7)),
    panelConnection(feature(8)),
    choiceGroup(literal('Battery charge EVC'), 'BatterychargeEVCValue', { word: 49, reg: 50, when: feature(10) }),
    resets,
    { title: 'NewPassword', rows: [password({ reg: 116 })] },
    selfTest(grid(9, 38, 39)),
  ],
}
