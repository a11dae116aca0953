import { configuration } from '@/configuration'
import { choices, type Group, grid, literal, numbered, type Place, type SettingsPage, type Text } from '../../kit/page'
import {
  amperes,
  choice,
  choiceGroup,
  command,
  divider,
  factoryReset,
  gridCode,
  hertz,
  percent,
  plain,
  seconds,
  selfTest,
  volts,
} from '../../kit/rows'
import { whole } from '../../kit/words'

// Most limits of this family are those of a register.
const anyVoltage = (field: string, title: Text, place: Place) => volts(field, title, '0.0', '6553.5', place)
const anyCurrent = (field: string, title: Text, place: Place) => amperes(field, title, '0.0', '6553.5', place)
const anyFrequency = (field: string, title: Text, place: Place) => hertz(field, title, '0.00', '655.35', place)
const anyTime = (field: string, title: Text, place: Place) =>
  seconds(field, title, '0.00', '655.35', { ...place, fixed: 100 })
const recovery = (field: string, title: Text, place: Place) =>
  plain(field, title, 0, 65535, { ...place, unit: '×10 s' })
const milliamperes = (field: string, title: Text, place: Place) =>
  plain(field, title, 0, 65535, { ...place, unit: 'mA' })

const gridParameters: Group = {
  title: 'GridParameters',
  rows: [
    divider('Lunnet.Voltage'),
    anyVoltage('gridVol_Pmax1Value', numbered('gridVol_Pmax', 1), { word: 29, reg: 30 }),
    anyVoltage('gridVol_Pmax2Value', numbered('gridVol_Pmax', 2), { word: 30, reg: 31 }),
    anyVoltage('gridVol_Pmax3Value', numbered('gridVol_Pmax', 3), { word: 31, reg: 32 }),
    anyVoltage('gridVol_Pmin1Value', numbered('gridVol_Pmin', 1), { word: 32, reg: 33 }),
    anyVoltage('gridVol_Pmin2Value', numbered('gridVol_Pmin', 2), { word: 33, reg: 34 }),
    anyVoltage('gridVol_Pmin3Value', numbered('gridVol_Pmin', 3), { word: 34, reg: 35 }),
    anyVoltage('gridVol_reconnect_maxValue', 'gridVol_reconnect_max', { word: 35, reg: 36 }),
    anyVoltage('gridVol_reconnect_minValue', 'gridVol_reconnect_min', { word: 36, reg: 37 }),
    anyTime('gridVol_PtimeMax1Value', numbered('gridVol_PtimeMax', 1), { word: 37, reg: 38 }),
    anyTime('gridVol_PtimeMax2Value', numbered('gridVol_PtimeMax', 2), { word: 38, reg: 39 }),
    anyTime('gridVol_PtimeMax3Value', numbered('gridVol_PtimeMax', 3), { word: 39, reg: 40 }),
    anyTime('gridVol_PtimeMin1Value', numbered('gridVol_PtimeMin', 1), { word: 40, reg: 41 }),
    anyTime('gridVol_PtimeMin2Value', numbered('gridVol_PtimeMin', 2), { word: 41, reg: 42 }),
    anyTime('gridVol_PtimeMin3Value', numbered('gridVol_PtimeMin', 3), { word: 42, reg: 43 }),
    recovery('gridVol_RecoverTimeValue', 'gridVol_RecoverTime', { word: 43, reg: 44 }),
    anyVoltage('grid10MinOverVolValue', 'grid10MinOverVol', { word: 65, reg: 66 }),
    divider('Lunnet.Frequency'),
    anyFrequency('gridFreq_Pmax1Value', numbered('gridFreq_Pmax', 1), { word: 44, reg: 45 }),
    anyFrequency('gridFreq_Pmax2Value', numbered('gridFreq_Pmax', 2), { word: 45, reg: 46 }),
    anyFrequency('gridFreq_Pmax3Value', numbered('gridFreq_Pmax', 3), { word: 46, reg: 47 }),
    anyFrequency('gridFreq_Pmin1Value', numbered('gridFreq_Pmin', 1), { word: 47, reg: 48 }),
    anyFrequency('gridFreq_Pmin2Value', numbered('gridFreq_Pmin', 2), { word: 48, reg: 49 }),
    anyFrequency('gridFreq_Pmin3Value', numbered('gridFreq_Pmin', 3), { word: 49, reg: 50 }),
    anyFrequency('gridFreq_reconnect_maxValue', 'gridFreq_reconnect_max', { word: 50, reg: 51 }),
    anyFrequency('gridFreq_reconnect_minValue', 'gridFreq_reconnect_min', { word: 51, reg: 52 }),
    anyTime('gridFreq_PtimeMax1Value', numbered('gridFreq_PtimeMax', 1), { word: 52, reg: 53 }),
    anyTime('gridFreq_PtimeMax2Value', numbered('gridFreq_PtimeMax', 2), { word: 53, reg: 54 }),
    anyTime('gridFreq_PtimeMax3Value', numbered('gridFreq_PtimeMax', 3), { word: 54, reg: 55 }),
    anyTime('gridFreq_PtimeMin1Value', numbered('gridFreq_PtimeMin', 1), { word: 55, reg: 56 }),
    anyTime('gridFreq_PtimeMin2Value', numbered('gridFreq_PtimeMin', 2), { word: 56, reg: 57 }),
    anyTime('gridFreq_PtimeMin3Value', numbered('gridFreq_PtimeMin', 3), { word: 57, reg: 58 }),
    recovery('gridFreq_RecoverTimeValue', 'gridFreq_RecoverTime', { word: 58, reg: 59 }),
    divider('Others'),
    milliamperes('DC_Limit1Value', numbered('DC_Limit', 1), { word: 59, reg: 60 }),
    milliamperes('DC_Limit2Value', numbered('DC_Limit', 2), { word: 60, reg: 61 }),
    anyTime('DCI_checkTime1Value', numbered('DCI_checkTime', 1), { word: 61, reg: 62 }),
    anyTime('DCI_checkTime2Value', numbered('DCI_checkTime', 2), { word: 62, reg: 63 }),
    choice('grid_protect_levelValue', {
      title: 'grid_protect_level',
      word: 63,
      reg: 64,
      columns: [1, 2, 3].map(code => ({ text: literal(String(code)), code })),
    }),
    seconds('gridFault_recoverTimeValue', 'gridFault_recoverTime', 0, 65535, { word: 64, reg: 65 }),
  ],
}

