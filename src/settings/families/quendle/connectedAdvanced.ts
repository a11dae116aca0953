import { choices, type Group, grid, literal, numbered, type SettingsPage } from '../../kit/page'
import {
  amperes,
  choice,
  choiceGroup,
  command,
  divider,
  doubleNumber,
  gridCode,
  hertz,
  inForce,
  password,
  percent,
  plain,
  powerFactor,
  readOnly,
  seconds,
  switchWord,
  under,
  watts,
} from '../../kit/rows'
import { always, double, high, low, signed } from '../../kit/words'
import { fastTrip, finePercent, fineSeconds, highByte, lowByte } from './image'

// For the inverter that is connected over Bluetooth. This page keeps to an earlier list of registers: many have another
// meaning, scale or range here than on the other roads' page, so the two share no lines.

/** Which of the grid's needs the inverter supports. Three switches of the register show nowhere, and stay as they are. */
const gridSupport = switchWord({
  word: 164,
  reg: 153,
  bits: { FuncLV: 1, FuncRR: 5, FuncPF: [7, 6], FuncFW: 8, FuncVW: 9 },
  keeps: 0b11100,
  spelled: 'record',
  bare: true,
})
const title = literal('Grid Support Switch')

const gridProtection: Group = {
  title: literal('Vac Protect'),
  rows: [
    gridSupport('FuncLV', { title }),
    finePercent('VacMinFastProtectValue', 'VacMinFastProtect', '0.00', '99.00', { word: 71, reg: 62 }),
    fineSeconds('TimeVacMinFastAdjValue', 'TimeVacMinFastAdj', '0.16', '60.00', { word: 72, reg: 63 }),
    finePercent('VacMin_MidFastProtectValue', 'VacMin_MidFastProtect', '0.00', '99.00', { word: 73, reg: 64 }),
    fineSeconds('TimeVacMin_MidFastAdjValue', 'TimeVacMin_MidFastAdj', '0.16', '60.00', { word: 74, reg: 65 }),
    finePercent('VacMinSlowProtectValue', 'VacMinSlowProtect', '0.00', '99.00', { word: 75, reg: 66 }),
    fineSeconds('TimeVacMin_SlowAdjValue', 'TimeVacMin_SlowAdj', '0.16', '60.00', { word: 76, reg: 67 }),
    finePercent('VacMaxProtectValue', 'VacMaxProtect', '101.00', '120.00', { word: 77, reg: 68 }),
    readOnly('TimeVacMax_FastAdjValue', { title: 'TimeVacMax_FastAdj', unit: 's', read: always('0.16') }),
    finePercent('VacMaxSlowProtectValue', 'VacMaxSlowProtect', '101.00', '120.00', { word: 79, reg: 70 }),
    fineSeconds('TimeVacMax_SlowAdjValue', 'TimeVacMax_SlowAdj', '0.16', '60.00', { word: 80, reg: 71 }),
    hertz('FacMinProtectValue', 'FacMinProtect', '50.00', '59.90', { word: 81, reg: 72 }),
    fastTrip('TimeFacMin_FastAdjValue', 'TimeFacMin_FastAdj', { word: 82, reg: 73 }),
    hertz('FacMinSlowProtectValue', 'FacMinSlowProtect', '50.00', '59.90', { word: 83, reg: 74 }),
    seconds('TimeFacMin_SlowAdjValue', 'TimeFacMin_SlowAdj', '1.0', '1000.0', { word: 84, reg: 75, fixed: 10 }),
    hertz('FacMaxProtectValue', 'FacMaxProtect', '60.10', '66.00', { word: 85, reg: 76 }),
    fastTrip('TimeFacMax_FastAdjValue', 'TimeFacMax_FastAdj', { word: 86, reg: 77 }),
    hertz('FacMaxSlowProtectValue', 'FacMaxSlowProtect', '60.10', '66.00', { word: 87, reg: 78 }),
    seconds('TimeFacMax_SlowAdjValue', 'TimeFacMax_SlowAdj', '1.0', '1000.0', { word: 88, reg: 79, fixed: 10 }),
    finePercent('VacMaxRecoveryRateValue', 'VacMaxRecoveryRate', '101.00', '110.00', { word: 89, reg: 80 }),
    finePercent('VacMinRecoveryRateValue', 'VacMinRecoveryRate', '88.00', '99.00', { word: 90, reg: 81 }),
    hertz('FacMaxRecoveryValue', 'FacMaxRecovery', '60.10', '61.00', { word: 91, reg: 82 }),
    hertz('FacMinRecoveryValue', 'FacMinRecovery', '59.00', '59.99', { word: 92, reg: 83 }),
  ],
}

