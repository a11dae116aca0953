import { choices, type Group, is, literal, type SettingsPage } from '../../kit/page'
import {
  choice,
  choiceGroup,
  command,
  doubleNumber,
  gridCode,
  password,
  percent,
  plain,
  resetWifi,
  selfTest,
  visibleUnder,
  watts,
} from '../../kit/rows'
import { double, whole } from '../../kit/words'
import { gridProtection } from './gridProtection'
import { activePower, frequencyCurves, reactivePower, softStart } from './powerQuality'

const exportControl: Group = {
  title: 'ExportControl',
  rows: [
    choice('exportEnableCode', {
      title: 'ExportControl',
      word: 29,
      reg: 26,
      columns: choices('Disable', 'Meter'),
    }),
    ...visibleUnder(is('exportEnableCode', 1), [
      watts('ExportLimitValue', 'UserValue', 0, 60000, { word: 7, reg: 12 }),
    ]),
  ],
}

/** Several inverters that share one connection to the grid. */
const parallel: Group = {
  title: 'ParallelSetting',
  rows: [
    choice('ParallelSettingModeValue', { title: 'ModeSelect', word: 120, reg: 119 }),
    choice('MSSelectValue', {
      title: literal('M/S Select'),
      word: 121,
      reg: 120,
      columns: choices('Slave', 'Master'),
    }),
    doubleNumber('ParallelPowerValue', {
      title: 'ParallelPower',
      unit: 'W',
      read: double(122),
      regs: [121, 122],
      min: 0,
      max: 180000,
    }),
  ],
}

const scans = choices('Off', 'LowFreqScan', 'MidFreqScan', 'HighFreqScan')
const scanning: Group = {
  title: 'MpptScanMode',
  rows: [
    choice('Mppt1ScanValue', { title: literal('Mppt1Scan'), word: 115, reg: 114, columns: scans }),
    choice('Mppt2ScanValue', { title: literal('Mppt2Scan'), word: 116, reg: 115, columns: scans }),
    choice('Mppt3ScanValue', { title: literal('Mppt3Scan'), word: 117, reg: 116, columns: scans }),
  ],
}

const arcDetection: Group = {
  title: 'ARCCheck',
  rows: [
    choice('ArcEnableValue', { title: 'ARC_En', word: 124, reg: 123 }),
    choice('ArcClearValue', { title: literal('Arc Clear'), word: 125, reg: 124 }),
    plain('ArcThresholdValue', literal('Arc Threshold'), 0, 6000, { word: 126, reg: 125 }),
  ],
}

const resets: Group = {
  title: 'Orrin.Reset',
  rows: [
    command('ClearInverterHistory', { reg: 64 }),
    command('ResetErrorLogs', { reg: 63 }),
    command('ResetMeterEnergy', { reg: 65 }),
    resetWifi('ResetWIFI', 96),
  ],
}

export const orrinAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(0),
  back: '/setting',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 0, reg: 5, deviceType: 16 })] },
    exportControl,
    choiceGroup('DRMFunction', 'DRMFunctionValue', { word: 63, reg: 61 }),
    { title: 'RS485Address', rows: [plain('RS485AddressValue', 'RS485Address', 1, 255, { word: 62, reg: 59 })] },
    parallel,
    scanning,
    frequencyCurves,
    softStart,
    reactivePower,
    activePower,
    { title: 'PowerLimits', rows: [percent('ActivePowerLimitValue', 'PowerLimits', 0, 100, { word: 59, reg: 56 })] },
    gridProtection,
    choiceGroup('InverterStartStop', 'InverterStartStopValue', { word: 64, reg: 62 }),
    choiceGroup('PvConnection', 'PvModeCode', { word: 1, reg: 6, columns: choices('Multi', 'Comm') }),
    choiceGroup('NlineControl', 'NlineControlValue', { word: 99, reg: 98 }),
    choiceGroup(literal('ModbusFunction'), 'ModbusFunctionValue', {
      word: 118,
      reg: 117,
      columns: choices(literal('Com485'), 'EVCharger'),
    }),
    choiceGroup(literal('ThermletG2'), 'ThermletG2Value', { word: 119, reg: 118 }),
    arcDetection,
    resets,
    { title: 'NewPassword', rows: [password({ reg: 57 })] },
    selfTest(() => true),
  ],
}
