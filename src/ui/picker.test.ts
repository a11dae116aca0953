import dayjs from 'dayjs'
import { afterEach, expect, test, vi } from 'vitest'
import { dateColumns, pickDayOfYear, pickTime, timeColumns } from './picker'
import './PickerSheet.vue'

afterEach(() => document.body.replaceChildren())

test.each([
  ['in the first year', ['2024', '11'], ['2024-2026', '10-12', '01-30']],
  ['in the first month', ['2024', '10'], ['2024-2026', '10-12', '20-31']],
  ['between the ends', ['2025', '02'], ['2024-2026', '01-12', '01-28']],
  ['in the last month', ['2026', '03'], ['2024-2026', '01-03', '01-05']],
])('offers no date outside the range: %s', (_, picked, offered) => {
  const columns = dateColumns('day', dayjs('2024-10-20'), dayjs('2026-03-05'))(picked)
  expect(columns.map(column => `${column[0]?.value}-${column.at(-1)?.value}`)).toEqual(offered)
})

test.each([
  ['in the first hour', ['01'], ['01-05', '30-59']],
  ['in between', ['02'], ['01-05', '00-59']],
  ['in the last hour', ['05'], ['01-05', '00-00']],
])('offers no time outside the range: %s', (_, picked, offered) => {
  const columns = timeColumns(1, '01:30', '05:00')(picked)
  expect(columns.map(column => `${column[0]?.value}-${column.at(-1)?.value}`)).toEqual(offered)
})

test('shows a day of the year with the day first', async () => {
  const day = pickDayOfYear('12-31')
  await vi.waitFor(() => {
    const chosen = document.querySelectorAll('.van-picker-column__item--selected')
    expect([...chosen].map(({ textContent }) => textContent)).toEqual(['31', '12'])
  })
  document.querySelector<HTMLElement>('.van-picker__confirm')!.click()
  expect(await day).toBe('12-31')
})

test('a double tap opens one picker', async () => {
  const [first, second] = [pickTime('08:30'), pickTime('08:30')]
  expect(await second).toBeUndefined()
  await vi.waitFor(() => document.querySelector<HTMLElement>('.van-picker__confirm')!.click())
  expect(await first).toBe('08:30')
})
