/*
 * Pins the texts that screens show for numbers, units, prices and long strings, down to rounding
 * and cut-off points.
 */
import { expect, test } from 'vitest'
import { ifNull, moneyFilter, numFilter, stringLength, units } from './filters'

test('an empty value shows as a dash, 0 as itself', () => {
  for (const empty of [undefined, null, '']) {
    expect([numFilter(empty, 1, 'W'), units(empty, 'W', 1), ifNull(empty, 'ms'), moneyFilter(empty)]).toEqual(
      Array(4).fill('-'),
    )
  }
  expect([numFilter(0, 1, 'W'), units('0', 'W', 2), ifNull(0, 'ms'), moneyFilter(0)]).toEqual([
    '0.0W',
    '0.00W',
    '0ms',
    '0.00',
  ])
})

// 1.005 is stored slightly below its written value and so rounds down; -0.04 keeps its sign though
// no digit is left.
test.each([
  [1.005, 2, '1.00'],
  [12.345, 2, '12.35'],
  ['12.5', 0, '13'],
  [-0.04, 1, '-0.0'],
  ['offline', 1, '-'],
])('%s with %i decimals is %s', (value, decimals, text) => {
  expect(numFilter(value, decimals)).toBe(text)
})

// The unit is chosen before rounding: 999.996 is below 1000 and stays in W, though two decimals
// print it as 1000.00. MW has no larger unit.
test.each([
  [999, 'W', 2, '999.00W'],
  [1000, 'W', 2, '1.00kW'],
  [-1500, 'W', 2, '-1.50kW'],
  [999.996, 'W', 2, '1000.00W'],
  ['1500', 'kW', 1, '1.5MW'],
  [1500, 'MW', 1, '1500.0MW'],
  [4800, 'kWh', 1, '4.8MWh'],
  [12, 'Wh', 1, '12'],
  ['offline', 'W', 1, '-'],
])('%s in %s with %i decimals is %s', (value, unit, decimals, text) => {
  expect(units(value, unit, decimals)).toBe(text)
})

test('long texts are cut, ten characters at most unless told otherwise', () => {
  expect([
    stringLength('0123456789'),
    stringLength('0123456789a'),
    stringLength('abcdef', 3),
    stringLength(null),
  ]).toEqual(['0123456789', '0123456789...', 'abc...', ''])
})
