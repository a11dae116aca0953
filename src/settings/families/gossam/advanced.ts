import { all, choices, grid, is, literal, not, type Place, type Row, type SettingsPage } from '../../kit/page'
import {
  amperes,
  choice,
  choiceGroup,
  divider,
  gridCode,
  number,
  password,
  percent,
  plain,
  selfTest,
  under,
  volts,
  watts,
} from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  batteryHeating,
  batteryTypes,
  baudRates,
  biases,
  connections,
  directions,
  meterTypes,
  portUses,
  resets,
  roles,
  scans,
} from '../hybrids'
import { managedGenerator, switchedGenerator } from './generator'
import { gridParameters } from './gridParameters'
import { australian, feature, hasMeterDirection } from './image'
import { activePower, reactivePower, rideThrough } from './powerQuality'

const charger: readonly Row[] = [
  choice('BatteryTypeValue', {
    title: literal('Battery Type'),
    word: 50,
    reg: 51,
    columns: batteryTypes,
    when: feature(1),
  }),
  ...under(is('BatteryTypeValue', 0), [
    volts('ChargeEqualizationVoltageValue', literal('Charge Equalization Voltage'), '180.0', '650.0', {
      word: 55,
      reg: 56,
    }),
    volts('ChargefloatVoltageValue', literal('Charge float Voltage'), '180.0', '650.0', { word: 51, reg: 52 }),
    volts('DischargeCutVoltageValue', literal('Discharge Cut Voltage'), '180.0', '650.0', { word: 52, reg: 53 }),
    volts('DischargeBackUpVoltageValue', literal('Discharge BackUp Voltage'), '160.0', '650.0', {
      word: 168,
      reg: 169,
    }),
  ]),
  amperes('ChargeMaxCurrentValue', 'ChargeMaxCurrent', '0.0', '30.0', { word: 53, reg: 54 }),
  amperes('DischargeMaxCurrentValue', 'DischargeMaxCurrent', '0.0', '30.0', { word: 54, reg: 55 }),
  percent('ChargerUpperLimitValue', literal('Charger upper limit'), 10, 100, {
    word: 199,
    reg: 200,
    when: feature(10),
  }),
]

const isMeter = is('MeterModeCode', 0)
const meter: readonly Row[] = [
  choice('MeterModeCode', {
    title: literal('Select'),
    word: 108,
    reg: 109,
    columns: meterTypes,
  }),
  choice('MeterEnableCode', { title: literal('Meter'), word: 112, reg: 113, visible: isMeter }),
  plain('Meter1IDValue', 'Meter1ID', 1, 200, {
    word: 109,
    reg: 110,
    visible: all(isMeter, is('MeterEnableCode', 1)),
  }),
  plain('Meter2IDValue', 'Meter2ID', 1, 200, { word: 110, reg: 111 }),
  ...under(hasMeterDirection, [
    choice('MeterCT1DirValue', {
      title: literal('Meter1 Direction'),
      word: 165,
      reg: 166,
      columns: directions,
      when: isMeter,
    }),
    choice('MeterCT2DirValue', { title: literal('Meter2 Direction'), word: 166, reg: 167, columns: directions }),
  ]),
  ...under(feature(5), [
    choice('CTTypeValue', {
      title: literal('CT Type'),
      word: 183,
      reg: 184,
      columns: choices(literal('100A'), literal('200A')),
    }),
    choice('ExternalINVValue', { title: literal('External INV'), word: 184, reg: 185 }),
  ]),
]

const modbus: readonly Row[] = [
  choice('CommFunSelectValue', {
    title: literal('CommFunSelect'),
    word: 187,
    reg: 188,
    columns: portUses,
    when: feature(7),
  }),
  choice('ModbusValue', { title: literal('Braud Rate'), word: 102, reg: 103, columns: baudRates }),
  plain('ModbusAddressValue', literal('Address'), 1, 255, { word: 101, reg: 102 }),
]

