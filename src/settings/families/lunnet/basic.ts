import { choices, type Place, type SettingsPage } from '../../kit/page'
import { choice, choiceGroup, clockInRegisters, password, percent, timeHourFirst } from '../../kit/rows'

const level = (field: string, title: string, place: Place) => percent(field, title, 0, 100, place)

export const lunnetBasic: SettingsPage = {
  title: 'Usersettings',
  back: ({ unlockLevel }) => (unlockLevel === 1 ? '/lunnetset' : '/lunnetsetlist'),
  groups: [
    { title: 'Pardo.Datetime', rows: [clockInRegisters({ words: [0, 1, 2], regs: [1, 2, 3] })] },
    choiceGroup('Language', 'lang', { word: 4, reg: 5, columns: choices('English', 'Chinese') }),
    {
      title: 'SelfUseMode',
      rows: [
        choice('SelfUseChargeNightENValue', { title: 'SelfUseChargeNightEN', word: 110, reg: 111 }),
        level('SelfUseChargeNightSOCValue', 'SelfUseChargeNightSOC', { word: 111, reg: 112 }),
        level('SelfUseStopDischargeSOCValue', 'SelfUseStopDischargeSOC', { word: 112, reg: 113 }),
      ],
    },
    {
      title: 'FeedInPriority',
      rows: [
        level('FeedinChargeNightSOCValue', 'FeedinChargeNightSOC', { word: 115, reg: 116 }),
        level('FeedinMinDischargeSOCValue', 'FeedinMinDischargeSOC', { word: 116, reg: 117 }),
      ],
    },
    {
      title: 'BackupMode',
      rows: [
        level('BackupChargeNightSOCValue', 'BackupChargeNightSOC', { word: 113, reg: 114 }),
        level('BackupMinDischargeSOCValue', 'BackupMinDischargeSOC', { word: 114, reg: 115 }),
      ],
    },
    {
      title: 'ChrgAndDischrgPeriod',
      rows: [
        timeHourFirst('ChargeStartTimeP1', { title: 'ChargeStartTimeP1', word: 117, reg: 118 }),
        timeHourFirst('ChargeEndTimeP1', { title: 'ChargeEndTimeP1', word: 118, reg: 119 }),
        timeHourFirst('DisChgStartTimeP1', { title: 'DisChgStartTimeP1', word: 119, reg: 120 }),
        timeHourFirst('DisChgEndTimeP1', { title: 'DisChgEndTimeP1', word: 120, reg: 121 }),
        timeHourFirst('ChargeStartTimeP2', { title: 'ChargeStartTimeP2', word: 121, reg: 122 }),
        timeHourFirst('ChargeEndTimeP2', { title: 'ChargeEndTimeP2', word: 122, reg: 123 }),
        timeHourFirst('DisChgStartTimeP2', { title: 'DisChgStartTimeP2', word: 123, reg: 124 }),
        timeHourFirst('DisChgEndTimeP2', { title: 'DisChgEndTimeP2', word: 124, reg: 125 }),
      ],
    },
    { title: 'UserPassword', rows: [password({ reg: 4 })] },
  ],
}
