/*
 * Describes how a period of the heat pump is unpacked from five consecutive words and packed
 * again.
 */
import { hourFirst } from '@/services/timeOfDay'
import type { PeriodsPage } from '../../periods/periods'

/** When the heat pump may run. */
export const thermletSchedule: PeriodsPage = {
  title: 'Thermlet.Schedule',
  back: '/adaptermain',
  groups: [],
  periods: {
    first: { word: 37, reg: 38 },
    // Times hold the hour in the high byte, so 7 * 256 + 30 reads as 07:30.
    read: ([enabled = 0, months, days = 0, start = 0, end = 0]) => ({
      enabled,
      months,
      days,
      start: hourFirst.read(start),
      end: hourFirst.read(end),
    }),
    // Must list the values in the order in which read takes them.
    write: ({ enabled, months = 0, days, start, end }) => [
      enabled,
      months,
      days,
      hourFirst.write(start),
      hourFirst.write(end),
    ],
    blank: { enabled: 1, months: 1, days: 1 },
    labels: { enabled: 'Thermlet.Activation', days: 'Thermlet.Repeated_week' },
  },
}