/** A limit that can be switched off; its register counts tens. */
const limit = (name: string, title: string, unit: 'W' | 'VA', onOff: Place, power: Place): readonly Row[] => [
  choice(`${name}Value`, { title: literal(title), ...onOff }),
  number(`${name}PowerValue`, {
    title: literal(`${title} value`),
    unit,
    fixed: 0.1,
    min: 0,
    max: 150000,
    ...power,
    visible: is(`${name}Value`, 1),
  }),
]
const powerLimits: readonly Row[] = [
  divider(literal('Export Control')),
  ...limit('ExportSoftLimit', 'Soft Limit', 'W', { word: 147, reg: 148 }, { word: 148, reg: 149 }),
  ...limit('ExportHardLimit', 'Hard Limit', 'W', { word: 149, reg: 150 }, { word: 150, reg: 151 }),
  divider(literal('General control')),
  ...limit('GeneralSoftLimit', 'Soft Limit', 'VA', { word: 151, reg: 152 }, { word: 152, reg: 153 }),
  ...limit('GeneralHardLimit', 'Hard Limit', 'VA', { word: 153, reg: 154 }, { word: 154, reg: 155 }),
]

export const gossamAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(60),
  back: '/gossamsetlist',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 60, reg: 61, deviceType: 14 })] },
    gridParameters,
    { title: literal('Charger'), rows: charger },
    {
      title: 'ExportControl',
      when: not(australian),
      rows: [watts('ExportLimitValue', 'UserValue', 0, 300000, { word: 47, reg: 48, fixed: 0.1 })],
    },
    { title: 'MeterCTSettings', rows: meter },
    choiceGroup(literal('GMPPT'), 'ScanModeValue', { word: 105, reg: 106, columns: scans, when: feature(9, 0) }),
    {
      title: literal('GMPPT'),
      when: feature(9),
      rows: [
        choice('ScanModeValue', { title: literal('PV1 Control'), word: 105, reg: 106, columns: scans }),
        choice('PV2ControlValue', { title: literal('PV2 Control'), word: 191, reg: 192, columns: scans }),
      ],
    },
    { title: literal('Modbus'), rows: modbus },
    choiceGroup(literal('External ATS'), 'TandrelValue', { word: 104, reg: 105 }),
    reactivePower,
    activePower,
    rideThrough,
    { title: 'PowerLimit', rows: [percent('powerLimitValue', 'PowerLimit', 0, 100, { word: 100, reg: 101 })] },
    choiceGroup('DRMFunction', 'DRMFunctionValue', {
      word: 118,
      reg: 119,
      when: not(grid(1, 12, 16, 17, 18, 33, 36, 37)),
    }),
    {
      title: literal('Parallel Setting'),
      rows: [
        choice('ParallelValue', { title: literal('Parallel Setting'), word: 119, reg: 120, columns: roles }),
        choice('resistanceSwitchValue', {
          title: literal('resistance switch'),
          word: 169,
          reg: 170,
          when: feature(0),
        }),
      ],
    },
    {
      title: literal('Main Breaker Limit'),
      rows: [
        plain('MainBreakerLimitValue', literal('Main Breaker Limit'), 10, 250, { word: 111, reg: 112, unit: 'A' }),
      ],
    },
    choiceGroup(literal('Phase Unbalanced'), 'PhasePowerBalanceValue', { word: 116, reg: 117 }),
    batteryHeating(176, feature(3)),
    {
      title: literal('EPS setting'),
      rows: [
        choice('offGridFreValue', {
          title: 'Frequency',
          word: 106,
          reg: 107,
          columns: choices(literal('50Hz'), literal('60Hz')),
        }),
        percent('offGridMinSocValue', 'MinSoc', 10, 25, { word: 107, reg: 108 }),
        percent('EPSMinESCSOCValue', literal('Min ESC SOC'), 15, 100, { word: 188, reg: 189, when: feature(7) }),
      ],
    },
    { title: literal('AS4777 Setting'), when: australian, rows: powerLimits },
    switchedGenerator,
    managedGenerator,
    choiceGroup(literal('HotStandby Setting'), 'HotStandbyValue', {
      word: 185,
      reg: 186,
      columns: choices('Enable', 'Disable'),
      when: feature(6),
    }),
    choiceGroup(literal('Extend BAT FUNC'), 'ExtendBATFUNCValue', { word: 186, reg: 187, when: feature(6) }),
    choiceGroup(literal('Pgrid Bias'), 'PgridBiasValue', {
      word: 189,
      reg: 190,
      columns: biases,
      when: feature(7),
    }),
    choiceGroup(literal('PV Connection'), 'PVConnectionValue', {
      word: 190,
      reg: 191,
      columns: connections,
      when: feature(8),
    }),
    choiceGroup(literal('Battery charge EVC'), 'BatterychargeEVCValue', { word: 49, reg: 50, when: feature(10) }),
    resets,
    { title: 'NewPassword', rows: [password({ reg: 116 })] },
    selfTest(grid(9, 38, 39)),
  ],
}
