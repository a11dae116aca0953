import dayjs from 'dayjs'
import { expect, test } from 'vitest'
import { fullTime, type Range, yieldPoint } from './ranges'

test.each<[Range, string, string]>([
  ['Day', '9', '2024-03-07 9:00'],
  ['Month', '10', '2024-03-10'],
  ['Year', '2', '2024-2'],
  ['AllYear', '2022', '2022'],
])('a point of the range %s labelled %s was at %s', (range, label, time) => {
  expect(fullTime(range, dayjs('2024-03-07'), label)).toBe(time)
})

test('an hour without a yield keeps its place, and one without sun is 0', () => {
  const hours = [0, null, 12.345].map(yieldtoday => yieldPoint({ time: '9', yieldtoday }).value)
  expect(hours).toEqual(['0.00', null, '12.35'])
})
