/*
 * Describes the user settings page of one inverter family as data: an ordered list of groups,
 * built largely by shared functions. What the family itself supplies is register positions, the
 * hour-first time row and rules read from its own settings block.
 */
import type { SettingsPage } from '../../kit/page'
import { password, timeHourFirst } from '../../kit/rows'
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
import { feature, speaksItalian } from './image'

export const gossamBasic: SettingsPage = {
  title: 'Usersettings',
  gridCode: whole(60),
  // Unlock level 1 is the one level that skips the settings list.
  back: ({ unlockLevel }) => (unlockLevel === 1 ? '/gossamset' : '/gossamsetlist'),
  groups: [
    datetime,
    language(speaksItalian),
    mute('EPSMute'),
    selfUse({ word: 171, reg: 172 }, { word: 172, reg: 173 }, feature(2)),
    feedInPriority,
    backupMode,
    { title: 'ChrgAndDischrgPeriod', rows: chargePeriods(timeHourFirst) },
    dryContact(132),
    { title: 'UserPassword', rows: [password({ reg: 115 })] },
  ],
}
