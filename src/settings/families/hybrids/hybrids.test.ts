/*
 * Checks the advanced pages of four hybrid families against raw device words instead of against
 * their own reading code. The first table drafts a value on a page that has been read, saves the
 * row and compares the register and number that would be written. The second fills in a grid code
 * and a few words, then lists which fields of one group remain shown. Both get their page and
 * state from the same helper, in which word n of the reading belongs to register n + 1.
 */
import { expect, test } from 'vitest'
import type { Value } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { settingsPages } from '../../pages'

/** An installer's page after it has read a device whose other words are 0; unread without a grid code. */
async function advanced(family: string, gridCode?: number, words: Record<number, number> = {}) {
  const { page, road } = await settingsPages[`/bd${family}advanced`]!()
  const state = new PageState(page, road)
  // The extra words are merged last, over the zeros and the grid code in word 60. Without a grid
  // code nothing is received, so any words passed are ignored.
  if (gridCode !== undefined) state.receive(Object.assign(Array(217).fill(0), { 60: gridCode, ...words }))
  return { page, state }
}

// Reading and writing would still agree with each other if both had the wrong byte or scale.
test.each<[string, string, string, Value, number, number]>([
  ['gossam', 'a current in tenths', 'ChargeMaxCurrentValue', '25.5', 54, 255],
  ['gossam', 'a charge period with the hour in the high byte', 'ChargeStartTime', '08:30', 37, 8 * 256 + 30],
  ['gossam', 'a heating period with the hour in the low byte', 'HeatingStartTime1', '08:30', 177, 30 * 256 + 8],
  ['gossam', 'an export limit in tens', 'ExportLimitValue', '12500', 48, 1250],
  ['hollin', 'a charge period with the hour in the low byte', 'ChargeStartTime', '08:30', 37, 30 * 256 + 8],
  ['hollin', 'an export limit in watts', 'ExportLimitValue', '12500', 48, 12500],
  ['hollin', 'the scan of the first string beside that of the second', 'ShadowFixValue', 3, 106, 0x0203],
  ['jessop', 'a charge period with the hour in the high byte', 'ChargeStartTime', '08:30', 37, 8 * 256 + 30],
  ['jessop', 'the scan of the first string by itself', 'ScanModeValue', 3, 106, 3],
  ['jessop', 'a falling slope', 'kValue', -0.1, 76, -1],
])('a %s inverter takes %s', async (family, _, field, value, reg, val) => {
  // Word 105 starts as 0x0201 to show what a write does to the neighbouring byte: Hollin must keep
  // the high 2 and write 0x0203, while Jessop replaces the whole word with 3.
  const { page, state } = await advanced(family, 1, { 105: 0x0201 })
  const row = page.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)
  // Besides catching a misspelt field, this narrows the row to the widgets that can be drafted and
  // saved.
  if (row?.widget !== 'entry' && row?.widget !== 'time' && row?.widget !== 'choice') throw new Error(`no ${field}`)
  state.draft(field, value)
  expect(state.save(row)).toMatchObject({ write: { registers: [{ reg, val }] } })
})

/**
 * Their conditions only exclude codes, so they hold while the code is unknown, as they do for 99.
 */
const always = ['ReconnectionTimeValue', 'CheckingTimeValue']
const followsVoltage = [1, 2, 3, 4].map(point => `QuResponseV${point}Value`)

test.each<[string, string, string, number | undefined, Record<number, number>, string[]]>([
  ['fennic', 'before a first read', 'GridParameters', undefined, {}, ['VacMinValue', 'VacMaxValue', ...always]],
  ['fennic', 'for a code without limits', 'GridParameters', 0, {}, []],
  ['fennic', 'for a code with one time', 'GridParameters', 30, {}, ['ReconnectionTimeValue']],
  ['fennic', 'for a code that no list names', 'GridParameters', 99, {}, ['VacMinValue', 'VacMaxValue', ...always]],
  ['fennic', 'in a mode that its code lacks', 'PowerFactor', 35, { 61: 1 }, []],
  ['fennic', 'without a mode to pick', 'PowerFactor', 35, { 61: 4 }, ['SetQurangeV4Value']],
  ['fennic', 'with a curve', 'PowerFactor', 1, { 61: 3 }, ['factMode', 'tauValue']],
  ['jessop', 'for a code without reactive power', 'PowerFactor', 0, { 61: 3 }, []],
  [
    'jessop',
    'without a mode to pick',
    'PowerFactor',
    12,
    { 61: 4, 145: 1 },
    [
      'SetQurangeV1Value',
      'SetQurangeV4Value',
      ...followsVoltage,
      'kValue',
      'ReactiveDelayTimeValue',
      'QuDelayTimerValue',
      'QuLockEnCode',
    ],
  ],
  [
    'jessop',
    'for a code with one limit',
    'H/LVRTFunction',
    16,
    { 120: 1 },
    ['HLVRTFunctionValue', 'LVRTVacLowerValue'],
  ],
])('a %s inverter %s shows its fields of %s', async (family, _, group, gridCode, words, expected) => {
  const { page, state } = await advanced(family, gridCode, words)
  const { rows } = page.groups.find(({ title }) => title === group)!
  // A missing condition gives undefined, which counts as shown. The group's own condition is not
  // consulted, so an empty list means that each row was hidden by itself.
  const shown = rows.filter(row => row.when?.(state) !== false && row.visible?.(state) !== false)
  expect(shown.flatMap(row => ('field' in row ? row.field : []))).toEqual(expected)
})
