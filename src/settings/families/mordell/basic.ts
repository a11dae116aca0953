import type { SettingsPage } from '../../kit/page'
import { contractCurrent, datetime, periods, systemSwitch, workMode } from '../splitPhase'

export const mordellBasic: SettingsPage = {
  title: 'BasicSetting',
  back: '/setting',
  groups: [
    datetime,
    systemSwitch,
    workMode,
    periods(
      { start: 'ChargeStartTime', end: 'ChargeEndTime' },
      { start: 'DischargeStartTime', end: 'DischargeEndTime' },
    ),
    contractCurrent,
  ],
}
