/*
 * Builds the group for the dry contact as choices within choices. DryContactValue at 1 brings the
 * load management mode; that mode at 1 brings the manual switch, at 2 the thresholds, the running
 * times and the schedule. The rows of mode 2 carry both conditions, so a mode left at 2 shows
 * nothing while the contact is set to the generator.
 */
import { choices, type Group, is, literal, numbered, type Place, type Text } from '../../kit/page'
import { choice, plain, under, watts } from '../../kit/rows'

/**
 * The upper bound is passed in because the unit serves two uses: up to 6000 for a length of time,
 * and up to 59 for the minutes of a clock time.
 */
const minutes = (field: string, title: Text, most: number, place: Place) =>
  plain(field, title, 0, most, { ...place, unit: 'min' })
/**
 * A clock time takes two rows and two registers: a first start of 07:30 is 7 in register 152 and
 * 30 in 153. The latest that can be entered is 23:59.
 */
const hour = (field: string, title: Text, place: Place) => plain(field, title, 0, 23, { ...place, unit: 'h' })

/** An output that starts a generator, or switches a load by hand or while there is power to spare. */
export const dryContact: Group = {
  title: 'Dry contact',
  rows: [
    choice('DryContactValue', {
      title: 'Dry contact',
      word: 152,
      reg: 144,
      columns: choices('GeneratorControl', 'LoadManagement'),
    }),
    ...under(is('DryContactValue', 1), [
      choice('LoadManagementModeValue', {
        title: 'LoadManagement',
        word: 153,
        reg: 145,
        columns: choices('Disable', 'Manual', literal('Dristel')),
      }),
      choice('manualModeSelectValue', {
        title: 'ManualControl',
        word: 155,
        reg: 146,
        when: is('LoadManagementModeValue', 1),
      }),
      ...under(is('LoadManagementModeValue', 2), [
        watts('EeedinPowerValue', 'Thermlet.ThresholdOnFeedInPower', 0, 6000, { word: 156, reg: 147 }),
        watts('ConsumptionPowerValue', 'Thermlet.ThresholdOfConsumption', 0, 6000, { word: 157, reg: 148 }),
        minutes('PeronsignalValue', 'Thermlet.MinimumPerONSignal', 6000, { word: 158, reg: 149 }),
        minutes('FerdayValue', 'Thermlet.MaximumONPerDay', 6000, { word: 159, reg: 150 }),
        choice('DristelScheduleValue', { title: 'Thermlet.Schedule', word: 160, reg: 151 }),
        hour('ScheduleStartTime1hourValue', numbered('StartTime', ' 1'), { word: 161, reg: 152 }),
        minutes('ScheduleStartTime1minValue', numbered('StartTime', ' 1'), 59, { word: 162, reg: 153 }),
        hour('ScheduleEndTime1hourValue', numbered('EndTime', ' 1'), { word: 163, reg: 154 }),
        minutes('ScheduleEndTime1minValue', numbered('EndTime', ' 1'), 59, { word: 164, reg: 155 }),
        hour('ScheduleStartTime2hourValue', numbered('StartTime', ' 2'), { word: 165, reg: 156 }),
        minutes('ScheduleStartTime2minValue', numbered('StartTime', ' 2'), 59, { word: 166, reg: 157 }),
        hour('ScheduleEndTime2Value', numbered('EndTime', ' 2'), { word: 167, reg: 158 }),
        minutes('ScheduleEndTime2minValue', numbered('EndTime', ' 2'), 59, { word: 168, reg: 159 }),
      ]),
    ]),
  ],
}
