/*
 * Declares a page of three groups: the limit on active power, the resets, and the ARC settings.
 * Every choice and percentage names the word it is read from and the register it is written to,
 * and the two differ: the limit is read at word 12 but written to 17.
 */
import { choices, literal, type SettingsPage } from '../../kit/page'
import { choice, percent } from '../../kit/rows'
import { resetMemory, restoreFactorySettings } from '../olderMap'

export const rossanSuper: SettingsPage = {
  title: 'SuperSetting',
  back: '/setting',
  groups: [
    {
      title: 'Tarnel.PowerLimit',
      rows: [
        choice('ActivePowerLimitEnValue', { title: 'ActivePowerLimitEn', word: 200, reg: 201 }),
        percent('ActivePowerLimitValue', 'ActivePowerLimit', 0, 100, { word: 12, reg: 17 }),
      ],
    },
    { title: 'Reset', rows: [resetMemory('register'), restoreFactorySettings('register')] },
    {
      title: 'ARC_Funtion',
      rows: [
        choice('ARC_FuntionEnValue', {
          title: literal('ARC_FuntionEn'),
          word: 195,
          reg: 186,
          columns: choices('Rossan.Disable', 'Rossan.Enable'),
        }),
        percent('ARC_SensitivenessValue', 'ARC_Sensitiveness', 1, 100, { word: 196, reg: 187 }),
      ],
    },
  ],
}
