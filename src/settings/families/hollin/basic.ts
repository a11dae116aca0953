/*
 * Describes the user settings page of one inverter family, mostly from shared groups. The separate
 * on-grid minimum is offered on grid code 10 alone.
 */
import { grid, type SettingsPage } from '../../kit/page'
import { password, time } from '../../kit/rows'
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

/**
 * Load management starts at register 139 and reaches offset 12, so it extends to register 151.
 */
export const hollinBasic: SettingsPage = {
  title: 'Usersettings',
  gridCode: whole(60),
  back: ({ unlockLevel }) => (unlockLevel === 1 ? '/hollinset' : '/hollinsetlist'),
  groups: [
    datetime,
    language(),
    mute('OffGridMute'),
    selfUse({ word: 156, reg: 157 }, { word: 157, reg: 158 }, grid(10)),
    feedInPriority,
    backupMode,
    { title: 'ChrgAndDischrgPeriod', rows: chargePeriods(time) },
    loadManagement(139),
    { title: 'UserPassword', rows: [password({ reg: 79 })] },
  ],
}