const reactivePower: Group = {
  title: 'PowerFactor',
  rows: [
    gridSupport('FuncPF', { title, columns: choices('Off', 'Q(u)', literal('SPF')) }),
    choice('factMode', {
      title: 'Quendle.FuncSelect',
      word: 93,
      reg: 84,
      half: 'low',
      other: inForce('P2Value', 100),
      columns: [
        { text: literal('ind'), code: 1 },
        { text: literal('cap'), code: 2 },
      ],
    }),
    powerFactor('P2Value', 'Quendle.PFValue', '0.80', '1.00', {
      word: 94,
      reg: 84,
      half: 'high',
      other: inForce('factMode'),
    }),
    percent('VrefValue', 'Vref', 95, 105, { word: 95, reg: 85 }),
    ...[1, 2, 3, 4].map(point =>
      finePercent(`Q${point}Value`, numbered('Q', point), '-45.00', '45.00', {
        word: 98 + 2 * point,
        reg: 88 + 2 * point,
        signed: true,
      }),
    ),
    ...[1, 2, 3, 4].map(point =>
      finePercent(`V${point}Value`, numbered('V', point), '82.00', '118.00', {
        word: 97 + 2 * point,
        reg: 87 + 2 * point,
      }),
    ),
    fineSeconds('QuOpenResponseTimerValue', 'QuOpenResponseTimer', '1.00', '90.00', { word: 96, reg: 86 }),
    ...under(grid(0), [
      finePercent('P_1Value', numbered('P’', 1), '-100.0', '100.00', { word: 125, reg: 115, signed: true }),
      finePercent('P_2Value', numbered('P’', 2), '-100.0', '100.0', { word: 123, reg: 113, signed: true }),
      finePercent('P_3Value', numbered('P’', 3), '-100.0', '100.0', { word: 121, reg: 111, signed: true }),
      finePercent('Q_1Value', 'Q’1', '-45.00', '45.00', { word: 126, reg: 116, signed: true }),
      finePercent('Q_2Value', 'Q’2', '-45.00', '45.00', { word: 124, reg: 114, signed: true }),
      finePercent('Q_3Value', 'Q’3', '-45.00', '45.00', { word: 122, reg: 112, signed: true }),
      finePercent('P1Value', numbered('P', 1), '-100.00', '100.00', { word: 127, reg: 117, signed: true }),
      finePercent('P2Reg119Value', numbered('P', 2), '-100.00', '100.00', { word: 129, reg: 119, signed: true }),
      finePercent('P3Value', numbered('P', 3), '-100.00', '100.00', { word: 131, reg: 121, signed: true }),
      finePercent('P1_Q1Value', 'P1_Q1', '-45.00', '45.00', { word: 128, reg: 118, signed: true }),
      finePercent('P1_Q2Value', 'P2_Q2', '-45.00', '45.00', { word: 130, reg: 120, signed: true }),
      finePercent('P1_Q3Value', 'P3_Q3', '-45.00', '45.00', { word: 132, reg: 122, signed: true }),
      choice('QVarTypeCode', {
        title: 'QVarType',
        word: 133,
        reg: 123,
        columns: choices('OverExcited', 'UnderExcited'),
      }),
      finePercent('ConstantQVarRatioValue', 'ConstantQVarPer', '-45.00', '45.00', {
        word: 134,
        reg: 125,
        signed: true,
      }),
    ]),
  ],
}

