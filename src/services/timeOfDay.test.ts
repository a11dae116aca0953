/*
 * Checks both byte orders, where 08:30 is 2078 or 7688, and that an unknown hour gives an empty
 * text.
 */
import { expect, test } from 'vitest'
import { formatTime, hourFirst, minuteFirst } from './timeOfDay'

test('a time of day stands in one word, the hour in either byte', () => {
  expect([hourFirst.write('08:30'), minuteFirst.write('08:30')]).toEqual([8 * 256 + 30, 30 * 256 + 8])
  expect([hourFirst.read(8 * 256 + 5), minuteFirst.read(5 * 256 + 8)]).toEqual(['08:05', '08:05'])
  expect(formatTime(undefined, 5)).toBe('')
})
