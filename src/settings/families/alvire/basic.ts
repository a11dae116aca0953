/*
 * Lays out the basic settings of the family: clock, language, work mode, self-test and a link to
 * RF control. Most rows come from olderMap for the register protocol. The work mode decides which
 * rows follow it.
 */
import { choices, grid, is, numbered, type Place, type Row, type SettingsPage } from '../../kit/page'
import { divider, link, percent, selfTest, under } from '../../kit/rows'
import { whole } from '../../kit/words'
import { backupTimes, chargeTimes, datetime, language, workMode } from '../olderMap'

/**
 * The period number goes into the field name, ChargeP1MaxCapacity or ChargeP2MaxCapacity, so the
 * two periods don't collide.
 */
const chargePeriod = (period: 1 | 2, capacity: Place): readonly Row[] => [
  divider(numbered('ChargePeriod', ` ${period}`)),
  ...chargeTimes('register', period),
  percent(`ChargeP${period}MaxCapacity`, `ChargeP${period}MaxCapacity`, 10, 100, capacity),
]

/**
 * Work mode 1 shows both charge periods, 2 the backup times.
 */
export const alvireBasic: SettingsPage = {
  title: 'BasicSetting',
  gridCode: whole(4),
  back: '/setting',
  groups: [
    datetime('register'),
    language('register', choices('English', 'German', 'Chinese')),
    {
      title: 'WorkMode',
      rows: [
        workMode('register'),
        ...under(is('SolarChargerUseMode', 1), [
          ...chargePeriod(1, { word: 163, reg: 150 }),
          ...chargePeriod(2, { word: 164, reg: 151 }),
        ]),
        ...under(is('SolarChargerUseMode', 2), backupTimes),
      ],
    },
    selfTest(grid(9)),
    { title: 'RFControl', open: true, rows: [link('RFControl', '/rfcontrol')] },
  ],
}