const powerByFrequency: Group = {
  title: literal('Frequency-Watt Mode'),
  rows: [
    gridSupport('FuncFW', { title }),
    hertz('dbOFValue', 'dbOF', '0.017', '1.000', { word: 136, reg: 127, fixed: 1000 }),
    hertz('dbUFValue', 'dbUF', '0.017', '1.000', { word: 137, reg: 128, fixed: 1000 }),
    plain('KOFValue', 'KOF', '0.020', '0.070', { word: 138, reg: 129, fixed: 1000 }),
    plain('KUFValue', 'KUF', '0.020', '0.070', { word: 139, reg: 130, fixed: 1000 }),
    fineSeconds('FWOpenResponseTimerValue', 'FWOpenResponseTimer', '0.05', '10.00', { word: 135, reg: 126 }),
  ],
}

const powerByVoltage: Group = {
  title: literal('Volt-Watt Mode'),
  rows: [
    gridSupport('FuncVW', { title }),
    finePercent('VoltWattModeV1Value', numbered('ActiveV', 1), '105.00', '110.00', { word: 144, reg: 135 }),
    finePercent('VoltWattModeV2Value', numbered('ActiveV', 2), '105.00', '110.00', { word: 146, reg: 137 }),
    finePercent('VoltWattModeV3Value', numbered('ActiveV', 3), '105.00', '110.00', { word: 148, reg: 139 }),
    finePercent('VoltWattModeP1Value', numbered('ActiveP', 1), '0.00', '100.00', { read: signed(145, 100), reg: 136 }),
    finePercent('VoltWattModeP2Value', numbered('ActiveP', 2), '-100.00', '100.00', {
      word: 147,
      reg: 138,
      signed: true,
    }),
    finePercent('VoltWattModeP3Value', numbered('ActiveP', 3), '-100.00', '100.00', {
      word: 149,
      reg: 140,
      signed: true,
    }),
    fineSeconds('VWOpenResponseTimerValue', 'VWOpenResponseTimer', '0.50', '60.00', { word: 140, reg: 131 }),
  ],
}

const ramps: Group = {
  title: literal('RR/SS'),
  rows: [
    gridSupport('FuncRR', { title }),
    fineSeconds('NormRampRateValue', literal('Norm Ramp Rate'), '1.00', '100.00', { word: 169, reg: 148 }),
    doubleNumber('SoftRampUpRateValue', {
      title: literal('Soft Ramp UpRate'),
      unit: 's',
      fixed: 100,
      min: '1.00',
      max: '1000.00',
      read: double(150, 151, 100),
      regs: [141, 142],
    }),
  ],
}

const charger: Group = {
  title: 'Charger',
  rows: [
    finePercent('ActivePowerLimitValue', 'ActivePowerLimit', '0.00', '100.00', { word: 29, reg: 163 }),
    percent('MinCapacityValue', 'MinCapacity', 5, 100, { word: 64, reg: 165 }),
    amperes('ChargeMaxCurrentValue', 'ChargeMaxCurrent', '0.0', '54.0', { word: 65, reg: 166 }),
    amperes('DischargeMaxCurrentValue', 'DischargeMaxCurrent', '0.0', '54.0', { word: 66, reg: 167 }),
    choice('LowSocChgFromGridValue', {
      title: 'LowSocChgFromGrid',
      ...highByte(59, 40),
      columns: choices('Off', 'ON'),
    }),
    divider('Grid-tiedMinCapacity'),
    choice('GridTiedFuncSelectValue', { title: 'FuncSelect', ...highByte(62, 164), columns: choices('Off', 'ON') }),
    percent('GridTiedMinCapaciteValue', 'MinCapacite', 0, 100, lowByte(62, 164)),
  ],
}

const exportControl: Group = {
  title: 'ExportControl',
  rows: [
    watts('ExportLimitValue', 'Quendle.UserValue', 0, 60000, { word: 31, reg: 14 }),
    percent('wMidSocValue', 'NormalModeMinSoc', 10, 100, lowByte(61, 161)),
    choice('NormalMidSocENCode', { title: 'NormalModeMinSocEnable', ...highByte(61, 161) }),
  ],
}

const remotePower: Group = {
  title: 'ClusterControl',
  rows: [
    choice('ClusterControlFunctionCode', { title: 'UserSelect', ...lowByte(43, 24) }),
    watts('RemoteActivePowerValue', 'RemoteActivePower', -30000, 30000, { word: 44, reg: 25, signed: true }),
    watts('RemoteReactivePowerValue', 'RemoteReactivePower', -30000, 30000, { word: 45, reg: 26, signed: true }),
  ],
}

