import { fixedOne } from '@/services/validators'
import {
  choices,
  type EntryRow,
  type Group,
  literal,
  numbered,
  type Row,
  type SettingsPage,
  type Text,
} from '../../kit/page'
import { gridCode, password, within } from '../../kit/rows'
import { whole } from '../../kit/words'
import { at, choiceOf, numberOf, protectionLevels } from './registers'

// For an inverter that is connected over Bluetooth.

const toggle = choices('Disabled', 'Enabled')

/** A group of one setting, which bears its name. */
const alone = (title: Text, row: (title: Text) => Row): Group => ({ title, rows: [row(title)] })

const grid: Group = {
  title: 'Grid',
  rows: [
    gridCode({ title: 'Safety', ...at(7), deviceType: 100 }),
    numberOf('VoltageMax1Value', literal('GridProtectVoltageMax1')),
    numberOf('VoltageMax2Value', literal('GridProtectVoltageMax2')),
    numberOf('VoltageMax3Value', literal('GridProtectVoltageMax3')),
    numberOf('VoltageMin1Value', literal('GridProtectVoltageMin1')),
    numberOf('VoltageMin2Value', literal('GridProtectVoltageMin2')),
    numberOf('VoltageMin3Value', literal('GridProtectVoltageMin3')),
    numberOf('ReconnectVoltageMaxValue', literal('GridReconnectVoltageMax')),
    numberOf('ReconnectVoltageMinValue', literal('GridReconnectVoltageMin')),
    numberOf('VoltageMaxTime1Value', literal('GridVoltageProtectTimeMax1')),
    numberOf('VoltageMaxTime2Value', literal('GridVoltageProtectTimeMax2')),
    numberOf('VoltageMaxTime3Value', literal('GridVoltageProtectTimeMax3')),
    numberOf('VoltageMinTime1Value', literal('GridVoltageProtectTimeMin1')),
    numberOf('VoltageMinTime2Value', literal('GridVoltageProtectTimeMin2')),
    numberOf('VoltageMinTime3Value', literal('GridVoltageProtectTimeMin3')),
    numberOf('VoltageRecoverTimeValue', literal('GridVoltageRecoverTime')),
    numberOf('FrequencyMax1Value', literal('GridFrequencyProtectMax1')),
    numberOf('FrequencyMax2Value', literal('GridFrequencyProtectMax2')),
    numberOf('FrequencyMax3Value', literal('GridFrequencyProtectMax3')),
    numberOf('FrequencyMin1Value', literal('GridFrequencyProtectMin1')),
    numberOf('FrequencyMin2Value', literal('GridFrequencyProtectMin2')),
    numberOf('FrequencyMin3Value', literal('GridFrequencyProtectMin3')),
    numberOf('ReconnectFrequencyMaxValue', literal('GridFrequencyReconnectMax')),
    numberOf('ReconnectFrequencyMinValue', literal('GridFrequencyReconnectMin')),
    numberOf('FrequencyMaxTime1Value', literal('GridFrequencyProtectTimeMax1')),
    numberOf('FrequencyMaxTime2Value', literal('GridFrequencyProtectTimeMax2')),
    numberOf('FrequencyMaxTime3Value', literal('GridFrequencyProtectTimeMax3')),
    numberOf('FrequencyMinTime1Value', literal('GridFrequencyProtectTimeMin1')),
    numberOf('FrequencyMinTime2Value', literal('GridFrequencyProtectTimeMin2')),
    numberOf('FrequencyMinTime3Value', literal('GridFrequencyProtectTimeMin3')),
    numberOf('FrequencyRecoverTimeValue', literal('GridFrequencyRecoverTime')),
    numberOf('DCLimit1Value', numbered('DCLimit', 1)),
    numberOf('DCLimit2Value', numbered('DCLimit', 2)),
    numberOf('DCLimitTime1Value', numbered('DCLimitCheckTime', 1)),
    numberOf('DCLimitTime2Value', numbered('DCLimitCheckTime', 2)),
    choiceOf('ProtectionLevelCode', 'GridProtectLevelType', protectionLevels),
    numberOf('StartDelayValue', literal('RestartDelayafterGridFault')),
    numberOf('AverageVoltageValue', literal('10minGridProtectVoltage')),
  ],
}

const reactiveBounds = { min: '-100.0', max: '100.0', between: '-(-0.1) & 0.1-' }
/** In either direction, but not nothing. */
const reactivePower: EntryRow = {
  ...numberOf('ReactivePowerValue', literal('ReactivePowerPercentage'), { ...reactiveBounds, signed: true }),
  problem: within(
    (text, min, max) => fixedOne(text, min, max) && Number(text) !== 0,
    reactiveBounds.min,
    reactiveBounds.max,
    reactiveBounds,
  ),
}

const powerControl: Group = {
  title: literal('powercontrolgridsupportSetting'),
  rows: [
    numberOf('ExportPowerValue', literal('PreventAdverseCurrentPowerPercentage'), {
      min: '-100.0',
      max: '100.0',
      signed: true,
    }),
    numberOf('ActivePowerValue', literal('OutputPowerMaxPercentage'), { min: '100.0', max: '110.0' }),
    numberOf('ActiveSlopeValue', literal('ActivePowerRisingSlope')),
    choiceOf('ReactivePowerCode', literal('ReactivePowerControlEnable'), toggle),
    numberOf('PowerFactorValue', literal('PowerFactorSetting'), {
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
    choiceOf('AICode', literal('AIEnable'), toggle),
    choiceOf('GFCICode', literal('GFCIEnable'), toggle),
    choiceOf('ISOCode', 'ISOEnable', toggle),
    choiceOf('DCICode', 'DCIEnable', toggle),
    choiceOf('OverVoltageAdjustCode', literal('GridOverVoltageAdjustEnable'), toggle),
    choiceOf('OverVoltageDeratingCode', literal('OverVoltageDeratingEnable'), toggle),
    choiceOf('MPPTScanCode', literal('GlobalMPPTScanEnable'), toggle),
    choiceOf('PVCurveCode', literal('PVVICurveEnable'), toggle),
    choiceOf('ItalySelfTestCode', literal('ItalySelftestEnable'), toggle),
    choiceOf('PIDCode', literal('PIDEnable'), toggle),
    choiceOf('DRMCode', literal('DRMEnable'), toggle),
    choiceOf('ARCCheckCode', literal('ARCEnable'), toggle),
    choiceOf('ARCResetCode', literal('ARCResetCommand'), toggle),
    choiceOf('ReconnectPowerLimitCode', literal('ReconnectPowerLimitEnable'), toggle),
    choiceOf('GroundLineCheckCode', literal('groundLineCheckEn'), toggle),
    choiceOf('DeltaGridCode', literal('deltaGridEn'), toggle),
    choiceOf('FanCheckCode', 'FanErrChkEn', toggle),
  ],
}

export const pardoConnectedAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(14),
  back: { bluetooth: '/bluetoothsetting' },
  groups: [
    { title: 'NewPassword', rows: [password({ reg: 4 })] },
    alone(literal('BuzzerEnable'), title => choiceOf('BuzzerCode', title, toggle)),
    alone(literal('timedON'), title => numberOf('TimedOnValue', title)),
    alone(literal('timedOFF'), title => numberOf('TimedOffValue', title)),
    grid,
    powerControl,
    functions,
  ],
}
