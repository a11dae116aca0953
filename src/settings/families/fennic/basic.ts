import { all, grid, is, literal, type Row, type SettingsPage } from '../../kit/page'
import { choice, divider, password, percent, time, under, watts } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  backupMode,
  chargePeriods,
  datetime,
  dryContact,
  feedInPriority,
  language,
  mute,
  selfUse,
} from '../hybrids/common'
import { behindFlags, feature, speaksItalian } from './image'

const chargesFromGrid = is('ChargeFromGridCode', 1)

const peakShaving: readonly Row[] = [
  divider(literal('DischgPeriod1')),
  time('DisChgStartTimeP1', { title: literal('DisChgStartTimeP1'), word: 200, reg: 201 }),
  time('DisChgEndTimeP1', { title: literal('DisChgEndTimeP1'), word: 201, reg: 202 }),
  watts('PeakLimits1Value', literal('PeakLimits1'), 0, 60000, { word: 204, reg: 205 }),
  divider(literal('DischgPeriod2')),
  time('DisChgStartTimeP2', { title: literal('DisChgStartTimeP2'), word: 202, reg: 203 }),
  time('DisChgEndTimeP2', { title: literal('DisChgEndTimeP2'), word: 203, reg: 204 }),
  watts('PeakLimits2Value', literal('PeakLimits2'), 0, 60000, { word: 205, reg: 206 }),
  divider(literal('ChargeFromGrid')),
  choice('ChargeFromGridCode', { title: literal('ChargeFromGrid'), word: 206, reg: 207 }),
  ...under(chargesFromGrid, [
    watts('ChargePowerLimitsValue', literal('ChargePowerLimits'), 0, 7500, { word: 207, reg: 208 }),
    percent('MAX_SOCValue', literal('MAX_SOC'), 10, 100, { word: 208, reg: 209 }),
  ]),
  divider(literal('Reserved_SOC')),
  percent('Reserved_SOCValue', literal('Reserved_SOC'), 10, 100, { word: 209, reg: 210 }),
]

export const fennicBasic: SettingsPage = {
  title: 'Usersettings',
  gridCode: whole(60),
  back: ({ unlockLevel }) => (unlockLevel === 1 ? '/fennicset' : '/fennicsetlist'),
  groups: [
    datetime,
    language(speaksItalian),
    mute('OffGridMute'),
    selfUse(behindFlags(157), behindFlags(158), all(grid(10), feature(0))),
    feedInPriority,
    backupMode,
    { title: 'ChrgAndDischrgPeriod', rows: chargePeriods(time) },
    { title: literal('Peak shaving mode'), when: feature(13), rows: peakShaving },
    dryContact(138),
    { title: 'UserPassword', rows: [password({ reg: 79 })] },
  ],
}