const resets: Group = {
  title: 'Reset',
  rows: [
    command('ClearInverterHistory', { reg: 7 }),
    command('ResetMeterEnergy', { reg: 7, send: 256 }),
    command('ResetErrorLogs', { reg: 8 }),
    command('ClearOverloadFault', { reg: 168 }),
    command('ClearBatBreakOpenFault', { reg: 168, send: 256 }),
  ],
}

const identity: Group = {
  title: 'Inverter',
  rows: [
    plain('InverterAddressValue', 'InverterAddress', 0, 255, lowByte(0, 1)),
    choice('InverterTypeValue', {
      title: 'InverterType',
      ...highByte(0, 1),
      columns: choices('Standalone', 'Master', 'Slave'),
    }),
  ],
}

const microGrid: Group = {
  title: 'MicroGrid',
  rows: [
    hertz('StartFreqValue', 'StartFreq', '60.00', '66.00', { word: 67, reg: 170 }),
    watts('InvMaxPowValue', 'InvMaxPow', 0, 10000, { word: 68, reg: 171 }),
    percent('FreqDroopValue', 'FreqDroop', 0, 100, {
      word: 69,
      reg: 172,
      half: 'low',
      other: inForce('FreqReverBatCapValue'),
    }),
    percent('FreqReverBatCapValue', 'FreqReverBatCap', 30, 80, {
      word: 70,
      reg: 172,
      half: 'high',
      other: inForce('FreqDroopValue'),
    }),
  ],
}

/** The transfer switch's registers lie in the words of the same numbers. */
const same = (reg: number) => ({ word: reg, reg })
const transferSwitch: readonly Group[] = [
  {
    title: 'ATSFreqSet',
    rows: [
      choice('AutoDiscernFreqENValue', { title: 'AutoDiscernFreqEN', ...same(211) }),
      plain('ManuSetFreqValue', 'ManuSetFreq', 50, 60, same(212)),
    ],
  },
  {
    title: literal('ATS CT'),
    rows: [
      plain('CTLocationValue', 'CTLocation', 0, 255, same(213)),
      plain('CTDirectionValue', 'CTDirection', 0, 255, same(214)),
      ...[1, 2, 3].map(index =>
        plain(`CT${index}RatioValue`, `CT${index}Ratio`, 0, 5000, { ...same(214 + index), unit: 'A' }),
      ),
    ],
  },
  {
    title: literal('ATS SOC'),
    rows: [
      ...[1, 2, 3, 4].map(load =>
        percent(`SOCLoad_${load}Value`, literal(`SOC Load_${load}`), 0, 100, same(217 + load)),
      ),
      ...[1, 2, 3, 4].map(load =>
        plain(`SOCAction_${load}Value`, literal(`SOC Action_${load}`), 0, 255, same(221 + load)),
      ),
    ],
  },
]

export const quendleConnectedAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: high(4),
  back: { bluetooth: '/bluetoothsetting' },
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 4, ...highByte(4, 5), deviceType: 19 })] },
    gridProtection,
    reactivePower,
    powerByFrequency,
    powerByVoltage,
    {
      title: 'ReconnectionTime',
      rows: [seconds('ReConnectionTime', 'ReconnectionTime', 60, 600, { word: 152, reg: 143 })],
    },
    ramps,
    charger,
    exportControl,
    remotePower,
    choiceGroup('GlblMPPTFunction', 'GlblMPPTFunctionCode', highByte(43, 24)),
    resets,
    choiceGroup('GridConfigurationSelect', 'GridConfigurationSelectValue', {
      ...highByte(34, 15),
      columns: [
        { text: literal('240V'), code: 1 },
        { text: literal('120V'), code: 2 },
      ],
    }),
    identity,
    { title: 'NewPassword', rows: [password({ reg: 6 })] },
    choiceGroup('MeterCTReverseEn', 'MeterCTReverseEnValue', { read: low(33), reg: 173 }),
    microGrid,
    ...transferSwitch,
  ],
}
