import {
  type Choice,
  choices,
  grid,
  is,
  literal,
  not,
  type Row,
  type Rule,
  type SettingsPage,
  wordIs,
} from '../../kit/page'
import {
  amperes,
  choice,
  choiceGroup,
  divider,
  gridCode,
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
import { australian, behindFlags, feature, hasMeterDirection } from './image'
import { activePower, reactivePower, rideThrough } from './powerQuality'

const newFirmware: Rule = device => (device.word(22) ?? 0) >= 15

const charger: readonly Row[] = [
  ...under(feature(4), [
    choice('BatteryTypeValue', {
      title: literal('Battery Type'),
      word: 50,
      reg: 51,
      columns: batteryTypes,
    }),
    ...under(is('BatteryTypeValue', 0), [
      volts('ChargeEqualizationVoltageValue', literal('Charge Equalization Voltage'), '85.0', '400.0', {
        word: 55,
        reg: 56,
      }),
      volts('ChargefloatVoltageValue', literal('Charge float Voltage'), '85.0', '400.0', { word: 51, reg: 52 }),
      volts('DischargeCutVoltageValue', literal('Discharge Cut Voltage'), '85.0', '400.0', { word: 52, reg: 53 }),
      volts('DischargeBackUpVoltageValue', literal('Discharge BackUp Voltage'), '85.0', '400.0', { word: 58, reg: 59 }),
    ]),
  ]),
  amperes('ChargeMaxCurrentValue', 'ChargeMaxCurrent', '0.0', '30.0', { word: 53, reg: 54 }),
  amperes('DischargeMaxCurrentValue', 'DischargeMaxCurrent', '0.0', '30.0', { word: 54, reg: 55 }),
  percent('ChargerUpperLimitValue', literal('Charger upper limit'), 10, 100, {
    word: 196,
    reg: 197,
    when: feature(12),
  }),
]

const meter: readonly Row[] = [
  choice('MeterModeCode', { title: 'ModeSelect', word: 108, reg: 109, columns: meterTypes }),
  plain('Meter1IDValue', 'Meter1ID', 1, 200, { word: 109, reg: 110, visible: is('MeterModeCode', 0) }),
  plain('Meter2IDValue', 'Meter2ID', 1, 200, { word: 110, reg: 111 }),
  ...under(hasMeterDirection, [
    choice('MeterCT1DirValue', {
      title: literal('Meter/CT1 Direction'),
      word: 151,
      reg: 152,
      columns: directions,
    }),
    choice('MeterCT2DirValue', {
      title: literal('Meter/CT2 Direction'),
      word: 152,
      reg: 153,
      columns: directions,
    }),
  ]),
]

const modbus: readonly Row[] = [
  choice('FunctionSelectValue', {
    title: literal('Function Select'),
    word: 188,
    reg: 189,
    columns: portUses,
    when: feature(5),
  }),
  choice('ModbusValue', { title: literal('Braud Rate'), word: 102, reg: 103, columns: baudRates }),
  plain('ModbusAddressValue', 'Address', 1, 255, { word: 101, reg: 102 }),
]

const powerLimits: readonly Row[] = [
  divider(literal('Export control')),
  choice('SoftLimit1Code', { title: literal('Soft Limit'), word: 210, reg: 211 }),
  ...under(is('SoftLimit1Code', 1), [
    watts('ExportLimitValue', literal('Soft Limit value'), 0, 60000, { word: 47, reg: 48 }),
  ]),
  choice('HardLimit1Code', { title: literal('Hard Limit'), word: 211, reg: 212 }),
  ...under(is('HardLimit1Code', 1), [
    watts('HandLimit1value', literal('Hand Limit value'), 0, 15000, { word: 212, reg: 213 }),
  ]),
  divider(literal('General control')),
  choice('SoftLimit2Code', { title: literal('Soft Limit'), word: 213, reg: 214 }),
  ...under(is('SoftLimit2Code', 1), [
    watts('SoftLimitvalue', literal('Soft Limit value'), 0, 15000, { word: 215, reg: 216 }),
  ]),
  choice('HardLimit2Code', { title: literal('Hard Limit'), word: 214, reg: 215 }),
  ...under(is('HardLimit2Code', 1), [
    watts('HandLimit2value', literal('Hand Limit value'), 0, 15000, { word: 216, reg: 217 }),
  ]),
]

const standby: readonly Choice[] = [
  { text: 'Disable', code: 1 },
  { text: 'Enable', code: 0 },
]

export const fennicAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(60),
  back: '/fennicsetlist',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 60, reg: 61, deviceType: 15 })] },
    gridParameters,
    { title: 'Charger', rows: charger },
    {
      title: 'ExportControl',
      when: not(australian),
      rows: [watts('ExportLimitValue', 'UserValue', 0, 60000, { word: 47, reg: 48 })],
    },
    choiceGroup(literal('PV Connection'), 'PVConnectionValue', {
      ...behindFlags(154),
      columns: connections,
      when: newFirmware,
    }),
    choiceGroup(literal('ShutDownEnable'), 'ShutDownEnableValue', { ...behindFlags(155), when: newFirmware }),
    choiceGroup(literal('MicroGridEnable'), 'MicroGridEnableValue', { ...behindFlags(156), when: newFirmware }),
    { title: 'MeterCTSettings', rows: meter },
    choiceGroup(literal('GMPPT'), 'ShadowFixValue', { word: 105, reg: 106, columns: scans, when: feature(10, 0) }),
    {
      title: literal('GMPPT'),
      when: feature(10),
      rows: [
        choice('ShadowFixValue', { title: literal('PV1 Control'), word: 105, reg: 106, columns: scans }),
        choice('PV2ControlValue', { title: literal('PV2 Control'), word: 193, reg: 194, columns: scans }),
      ],
    },
    { title: literal('Modbus'), rows: modbus },
    choiceGroup(literal('External ATS'), 'TandrelValue', { word: 104, reg: 105 }),
    reactivePower,
    activePower,
    rideThrough,
    { title: 'PowerLimit', rows: [percent('powerLimitValue', 'PowerLimit', 0, 100, { word: 100, reg: 101 })] },
    choiceGroup(literal('DRM Function'), 'DRMFunctionValue', { word: 96, reg: 97, when: australian }),
    {
      title: literal('Main Breaker Limit'),
      rows: [
        plain('MainBreakerLimitValue', literal('Main Breaker Limit'), 10, 100, { word: 111, reg: 112, unit: 'A' }),
      ],
    },
    batteryHeating(116, wordIs(114, 1)),
    choiceGroup('ExtendBATFUNC', 'ExtendBATFUNCValue', { word: 192, reg: 193, when: feature(9) }),
    {
      title: literal('EPS setting'),
      rows: [
        choice('OffGridFreValue', {
          title: 'Frequency',
          unit: 'Hz',
          word: 134,
          reg: 135,
          columns: choices(literal('50'), literal('60')),
        }),
        percent('OffGridMinSocValue', 'MinSoc', 10, 25, { word: 135, reg: 136 }),
        percent('MinESCSOCValue', 'MinESCSOC', 15, 100, { word: 191, reg: 192, when: feature(8) }),
      ],
    },
    { title: 'AS4777Setting', when: australian, rows: powerLimits },
    choiceGroup(literal('Parallel Setting'), 'ParallelSettingValue', {
      word: 98,
      reg: 99,
      columns: roles,
      when: feature(1),
    }),
    switchedGenerator,
    managedGenerator,
    choiceGroup(literal('HotStandby Setting'), 'HotStandbySettingValue', {
      word: 190,
      reg: 191,
      columns: standby,
      when: feature(7),
    }),
    choiceGroup(literal('Pgrid Bias'), 'PgridBiasValue', { word: 189, reg: 190, columns: biases, when: feature(6) }),
    resets,
    choiceGroup(literal('Battery charge EVC'), 'BatteryChargeEVCValue', { word: 197, reg: 198, when: feature(12) }),
    { title: 'NewPassword', rows: [password({ reg: 80 })] },
    selfTest(grid(9)),
  ],
}
