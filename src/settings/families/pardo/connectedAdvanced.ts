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
    numberOf('VoltageMax1Value', numbered('VolProtectMax', 1)),
    numberOf('VoltageMax2Value', numbered('VolProtectMax', 2)),
    numberOf('VoltageMax3Value', numbered('VolProtectMax', 3)),
    numberOf('VoltageMin1Value', numbered('VolProtectMin', 1)),
    numberOf('VoltageMin2Value', numbered('VolProtectMin', 2)),
    numberOf('VoltageMin3Value', numbered('VolProtectMin', 3)),
    numberOf('ReconnectVoltageMaxValue', 'ReconnectVolMax'),
    numberOf('ReconnectVoltageMinValue', 'ReconnectVolMin'),
    numberOf('VoltageMaxTime1Value', numbered('VolProtectTimeMax', 1)),
    numberOf('VoltageMaxTime2Value', numbered('VolProtectTimeMax', 2)),
    numberOf('VoltageMaxTime3Value', numbered('VolProtectTimeMax', 3)),
    numberOf('VoltageMinTime1Value', numbered('VolProtectTimeMin', 1)),
    numberOf('VoltageMinTime2Value', numbered('VolProtectTimeMin', 2)),
    numberOf('VoltageMinTime3Value', numbered('VolProtectTimeMin', 3)),
    numberOf('VoltageRecoverTimeValue', 'VolRecoverTime'),
    numberOf('FrequencyMax1Value', numbered('FreqProtectMax', 1)),
    numberOf('FrequencyMax2Value', numbered('FreqProtectMax', 2)),
    numberOf('FrequencyMax3Value', numbered('FreqProtectMax', 3)),
    numberOf('FrequencyMin1Value', numbered('FreqProtectMin', 1)),
    numberOf('FrequencyMin2Value', numbered('FreqProtectMin', 2)),
    numberOf('FrequencyMin3Value', numbered('FreqProtectMin', 3)),
    numberOf('ReconnectFrequencyMaxValue', 'FreqReconnectMax'),
    numberOf('ReconnectFrequencyMinValue', 'FreqReconnectMin'),
    numberOf('FrequencyMaxTime1Value', numbered('FreqProtectTimeMax', 1)),
    numberOf('FrequencyMaxTime2Value', numbered('FreqProtectTimeMax', 2)),
    numberOf('FrequencyMaxTime3Value', numbered('FreqProtectTimeMax', 3)),
    numberOf('FrequencyMinTime1Value', numbered('FreqProtectTimeMin', 1)),
    numberOf('FrequencyMinTime2Value', numbered('FreqProtectTimeMin', 2)),
    numberOf('FrequencyMinTime3Value', numbered('FreqProtectTimeMin', 3)),
    numberOf('FrequencyRecoverTimeValue', 'FreqRecoverTime'),
    numberOf('DCLimit1Value', numbered('DCLimit', 1)),
    numberOf('DCLimit2Value', numbered('DCLimit', 2)),
    numberOf('DCLimitTime1Value', numbered('DCLimitCheckTime', 1)),
    numberOf('DCLimitTime2Value', numbered('DCLimitCheckTime', 2)),
    choiceOf('ProtectionLevelCode', 'GridProtectLevelType', protectionLevels),
    numberOf('StartDelayValue', 'gridFault_recoverTime'),
    numberOf('AverageVoltageValue', 'Vol10minProtectValue'),
  ],
}

const reactiveBounds = { min: '-100.0', max: '100.0', between: '-(-0.1) & 0.1-' }
/** In either direction, but not nothing. */
const reactivePower: EntryRow = {
  ...numberOf('ReactivePowerValue', 'RP_percentage', { ...reactiveBounds, signed: true }),
  problem: within(
    (text, min, max) => fixedOne(text, min, max) && Number(text) !== 0,
    reactiveBounds.min,
    reactiveBounds.max,
    reactiveBounds,
  ),
}

const powerControl: Group = {
  title: 'PowerControlGrid_Support',
  rows: [
    numberOf('ExportPowerValue', 'RevCurrPower', {
      min: '-100.0',
      max: '100.0',
      signed: true,
    }),
    numberOf('ActivePowerValue', 'OutPowerPer', { min: '100.0', max: '110.0' }),
    numberOf('ActiveSlopeValue', 'ActiveRisingSlope'),
    choiceOf('ReactivePowerCode', 'ReactivePowerControl', toggle),
    numberOf('PowerFactorValue', 'PF_Setting', {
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
    choiceOf('AICode', 'AI_En', toggle),
    choiceOf('GFCICode', 'GFCI_En', toggle),
    choiceOf('ISOCode', 'ISOEnable', toggle),
    choiceOf('DCICode', 'DCIEnable', toggle),
    choiceOf('OverVoltageAdjustCode', 'GridOverVoltageAdjust', toggle),
    choiceOf('OverVoltageDeratingCode', 'OverVoltageDerating', toggle),
    choiceOf('MPPTScanCode', 'GlobalMPPTSCAN_En', toggle),
    choiceOf('PVCurveCode', 'PVVICurve', toggle),
    choiceOf('ItalySelfTestCode', 'ItalySelftest', toggle),
    choiceOf('PIDCode', 'PID_En', toggle),
    choiceOf('DRMCode', 'DRM_En', toggle),
    choiceOf('ARCCheckCode', 'ARC_En', toggle),
    choiceOf('ARCResetCode', 'ARC_Reset', toggle),
    choiceOf('ReconnectPowerLimitCode', 'ReconnectPowerLimit', toggle),
    choiceOf('GroundLineCheckCode', 'GroundLineCheckEn', toggle),
    choiceOf('DeltaGridCode', 'DeltaGridEn', toggle),
    choiceOf('FanCheckCode', 'FanErrChkEn', toggle),
  ],
}

export const pardoConnectedAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(14),
  back: { bluetooth: '/bluetoothsetting' },
  groups: [
    { title: 'NewPassword', rows: [password({ reg: 4 })] },
    alone('Buzzer', title => choiceOf('BuzzerCode', title, toggle)),
    alone(literal('timedON'), title => numberOf('TimedOnValue', title)),
    alone(literal('timedOFF'), title => numberOf('TimedOffValue', title)),
    grid,
    powerControl,
    functions,
  ],
}