const charger: Group = {
  title: 'Charger',
  rows: [
    choice('BatteryTypeValue', {
      title: 'BatteryType',
      word: 101,
      reg: 102,
      columns: choices('LeadAcid', 'Lithuim'),
    }),
    anyVoltage('BatChargeCutVoltageValue', 'BatChargeCutVoltage', { word: 102, reg: 103 }),
    anyVoltage('Absorpt_voltageValue', 'Absorpt_voltage', { word: 103, reg: 104 }),
    anyVoltage('BatDischargeCutVoltageValue', 'BatDischargeCutVoltage', { word: 104, reg: 105 }),
    anyCurrent('ChargeMaxCurrentValue', 'ChargeMaxCurrent', { word: 105, reg: 106 }),
    anyCurrent('DischargeMaxCurrentValue', 'DischargeMaxCurrent', { word: 106, reg: 107 }),
  ],
}

const modbus: Group = {
  title: literal('Modbus'),
  rows: [
    choice('ModbusValue', {
      title: 'ModBus485BraudRate',
      word: 6,
      reg: 7,
      columns: choices(literal('4800'), literal('9600'), literal('19200')),
    }),
    plain('ModbusAddressValue', 'ModBus485Address', 1, 127, { word: 5, reg: 6 }),
  ],
}

