/*
 * Assembles the page of everyday settings from groups shared by the hybrids and adds the peak
 * shaving rows. The grid code comes from word 60, as on the advanced page, and feature bits decide
 * on the optional parts.
 */
import { all, grid, is, literal, numbered, type Row, type SettingsPage } from '../../kit/page'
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

/**
 * The four times lie together in words 200 to 203 and the two power limits follow in 204 and 205,
 * so the rows of one period aren't neighbours in the block. The charging power and its upper SOC
 * show only while charging from the grid is 1; the reserved SOC doesn't depend on it.
 */
const peakShaving: readonly Row[] = [
  divider(numbered('DischargePeriod', ' 1')),
  time('DisChgStartTimeP1', { title: 'DisChgStartTimeP1', word: 200, reg: 201 }),
  time('DisChgEndTimeP1', { title: 'DisChgEndTimeP1', word: 201, reg: 202 }),
  watts('PeakLimits1Value', numbered('PeakLimit', ' 1'), 0, 60000, { word: 204, reg: 205 }),
  divider(numbered('DischargePeriod', ' 2')),
  time('DisChgStartTimeP2', { title: 'DisChgStartTimeP2', word: 202, reg: 203 }),
  time('DisChgEndTimeP2', { title: 'DisChgEndTimeP2', word: 203, reg: 204 }),
  watts('PeakLimits2Value', numbered('PeakLimit', ' 2'), 0, 60000, { word: 205, reg: 206 }),
  divider('GridChargeContorl'),
  choice('ChargeFromGridCode', { title: 'GridChargeContorl', word: 206, reg: 207 }),
  ...under(chargesFromGrid, [
    watts('ChargePowerLimitsValue', 'MaximumChargingPower', 0, 7500, { word: 207, reg: 208 }),
    percent('MAX_SOCValue', literal('MAX_SOC'), 10, 100, { word: 208, reg: 209 }),
  ]),
  divider(literal('Reserved_SOC')),
  percent('Reserved_SOCValue', literal('Reserved_SOC'), 10, 100, { word: 209, reg: 210 }),
]

export const fennicBasic: SettingsPage = {
  title: 'Usersettings',
  gridCode: whole(60),
  // Level 1 goes back to a page of its own; any other level, or none, goes back to the list.
  back: ({ unlockLevel }) => (unlockLevel === 1 ? '/fennicset' : '/fennicsetlist'),
  groups: [
    datetime,
    language(speaksItalian),
    mute('OffGridMute'),
    selfUse(behindFlags(157), behindFlags(158), all(grid(10), feature(0))),
    feedInPriority,
    backupMode,
    { title: 'ChrgAndDischrgPeriod', rows: chargePeriods(time) },
    { title: 'PeakShaving', when: feature(13), rows: peakShaving },
    dryContact(138),
    { title: 'UserPassword', rows: [password({ reg: 79 })] },
  ],
}
