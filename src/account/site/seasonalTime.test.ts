/*
 * Checks the texts made from a choice of clock changes, starting from a fixed moment so that the
 * defaults are known.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { newSeasonalChoice, seasonalTime } from './seasonalTime'

test('says when the clocks change, by week or by date, and keeps what the other way holds', () => {
  const choice = newSeasonalChoice(dayjs('2026-05-04 08:30'))
  expect(seasonalTime(choice)).toEqual(['1;+1;1;08:30', '1;+1;1;08:30'])

  choice.start.ByWeek = { month: 3, order: 1, week: 2, weekday: 7, time: '02:00' }
  choice.end.ByWeek = { month: 10, order: 2, week: 1, weekday: 7, time: '03:00' }
  expect(seasonalTime(choice)).toEqual(['3;+2;7;02:00', '10;-1;7;03:00'])

  choice.start.ByDate = { day: '01-05', time: '07:05' }
  // The end was never set by date, so it still shows the starting moment.
  expect(seasonalTime({ ...choice, kind: 'ByDate' })).toEqual(['01-05 07:05', '05-04 08:30'])
  // Switching back loses nothing, because each change holds both forms and `kind` only selects
  // one.
  expect(seasonalTime(choice)).toEqual(['3;+2;7;02:00', '10;-1;7;03:00'])
})