const powerControl: Group = {
  title: 'PowerControlGrid_Support',
  rows: [
    percent('RevCurrPowerValue', 'RevCurrPower', '-100.0', '100.0', { word: 70, reg: 71, fixed: 10, signed: true }),
    percent('OutPowerPerValue', 'OutPowerPer', '0.0', '130.0', { word: 71, reg: 72, fixed: 10 }),
    percent('currApPercentValue', 'currApPercent', '0.0', '6553.5', { word: 72, reg: 73, fixed: 10 }),
    choice('RP_controlModeValue', {
      title: 'RP_controlMode',
      word: 73,
      reg: 74,
      columns: choices('Disable', 'PFMode', 'Lunnet.Q'),
    }),
    plain('PF_SettingValue', 'PF_Setting', '0.800', '1.000', { word: 74, reg: 75, fixed: 1000 }),
    percent('RP_percentageValue', 'RP_percentage', '-60.0', '60.0', { word: 75, reg: 76, fixed: 10, signed: true }),
  ],
}

const checks: Group = {
  title: 'ProtectCheckFunction',
  rows: [
    choice('AI_EnValue', { title: 'AI_En', word: 77, reg: 78 }),
    choice('GFCI_EnValue', { title: 'GFCI_En', word: 78, reg: 79 }),
    choice('ISO_EnValue', { title: 'ISO_En', word: 79, reg: 80 }),
    choice('DCI_EnValue', { title: 'DCI_En', word: 80, reg: 81 }),
    choice('AutoAdjust_EnValue', { title: 'AutoAdjust_En', word: 81, reg: 82 }),
    choice('DeratingHighVol_EnValue', { title: 'DeratingHighVol_En', word: 82, reg: 83 }),
    choice('GlobalMPPTSCAN_EnValue', { title: 'GlobalMPPTSCAN_En', word: 83, reg: 84 }),
    choice('ItalySelfTest_EnValue', { title: 'ItalySelfTest_En', word: 85, reg: 86 }),
    choice('PID_EnValue', { title: 'PID_En', word: 86, reg: 87 }),
    choice('DRM_EnValue', { title: 'DRM_En', word: 87, reg: 88 }),
    choice('ARC_EnValue', { title: 'ARC_En', word: 88, reg: 89 }),
    choice('ARC_ResetValue', { title: 'ARC_Reset', word: 89, reg: 90 }),
    choice('RecPowerLimit_EnValue', { title: 'RecPowerLimit_En', word: 90, reg: 91 }),
    choice('GroundLineCheckEnValue', { title: 'GroundLineCheckEn', word: 91, reg: 92 }),
    choice('DeltaGridEnValue', { title: 'DeltaGridEn', word: 92, reg: 93 }),
    choice('FanErrChkEnValue', { title: 'FanErrChkEn', word: 93, reg: 94 }),
    choice('SVGNightEnValue', { title: 'SVGNightEn', word: 94, reg: 95 }),
  ],
}

export const lunnetAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(7),
  back: '/lunnetsetlist',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 7, reg: 8, deviceType: 102 })] },
    gridParameters,
    charger,
    choiceGroup('PV_ModeSet', 'PVConnectionValue', {
      word: 68,
      reg: 69,
      columns: [
        { text: 'Multi', code: 1 },
        { text: 'Comm', code: 2 },
      ],
    }),
    modbus,
    powerControl,
    choiceGroup('HVRT_En', 'HVRT_EnValue', { word: 96, reg: 97 }),
    choiceGroup('LVRT_En', 'LVRT_EnValue', { word: 95, reg: 96 }),
    choiceGroup('HFRT_En', 'HFRT_EnValue', { word: 98, reg: 99 }),
    choiceGroup('LFRT_En', 'LFRT_EnValue', { word: 97, reg: 98 }),
    checks,
    {
      title: 'Reset',
      rows: [
        factoryReset(command('FactoryReset', { reg: 67, send: configuration.commandGuardValue })),
        command('ResetHistoryLog', { reg: 68, send: configuration.commandGuardValue }),
      ],
    },
    selfTest(grid(9)),
  ],
}
