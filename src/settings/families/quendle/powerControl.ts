import { choices, type Group, grid, is, literal, not, numbered } from '../../kit/page'
import { amperes, choice, divider, hertz, inForce, percent, plain, readOnly, time, watts } from '../../kit/rows'
import { always, high, low } from '../../kit/words'
import { coded, finePercent, fineSeconds, highByte, lowByte } from './image'

export const powerByFrequency: Group = {
  title: literal('FreqWattMode'),
  when: not(grid(3)),
  rows: [
    hertz('dbOFValue', 'dbOF', '0.017', '1.000', { word: 136, reg: 127, fixed: 1000 }),
    hertz('dbUFValue', 'dbUF', '0.017', '1.000', { word: 137, reg: 128, fixed: 1000 }),
    plain('KOFValue', 'KOF', '0.020', '0.070', { word: 138, reg: 129, fixed: 1000 }),
    plain('KUFValue', 'KUF', '0.020', '0.070', { word: 139, reg: 130, fixed: 1000 }),
    fineSeconds('FWOpenResponseTimerValue', 'FWOpenResponseTimer', '0.05', '10.00', { word: 135, reg: 126 }),
    choice('FreqWattModeEnableValue', { title: 'FreqWattModeEnable', word: 175, reg: 154 }),
  ],
}

/** A curve of three points, the first of them fixed. */
export const powerByVoltage: Group = {
  title: literal('VoltActivePower'),
  when: not(grid(3)),
  rows: [
    choice('VoltageActivePowerEnValue', { title: literal('VoltageActivePowerEn'), word: 174, reg: 153 }),
    readOnly('VoltWattModeV1Value', { title: numbered('ActiveV', 1), unit: '%', read: always(100) }),
    finePercent('VoltWattModeV2Value', numbered('ActiveV', 2), '105.00', '110.00', { word: 144, reg: 135 }),
    finePercent('VoltWattModeV3Value', numbered('ActiveV', 3), '105.00', '110.00', { word: 146, reg: 137 }),
    readOnly('VoltWattModeP1Value', { title: numbered('ActiveP', 1), unit: '%', read: always(100) }),
    finePercent('VoltWattModeP2Value', numbered('ActiveP', 2), '-100.00', '100.00', {
      word: 145,
      reg: 136,
      signed: true,
    }),
    finePercent('VoltWattModeP3Value', numbered('ActiveP', 3), '-100.00', '100.00', {
      word: 147,
      reg: 138,
      signed: true,
    }),
    fineSeconds('VWOpenResponseTimerValue', 'VWOpenResponseTimer', '0.50', '60.00', { word: 140, reg: 131 }),
  ],
}

export const microGrid: Group = {
  title: 'MicroGrid',
  rows: [
    choice('Micro_Grid_EnValue', { title: 'Micro_Grid_En', word: 185, reg: 176 }),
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
    choice('SolarInverterLocationValue', {
      title: literal('SolarInverterLocation'),
      word: 195,
      reg: 213,
      columns: coded(literal('ESS Port'), literal('Backup Port')),
    }),
  ],
}

export const charger: Group = {
  title: 'Charger',
  rows: [
    percent('MinCapacityValue', 'MinCapacity', 5, 100, { word: 64, reg: 165 }),
    amperes('ChargeMaxCurrentValue', 'ChargeMaxCurrent', '0.0', '54.0', { word: 65, reg: 166 }),
    amperes('DischargeMaxCurrentValue', 'DischargeMaxCurrent', '0.0', '54.0', { word: 66, reg: 167 }),
    choice('LowSocChgFromGridValue', {
      title: 'LowSocChgFromGrid',
      ...highByte(59, 40),
      columns: choices('Off', 'ON'),
    }),
    percent('wMidSocValue', 'Grid-tiedMinCapacity', 10, 100, { read: low(61), reg: 161 }),
    choice('NormalMidSocENCode', { title: literal('Grid-TiedMinSocEn'), read: high(61), reg: 177 }),
  ],
}

export const backupOutput: Group = {
  title: 'Brommet.EPS',
  rows: [
    choice('FuncSelectValue', { title: 'EpsBatLowRecoverEN', ...highByte(62, 164) }),
    percent('MinEscSocValue', literal('EpsAutoRecoverSoc'), 0, 100, lowByte(62, 164)),
    divider('BlackStart'),
    choice('BlackStartValue', {
      title: 'BlackStart',
      word: 191,
      reg: 208,
      columns: coded('Disable', 'Thermlet.Automatic'),
    }),
    time('BlackStartTime', { title: 'StartTime', word: 192, reg: 209 }),
    time('BlackEndTime', { title: 'EndTime', word: 193, reg: 210 }),
    plain('DurationTimeValue', 'Duration', 2, 21, { word: 194, reg: 212, unit: 'min' }),
  ],
}

export const powerLimits: Group = {
  title: 'PowerLimit',
  rows: [
    divider(literal('Export Limit')),
    watts('ExportLimitValue', 'Quendle.UserValue', 0, 60000, { word: 31, reg: 14 }),
    divider('ActivePowerLimit'),
    choice('LimitActivePowerEnValue', { title: 'LimitActivePowerEn', word: 28, reg: 162 }),
    finePercent('ActivePowerLimitValue', 'ActivePower', '0.00', '100.00', { word: 29, reg: 163 }),
    divider(literal('Power Export Limiting')),
    plain('PCSPowerExportValue', 'PCSPowerExport', 0, 160, { ...highByte(330, 250), unit: 'A' }),
    divider(literal('Vaskel Breaker Trip Protection')),
    plain('MainBreakerSpecValue', 'Vaskel Breaker Current Setting', 16, 1000, { word: 196, reg: 233, unit: 'A' }),
  ],
}

export const parallel: Group = {
  title: 'ParallelSetting',
  rows: [
    choice('ParallelSettingValue', {
      title: 'ParallelSetting',
      ...lowByte(188, 178),
      columns: choices('Standalone', 'Master', ...[1, 2, 3].map(number => numbered('Slave', ` ${number}`))),
    }),
    plain('ParallelNumbersValue', literal('Parallel Numbers'), 1, 4, {
      ...highByte(188, 178),
      when: is('ParallelSettingValue', 1),
    }),
  ],
}
