import { configuration } from '@/configuration'
import { is, literal, numbered, type SettingsPage } from '../../kit/page'
import { choice, choiceGroup, command, factoryReset, plain, watts, wordHigh } from '../../kit/rows'
import { coded } from './image'

export const quendleSuper: SettingsPage = {
  title: 'SuperSetting',
  back: '/setting',
  groups: [
    {
      title: 'FactoryPowerLimit',
      rows: [watts('FactoryPowerLimitValue', 'FactoryPowerLimit', 0, 60000, { word: 30, reg: 13 })],
    },
    {
      title: 'SuperFactoryReset',
      rows: [factoryReset(command('SuperFactoryReset', { reg: 11, half: 'high', other: wordHigh(5) }))],
    },
    choiceGroup(literal('HUB HW Version'), 'VaskelHWVersionValue', {
      word: 233,
      reg: 211,
      columns: coded(...['V0', 'V1', 'V2'].map(literal)),
    }),
    {
      title: literal('HUB Energy Correction'),
      rows: [
        plain('GridImportEnergyAdjustValue', 'GridImportEnergyAdjust', '-3276.8', '3276.7', {
          word: 234,
          reg: 239,
          unit: 'kWh',
          fixed: 10,
          signed: true,
        }),
        plain('GridFeedinEnergyAdjustValue', 'GridFeed-inEnergyAdjust', '-3276.8', '3276.7', {
          word: 235,
          reg: 240,
          unit: 'kWh',
          fixed: 10,
          signed: true,
        }),
      ],
    },
    {
      title: 'PCSModeUnlock',
      rows: [command('PCSModeUnlock', { reg: 50, send: configuration.pcsUnlockValue })],
    },
    { title: 'PCSModeUnlock', rows: [command('PCSPowerReset', { reg: 50, send: 256 })] },
    {
      title: numbered('Test', ' 1'),
      rows: [
        choice('ARC_FuntionEnValue', { title: numbered('Test', ' 1'), word: 183, reg: 174 }),
        plain('SensitivityValue', literal('Sensitivity'), 1, 1000, {
          word: 184,
          reg: 175,
          when: is('ARC_FuntionEnValue', 1),
        }),
      ],
    },
  ],
}
