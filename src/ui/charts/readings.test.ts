/*
 * Checks the text on both sides of the limit of 31 labels.
 */
import { expect, test } from 'vitest'
import { readOut } from './readings'

test('bars are read out one by one, a day’s curve by the hour', () => {
  expect(readOut({ labels: ['1', '2'], series: [{ name: 'Yield', values: ['3.10', null] }] })).toBe('Yield: 1 3.10')
  const labels = Array.from(
    { length: 40 },
    (_, index) => `0${Math.floor(index / 12)}:${String((index % 12) * 5).padStart(2, '0')}`,
  )
  // With 40 labels only full hours are told, and 00:00 drops out because its value is 0.
  expect(readOut({ labels, series: [{ name: 'PV', values: labels.map((_, index) => index) }] })).toBe(
    'PV: 01:00 12, 02:00 24, 03:00 36',
  )
})
