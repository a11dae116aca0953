import { fixedOne } from '@/services/validators'
import { choices, type EntryRow, type Group, numbered, type Row, type SettingsPage } from '../../kit/page'
import { gridCode, password, within } from '../../kit/rows'
import { whole } from '../../kit/words'
import { at, choiceOf, numberOf, protectionLevels } from './registers'

// For an inverter that is connected over Bluetooth.

const toggle = choices('Disabled', 'Enabled')

/** A group of one setting, which bears its name. */
const alone = (title: string, row: (title: string) => Row): Group => ({ title, rows: [row(title)] })

const grid: Group = {
  title: 'Grid',
  rows: [
    gridCode({ title: 'Safety', ...at(7), deviceType: 100 }),
    numberOf('VoltageMax1Value', numbered('GridProtectVoltageMax', 1)),
    numberOf('VoltageMax2Value', numbered('GridProtectVoltageMax', 2)),
    numberOf('VoltageMax3Value', numbered('GridProtectVoltageMax', 3)),
    numberOf('VoltageMin1Value', numbered('GridProtectVoltageMin', 1)),
    numberOf('VoltageMin2Value', numbered('GridProtectVoltageMin', 2)),
    numberOf('VoltageMin3Value', numbered('GridProtectVoltageMin', 3)),
    numberOf('ReconnectVoltageMaxValue', 'GridReconnectVoltageMax'),
    numberOf('ReconnectVoltageMinValue', 'GridReconnectVoltageMin'),
    numberOf('VoltageMaxTime1Value', numbered('GridVoltageProtectTimeMax', 1)),
    numberOf('VoltageMaxTime2Value', numbered('GridVoltageProtectTimeMax', 2)),
    numberOf('VoltageMaxTime3Value', numbered('GridVoltageProtectTimeMax', 3)),
    numberOf('VoltageMinTime1Value', numbered('GridVoltageProtectTimeMin', 1)),
    numberOf('VoltageMinTime2Value', numbered('GridVoltageProtectTimeMin', 2)),
    numberOf('VoltageMinTime3Value', numbered('GridVoltageProtectTimeMin', 3)),
    numberOf('VoltageRecoverTimeValue', 'GridVoltageRecoverTime'),
    numberOf('FrequencyMax1Value', numbered('GridFrequencyProtectMax', 1)),
    numberOf('FrequencyMax2Value', numbered('GridFrequencyProtectMax', 2)),
    numberOf('FrequencyMax3Value', numbered('GridFrequencyProtectMax', 3)),
    numberOf('FrequencyMin1Value', numbered('GridFrequencyProtectMin', 1)),
    numberOf('FrequencyMin2Value', numbered('GridFrequencyProtectMin', 2)),
    numberOf('FrequencyMin3Value', numbered('GridFrequencyProtectMin', 3)),
    numberOf('ReconnectFrequencyMaxValue', 'GridFrequencyReconnectMax'),
    numberOf('ReconnectFrequencyMinValue', 'GridFrequencyReconnectMin'),
    numberOf('FrequencyMaxTime1Value', numbered('GridFrequencyProtectTimeMax', 1)),
    numberOf('FrequencyMaxTime2Value', numbered('GridFrequencyProtectTimeMax', 2)),
    numberOf('FrequencyMaxTime3Value', numbered('GridFrequencyProtectTimeMax', 3)),
    numberOf('FrequencyMinTime1Value', numbered('GridFrequencyProtectTimeMin', 1)),
    numberOf('FrequencyMinTime2Value', numbered('GridFrequencyProtectTimeMin', 2)),
    numberOf('FrequencyMinTime3Value', numbered('GridFrequencyProtectTimeMin', 3)),
    numberOf('FrequencyRecoverTimeValue', 'GridFrequencyRecoverTime'),
    numberOf('DCLimit1Value', numbered('DCLimit', 1)),
    numberOf('DCLimit2Value', numbered('DCLimit', 2)),
    numberOf('DCLimitTime1Value', numbered('DCLimitCheckTime', 1)),
    numberOf('DCLimitTime2Value', numbered('DCLimitCheckTime', 2)),
    choiceOf('ProtectionLevelCode', 'GridProtectLevelType', protectionLevels),
    numberOf('StartDelayValue', 'RestartDelayafterGridFault'),
    numberOf('AverageVoltageValue', '10minGridProtectVoltage'),
  ],
}

const reactiveBounds = { min: '-100.0', max: '100.0', between: '-(-0.1) & 0.1-' }
/** In either direction, but not nothing. */
const reactivePower: EntryRow = {
  ...numberOf('ReactivePowerValue', 'ReactivePowerPercentage', { ...reactiveBounds, signed: true }),
  problem: within(
    (text, min, max) => fixedOne(text, min, max) && Number(text) !== 0,
    reactiveBounds.min,
    reactiveBounds.max,
    reactiveBounds,
  ),
}

const powerControl: Group = {
  title: 'powercontrolgridsupportSetting',
  rows: [
    numberOf('ExportPowerValue', 'PreventAdverseCurrentPowerPercentage', {
      min: '-100.0',
      max: '100.0',
      signed: true,
    }),
    numberOf('ActivePowerValue', 'OutputPowerMaxPercentage', { min: '100.0', max: '110.0' }),
    numberOf('ActiveSlopeValue', 'ActivePowerRisingSlope'),
    choiceOf('ReactivePowerCode', 'ReactivePowerControlEnable', toggle),
    numberOf('PowerFactorValue', 'PowerFactorSetting', {
      min: '-1.000',
      max: '1.000',
      signed: true,
      between: '-0.001 & 0.001-',
    }),
    reactivePower,
    numberOf('ReactiveSlopeValue', 'ReactiveAdjustSlope'),
  ],
}

const functions: Group = {
  title: 'ProtectCheckFunction',
  rows: [
    choiceOf('AICode', 'AIEnable', toggle),
    choiceOf('GFCICode', 'GFCIEnable', toggle),
    choiceOf('ISOCode', 'ISOEnable', toggle),
    choiceOf('DCICode', 'DCIEnable', toggle),
    choiceOf('OverVoltageAdjustCode', 'GridOverVoltageAdjustEnable', toggle),
    choiceOf('OverVoltageDeratingCode', 'OverVoltageDeratingEnable', toggle),
    choiceOf('MPPTScanCode', 'GlobalMPPTScanEnable', toggle),
    choiceOf('PVCurveCode', 'PVVICurveEnable', toggle),
    choiceOf('ItalySelfTestCode', 'ItalySelftestEnable', toggle),
    choiceOf('PIDCode', 'PIDEnable', toggle),
    choiceOf('DRMCode', 'DRMEnable', toggle),
    choiceOf('ARCCheckCode', 'ARCEnable', toggle),
    choiceOf('ARCResetCode', 'ARCResetCommand', toggle),
    choiceOf('ReconnectPowerLimitCode', 'ReconnectPowerLimitEnable', toggle),
    choiceOf('GroundLineCheckCode', 'groundLineCheckEn', toggle),
    choiceOf('DeltaGridCode', 'deltaGridEn', toggle),
    choiceOf('FanCheckCode', 'FanErrChkEn', toggle),
  ],
}

export const pardoConnectedAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(14),
  back: { bluetooth: '/bluetoothsetting' },
  groups: [
    { title: 'NewPassword', rows: [password({ reg: 4 })] },
    alone('BuzzerEnable', title => choiceOf('BuzzerCode', title, toggle)),
    alone('timedON', title => numberOf('TimedOnValue', title)),
    alone('timedOFF', title => numberOf('TimedOffValue', title)),
    grid,
    powerControl,
    functions,
  ],
}
