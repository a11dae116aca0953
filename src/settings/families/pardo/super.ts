import { literal, numbered, type SettingsPage } from '../../kit/page'
import { command } from '../../kit/rows'
import { choiceOf, generationCompensation, numberOf, protectionLevels } from './registers'

export const pardoSuper: SettingsPage = {
  title: 'SuperSetting',
  back: '/setting',
  groups: [
    generationCompensation,
    {
      title: 'ReservedParameters',
      rows: [
        numberOf('ActiveSlopeValue', 'ActiveRisingSlope'),
        numberOf('ReactiveSlopeValue', 'ReactiveAdjustSlope'),
        numberOf('VoltageMax3Value', 'GridProtectVoltageMax3'),
        numberOf('VoltageMin3Value', 'GridProtectVoltageMin3'),
        numberOf('VoltageMaxTime3Value', 'GridVoltageProtectTimeMax3'),
        numberOf('VoltageMinTime3Value', 'GridVoltageProtectTimeMin3'),
        numberOf('FrequencyMax3Value', 'GridFrequencyProtectMax3'),
        numberOf('FrequencyMin3Value', 'GridFrequencyProtectMin3'),
        numberOf('FrequencyMaxTime3Value', 'GridFrequencyProtectTimeMax3'),
        numberOf('FrequencyMinTime3Value', 'GridFrequencyProtectTimeMin3'),
        numberOf('DCLimit1Value', numbered('DCLimit', 1)),
        numberOf('DCLimit2Value', numbered('DCLimit', 2)),
        numberOf('DCLimitTime1Value', numbered('DCLimitCheckTime', 1)),
        numberOf('DCLimitTime2Value', numbered('DCLimitCheckTime', 2)),
        choiceOf('ProtectionLevelCode', 'GridProtectLevelType', protectionLevels),
        choiceOf('AICode', 'AI'),
        choiceOf('GFCICode', 'GFCI'),
        choiceOf('ISOCode', 'ISOEnable'),
        choiceOf('DCICode', 'DCIEnable'),
        choiceOf('OverVoltageAdjustCode', 'GridOverVoltageAdjust'),
        choiceOf('PVCurveCode', 'PVVICurve'),
        choiceOf('PIDCode', literal('PID')),
        choiceOf('ReconnectPowerLimitCode', 'ReconnectPowerLimit'),
        command('ARCReset', { reg: 88 }),
      ],
    },
  ],
}
