/*
 * Checks saves on the Sabrel and Mordell pages: scales, signs, and ranges and lists that depend on
 * what the device reports about its size and grid.
 */
import { expect, test } from 'vitest'
import { now, type SettingsPage, type Value } from '../kit/page'
import { testPage } from '../kit/testPage'
import { mordellAdvanced } from './mordell/advanced'
import { sabrelAdvanced } from './sabrel/advanced'

// Word 51 holds the size: the same 2 caps Sabrel at 6000 and Mordell at 3600. The trip time is
// counted in tens of milliseconds, so 125 goes out as 12; 0 is taken, but 5 is refused rather than
// turned into 0.
test.each<[string, SettingsPage, string, Value, unknown]>([
  ['Sabrel a frequency in hundredths', sabrelAdvanced, 'FacMinValue', 57.6, [{ reg: 7, val: 5760 }]],
  ['Sabrel a voltage in tenths', sabrelAdvanced, 'VacMaxValue', 112.5, [{ reg: 6, val: 1125 }]],
  ['Sabrel reactive power with its sign', sabrelAdvanced, 'bQpower_setValue', '-4000', [{ reg: 51, val: -4000 }]],
  ['Sabrel its large size', sabrelAdvanced, 'GreenModeMaxAcPowerValue', '6001', { problem: 'Range: 0 ~ 6000' }],
  ['Mordell its third size', mordellAdvanced, 'GreenModeMaxAcPowerValue', '3601', { problem: 'Range: 0 ~ 3600' }],
  ['Mordell tens of milliseconds', mordellAdvanced, 'TimeFacMaxAdjValue', '125', [{ reg: 12, val: 12 }]],
  ['Mordell no trip time at all', mordellAdvanced, 'TimeFacMaxAdjValue', '0', [{ reg: 12, val: 0 }]],
  ['Mordell not 0 for 5', mordellAdvanced, 'TimeFacMaxAdjValue', '5', { problem: 'Range: 10 ~ 300000' }],
])('takes from %s', (_, page, field, value, expected) => {
  expect(testPage(page, { 51: 2 }).save(field, value)).toMatchObject(expected as object)
})

// Word 53 picks the nominal frequency, and the list is 101, 102 and 103 percent of it: 60 Hz gives
// 60.6, 61.2 and 61.8.
test.each([
  ['50 Hz', 0, [50.5, 51, 51.5]],
  ['60 Hz', 1, [60.6, 61.2, 61.8]],
])('offers Sabrel the limits of a grid of %s', (_, nominal, expected) => {
  const { state } = testPage(sabrelAdvanced, { 53: nominal })
  const limits = sabrelAdvanced.groups
    .flatMap(({ rows }) => rows)
    .flatMap(row => (row.widget === 'choice' && row.field === 'FacMaxValue' ? now(row.columns, state) : []))
  expect(limits.map(({ code }) => code)).toEqual(expected)
})
