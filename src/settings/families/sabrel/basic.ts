/*
 * Puts together the basic page from groups shared through splitPhase, adding only the mute choice,
 * read at word 33 and written to 22, and the headings of the periods.
 */
import type { SettingsPage } from '../../kit/page'
import { choiceGroup } from '../../kit/rows'
import { contractCurrent, datetime, periods, systemSwitch, workMode } from '../splitPhase'

export const sabrelBasic: SettingsPage = {
  title: 'BasicSetting',
  back: '/setting',
  groups: [
    datetime,
    choiceGroup('EPSMuteSet', 'EPSMuteValue', { word: 33, reg: 22 }),
    systemSwitch,
    workMode,
    periods(
      { heading: 'ChargePeriod', start: 'Start', end: 'End' },
      { heading: 'DischargePeriod', start: 'Start', end: 'End' },
    ),
    contractCurrent,
  ],
}
