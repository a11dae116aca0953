/*
 * Both a month and a year are chosen: report 2 takes the month, 3 the year, 1 and 4 neither.
 */
import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { periodOf } from './period'

test.each([
  [1, '2026', '05'],
  [2, '2024', '11'],
  [3, '2025', '05'],
  [4, '2026', '05'],
] as const)('report %i is asked for %s/%s', (reportType, year, month) => {
  const chosen = { month: '2024-11', year: 2025 }
  expect(periodOf(reportType, chosen, dayjs('2026-05-09'))).toEqual({ reportType, year, month })
})
