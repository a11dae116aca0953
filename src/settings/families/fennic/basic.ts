import { all, grid, literal, type Row, type SettingsPage, saved } from '../../kit/page'
import { chargeTimePTView, divider, newPasswordPTView, selectvalue } from '../../kit/rows'
import { backupMode, chargePeriods, clock, feedInPriority, language, languages, mute, selfUse } from '../hybrids'
import { choices, percent, plain, under, watts } from '../shared'
import { behindFlags, feature, speaksItalian } from './image'

const chargesFromGrid = saved('ChargeFromGridCode', 1)

const peakShaving: readonly Row[] = [
  divider(literal('DischgPeriod1')),
  chargeTimePTView('DisChgStartTimeP1', { title: literal('DisChgStartTimeP1'), word: 200, reg: 201 }),
  chargeTimePTView('DisChgEndTimeP1', { title: literal('DisChgEndTimeP1'), word: 201, reg: 202 }),
  watts('PeakLimits1Value', literal('PeakLimits1'), 0, 60000, { word: 204, reg: 205 }),
  divider(literal('DischgPeriod2')),
  chargeTimePTView('DisChgStartTimeP2', { title: literal('DisChgStartTimeP2'), word: 202, reg: 203 }),
  chargeTimePTView('DisChgEndTimeP2', { title: literal('DisChgEndTimeP2'), word: 203, reg: 204 }),
  watts('PeakLimits2Value', literal('PeakLimits2'), 0, 60000, { word: 205, reg: 206 }),
  divider(literal('ChargeFromGrid')),
  selectvalue('ChargeFromGridCode', { title: literal('ChargeFromGrid'), word: 206, reg: 207 }),
  ...under(chargesFromGrid, [
    watts('ChargePowerLimitsValue', literal('ChargePowerLimits'), 0, 7500, { word: 207, reg: 208 }),
    percent('MAX_SOCValue', literal('MAX_SOC'), 10, 100, { word: 208, reg: 209 }),
  ]),
  divider(literal('Reserved_SOC')),
  percent('Reserved_SOCValue', literal('Reserved_SOC'), 10, 100, { word: 209, reg: 210 }),
]

const outputs = choices(literal('Load Management'), literal('Generator Control'))
const managements = choices('Disable', 'Manual', literal('Dristel'))

const loadManagement: readonly Row[] = [
  selectvalue('LoadMCode', { title: literal('Load Management'), word: 150, reg: 151, columns: managements }),
  selectvalue('ManualModeValue', {
    title: literal('ManualModeControl'),
    word: 138,
    reg: 139,
    columns: choices('Off', 'ON'),
    when: saved('LoadMCode', 1),
  }),
  ...under(saved('LoadMCode', 2), [
    watts('FeedinOnPowerValue', literal('Thresholds on Feedin power'), 0, 8000, { word: 139, reg: 140 }),
    watts('ConsumeOffPowerValue', literal('Thresholds off Consumption'), 0, 8000, { word: 141, reg: 142 }),
    percent('SwitchOffSocValue', literal('Thresholds off Battery Soc'), 0, 100, { word: 142, reg: 143 }),
    plain('MinimumPerOnSignalValue', literal('MinimumPerOnSignal'), 5, 100, { word: 143, reg: 144, unit: 'M' }),
    plain('MiaximumPerDayOnValue', literal('MaximumPerDay'), 5, 1200, { word: 144, reg: 145, unit: 'M' }),
    selectvalue('ScheduleCode', { title: literal('Schedule'), word: 145, reg: 146 }),
    ...under(saved('ScheduleCode', 1), [
      chargeTimePTView('WorkStartTime1', { title: literal('Work Start Time1'), word: 146, reg: 147 }),
      chargeTimePTView('WorkEndTime1', { title: literal('Work End Time1'), word: 147, reg: 148 }),
      chargeTimePTView('WorkStartTime2', { title: literal('Work Start Time2'), word: 148, reg: 149 }),
      chargeTimePTView('WorkEndTime2', { title: literal('Work End Time2'), word: 149, reg: 150 }),
    ]),
  ]),
]

export const fennicBasic: SettingsPage = {
  title: 'Usersettings',
  gridCodeWord: 60,
  back: ({ unlockLevel }) => (unlockLevel === 1 ? '/fennicset' : '/fennicsetlist'),
  groups: [
    clock,
    language(device => (speaksItalian(device) ? languages : languages.slice(0, -1))),
    mute('OffGridMute'),
    selfUse(all(grid(10), feature(0)), behindFlags(157), behindFlags(158)),
    feedInPriority,
    backupMode,
    { title: 'ChrgAndDischrgPeriod', rows: chargePeriods(chargeTimePTView) },
    { title: literal('Peak shaving mode'), when: feature(13), rows: peakShaving },
    {
      title: literal('Dry Contact'),
      rows: [
        selectvalue('DryContactCode', { title: literal('Dry Contact'), word: 137, reg: 138, columns: outputs }),
        ...under(saved('DryContactCode', 0), loadManagement),
      ],
    },
    { title: 'UserPassword', rows: [newPasswordPTView({ reg: 79 })] },
  ],
}
