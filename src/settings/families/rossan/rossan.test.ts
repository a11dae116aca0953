/*
 * Checks the two rossan pages through a fake device: testPage takes a page and the words the
 * device would read, and gives back a state and a save. Most expectations are literal registers
 * and values instead of a round trip. The visibility tests ask the pages' own when rules.
 */
import { expect, test } from 'vitest'
import { textOf, type Value } from '../../kit/page'
import type { SavingRow } from '../../kit/pageState'
import { testPage } from '../../kit/testPage'
import { rossanAdvanced } from './advanced'
import { rossanBasic } from './basic'

// Reading and writing would still agree with each other if both had the wrong scale, byte or sign.
test.each<[string, string, Value, number, number]>([
  ['a current in hundredths', 'ChargeMaxCurrentValue', '25.5', 36, 2550],
  ['a trip time in fiftieths of a second', 'TripTimeHF2Value', '0.16', 76, 8],
  ['a power factor beside its kind', 'P2Value', '95', 24, 95 * 256 + 2],
  ['a point of the curve with its sign', 'ygwgfzP1Value', '-20.5', 219, -2050],
  ['the time before reconnecting in minutes', 'ReConnectionTime', '05:00', 158, 300],
])('the inverter takes %s', (_, field, value, reg, val) => {
  // Word 13 holds 2, the kind that shares a register with the power factor: 95 * 256 + 2 = 24322.
  // The scales show in the others: 25.5 * 100 = 2550, 0.16 * 50 = 8, and 05:00 is 5 * 60 = 300.
  expect(testPage(rossanAdvanced, { 13: 2 }).save(field, value)).toEqual([{ reg, val }])
})

test.each<[number, string]>([
  [0, 'L/HVRT L/HFRT RR ReactiveMode Frequency-Watt Mode Volt-Watt Mode'],
  [1, 'L/HVRT L/HFRT RR PowerFactor Frequency-Watt Mode Volt-Watt Mode'],
  [3, 'L/HVRT L/HFRT'],
  [99, 'Frequency-Watt Mode'],
])('grid code %d has its groups', (gridCode, expected) => {
  const { state } = testPage(rossanAdvanced, { 4: gridCode })
  // Only groups 1 to 7 are compared. A group without a rule yields undefined and counts as shown;
  // only a plain false hides it.
  const shown = rossanAdvanced.groups.slice(1, 8).filter(({ when }) => when?.(state) !== false)
  expect(shown.map(({ title }) => textOf(title)).join(' ')).toBe(expected)
})

test('a saved function shows its settings, and leaves the switch of them all as it was', () => {
  const { state, save } = testPage(rossanAdvanced, { 4: 1, 164: 1 })
  const { rows } = rossanAdvanced.groups.find(({ title }) => title === 'PowerFactor')!
  const factor = rows.find(row => 'field' in row && row.field === 'P2Value')!
  expect(factor.when?.(state)).toBe(false)
  // 65 is 64 + 1: the function sets its own bit, and the 1 that was read from word 164 stays.
  expect(save('FuncPFCode', 1)).toEqual([{ reg: 153, val: 65 }])
  expect(factor.when?.(state)).toBe(true)
})

test('one start point brings the other, and both go out together', () => {
  const form = rossanAdvanced.groups.flatMap(({ rows }) => rows).find(row => row.widget === 'form')!
  const { state } = testPage(rossanAdvanced, { 4: 1, 161: 5990, 162: 6010 })
  state.draft('startPointV2', 59.96)
  // The typed 59.96 goes out as 5996, and its partner as 6004, as far above 60.00 as the other is
  // below.
  for (const [field, value] of Object.entries(form.fields[1]!.sets!(59.96))) state.draft(field, value)
  expect(state.save(form as SavingRow)).toMatchObject({
    write: {
      registers: [
        { reg: 149, val: 6004 },
        { reg: 148, val: 5996 },
      ],
    },
  })
})

test('grid charge goes out for both periods, and only while both are known', () => {
  // The second period's 2 is read and kept, and the first adds 1, hence 3.
  expect(testPage(rossanBasic, { 61: 2 }).save('GridChargeContorlValue1', 1)).toEqual([{ reg: 64, val: 3 }])
  const { state, save } = testPage(rossanBasic, { 61: 7 })
  expect(state.shown('GridChargeContorlValue2')).toBeUndefined()
  expect(save('GridChargeContorlValue1', 1)).toEqual({ notice: 'InvNoResponse' })
})
