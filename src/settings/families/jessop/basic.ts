import type { SettingsPage } from '../../kit/page'
import { password, timeHourFirst } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  backupMode,
  chargePeriods,
  datetime,
  feedInPriority,
  language,
  loadManagement,
  mute,
  selfUse,
} from '../hybrids/common'

export const jessopBasic: SettingsPage = {
  title: 'Usersettings',
  gridCode: whole(60),
  back: ({ unlockLevel }) => (unlockLevel === 1 ? '/jessopset' : '/jessopsetlist'),
  groups: [
    datetime,
    language(),
    mute('EPSMute'),
    selfUse({ word: 171, reg: 172 }, { word: 172, reg: 173 }),
    feedInPriority,
    backupMode,
    { title: 'ChrgAndDischrgPeriod', rows: chargePeriods(timeHourFirst) },
    loadManagement(133),
    { title: 'UserPassword', rows: [password({ reg: 115 })] },
  ],
}
