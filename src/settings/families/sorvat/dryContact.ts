import { choices, type Group, is, literal, type Place } from '../../kit/page'
import { choice, plain, under, watts } from '../../kit/rows'

const minutes = (field: string, title: string, most: number, place: Place) =>
  plain(field, literal(title), 0, most, { ...place, unit: 'min' })
const hour = (field: string, title: string, place: Place) =>
  plain(field, literal(title), 0, 23, { ...place, unit: 'H' })

/** An output that starts a generator, or switches a load by hand or while there is power to spare. */
export const dryContact: Group = {
  title: 'Dry contact',
  rows: [
    choice('DryContactValue', {
      title: 'Dry contact',
      word: 152,
      reg: 144,
      columns: choices(literal('Generator'), 'LoadManagement'),
    }),
    ...under(is('DryContactValue', 1), [
      choice('LoadManagementModeValue', {
        title: literal('Load Management Mode Select'),
        word: 153,
        reg: 145,
        columns: choices('Disable', 'Manual', literal('Dristel')),
      }),
      choice('manualModeSelectValue', {
        title: literal('manual Mode Select'),
        word: 155,
        reg: 146,
        when: is('LoadManagementModeValue', 1),
      }),
      ...under(is('LoadManagementModeValue', 2), [
        watts('EeedinPowerValue', literal('Feedin Power'), 0, 6000, { word: 156, reg: 147 }),
        watts('ConsumptionPowerValue', literal('Consumption Power'), 0, 6000, { word: 157, reg: 148 }),
        minutes('PeronsignalValue', 'Per on-signal', 6000, { word: 158, reg: 149 }),
        minutes('FerdayValue', 'Per day', 6000, { word: 159, reg: 150 }),
        choice('DristelScheduleValue', { title: literal('Dristel Schedule'), word: 160, reg: 151 }),
        hour('ScheduleStartTime1hourValue', 'Schedule Start Time1_hour', { word: 161, reg: 152 }),
        minutes('ScheduleStartTime1minValue', 'Schedule Start Time1_min', 59, { word: 162, reg: 153 }),
        hour('ScheduleEndTime1hourValue', 'Schedule End Time1 hour', { word: 163, reg: 154 }),
        minutes('ScheduleEndTime1minValue', 'Schedule End Time1 min', 59, { word: 164, reg: 155 }),
        hour('ScheduleStartTime2hourValue', 'Schedule Start Time2 hour', { word: 165, reg: 156 }),
        minutes('ScheduleStartTime2minValue', 'Schedule Start Time2 min', 59, { word: 166, reg: 157 }),
        hour('ScheduleEndTime2Value', 'Schedule End Time2', { word: 167, reg: 158 }),
        minutes('ScheduleEndTime2minValue', 'Schedule End Time2', 59, { word: 168, reg: 159 }),
      ]),
    ]),
  ],
}
