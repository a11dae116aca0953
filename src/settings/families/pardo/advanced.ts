import { type Choice, choices, type Group, grid, is, literal, model, numbered, type SettingsPage } from '../../kit/page'
import { factoryReset, gridCode, password, under } from '../../kit/rows'
import { whole } from '../../kit/words'
import { powerFactor } from './powerFactor'
import { at, choiceOf, guarded, numberOf, systemSwitch } from './registers'

/** The two types differ only in their grid codes. */
const safety = (deviceType: 100 | 101): Group => ({
  title: 'Safety',
  when: model(deviceType),
  rows: [gridCode({ ...at(7), deviceType })],
})

const connections: readonly Choice[] = [{ text: 'Multi', code: 1 }]

const reactivePower: Group = {
  title: 'ReactivePowerControl',
  rows: [
    choiceOf('ReactivePowerCode', 'ReactivePowerControl', choices('Disable', 'PFMode', 'QMode')),
    powerFactor,
    ...under(is('ReactivePowerCode', 2), [
      numberOf('ReactivePowerValue', 'FixedQPower', { min: '-60.0', max: '60.0', signed: true }),
    ]),
  ],
}

const gridVoltage: Group = {
  title: 'GridVoltageParameters',
  rows: [
    numberOf('VoltageMax1Value', numbered('VolProtectMax', 1)),
    numberOf('VoltageMax2Value', numbered('VolProtectMax', 2)),
    numberOf('VoltageMin1Value', numbered('VolProtectMin', 1)),
    numberOf('VoltageMin2Value', numbered('VolProtectMin', 2)),
    numberOf('ReconnectVoltageMaxValue', 'ReconnectVolMax'),
    numberOf('ReconnectVoltageMinValue', 'ReconnectVolMin'),
    numberOf('VoltageMaxTime1Value', numbered('VolProtectTimeMax', 1)),
    numberOf('VoltageMaxTime2Value', numbered('VolProtectTimeMax', 2)),
    numberOf('VoltageMinTime1Value', numbered('VolProtectTimeMin', 1)),
    numberOf('VoltageMinTime2Value', numbered('VolProtectTimeMin', 2)),
    numberOf('AverageVoltageValue', 'Vol10minProtectValue'),
    numberOf('VoltageRecoverTimeValue', 'VolRecoverTime'),
    numberOf('StartDelayValue', 'StartDelayTime'),
  ],
}

const gridFrequency: Group = {
  title: 'GridFrequencyParameters',
  rows: [
    numberOf('FrequencyMax1Value', numbered('FreqProtectMax', 1)),
    numberOf('FrequencyMax2Value', numbered('FreqProtectMax', 2)),
    numberOf('FrequencyMin1Value', numbered('FreqProtectMin', 1)),
    numberOf('FrequencyMin2Value', numbered('FreqProtectMin', 2)),
    numberOf('ReconnectFrequencyMaxValue', 'FreqReconnectMax'),
    numberOf('ReconnectFrequencyMinValue', 'FreqReconnectMin'),
    numberOf('FrequencyMaxTime1Value', numbered('FreqProtectTimeMax', 1)),
    numberOf('FrequencyMaxTime2Value', numbered('FreqProtectTimeMax', 2)),
    numberOf('FrequencyMinTime1Value', numbered('FreqProtectTimeMin', 1)),
    numberOf('FrequencyMinTime2Value', numbered('FreqProtectTimeMin', 2)),
    numberOf('FrequencyRecoverTimeValue', 'FreqRecoverTime'),
  ],
}

const checks: Group = {
  title: 'CheckParameters',
  rows: [
    choiceOf('OverVoltageDeratingCode', 'OverVoltageDerating'),
    choiceOf('MPPTScanCode', 'MPPTScan'),
    ...under(grid(3), [choiceOf('ItalySelfTestCode', 'ItalySelftest')]),
    choiceOf('DRMCode', literal('DRM')),
    choiceOf('ARCCheckCode', 'ARCCheck'),
    choiceOf('GroundLineCheckCode', 'GroundLineCheck'),
    choiceOf('DeltaGridCode', 'deltaGrid'),
    choiceOf('FanCheckCode', 'FanErrorCheck'),
  ],
}

const resets: Group = {
  title: 'Reset',
  rows: [
    factoryReset(guarded('Restorefactory', 60)),
    guarded('ClearHistoryRecords', 61),
    guarded('ResetModule', 10),
    guarded('ClearMeterEnergy', 11),
  ],
}

export const pardoAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(14),
  back: '/setting',
  groups: [
    safety(100),
    safety(101),
    { title: 'Pardo.SystemSwitch', rows: [choiceOf('SystemSwitchCode', 'Pardo.SystemSwitch', systemSwitch)] },
    { title: 'PvConnection', rows: [choiceOf('PvConnectionCode', 'PvConnection', connections)] },
    {
      title: 'ActivePowerControl',
      rows: [numberOf('ActivePowerValue', 'ActivePower', { min: '0.0', max: '110.0' })],
    },
    {
      title: 'ExportControl',
      rows: [
        choiceOf('ExportControlCode', 'ExportControl'),
        ...under(is('ExportControlCode', 1), [
          numberOf('ExportPowerValue', 'ControlPower', { min: '0.0', max: '100.0' }),
        ]),
      ],
    },
    reactivePower,
    gridVoltage,
    gridFrequency,
    { title: 'GridThroughParameters', rows: [choiceOf('LVRTCode', 'LVRT'), choiceOf('HVRTCode', 'HVRT')] },
    checks,
    resets,
    {
      title: 'CommunicationParameters',
      rows: [
        numberOf('ModbusAddressValue', 'Pardo.ModbusAddress', { min: 1, max: 255 }),
        choiceOf('BaudRateCode', 'ModbusBaudrate', choices(...['4800', '9600', '19200'].map(literal))),
      ],
    },
    { title: 'NewPassword', rows: [password({ reg: 4 })] },
    { title: 'MeterNegation', rows: [choiceOf('MeterNegationCode', 'MeterNegation', choices('Off', 'ON'))] },
  ],
}
