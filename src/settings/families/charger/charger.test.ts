/*
 * Checks both charger pages, the charging restrictions and the PIN against the exact registers or
 * orders they send. Words are fed into a PageState by hand, so each test shows the layout of what
 * it reads or writes.
 */
import { expect, test } from 'vitest'
import type { Value } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { testPage } from '../../kit/testPage'
import { limitOf, periodRegisters, periodsOf } from '../../periods/periods'
import { privateCharger } from './private'
import { publicCharger } from './public'
import { chargingRestrictions } from './restrictions'

// Times put the hour in the high byte: 18:30 is 18 * 256 + 30 = 4638. PIN digits go low byte
// first, so 0x3231 is '12'.
test.each<[string, typeof privateCharger, string, Value, [reg: number, val: Value][]]>([
  [
    'a boost, which it switches on first',
    privateCharger,
    'TimedBoostStart',
    '18:30',
    [
      [11, 1],
      [12, 18 * 256 + 30],
    ],
  ],
  [
    'a PIN, two digits to a register',
    privateCharger,
    'RFIDPINValue',
    '123456',
    [
      [35, 0x3231],
      [36, 0x3433],
      [37, 0x3635],
    ],
  ],
  ['a time zone west of Greenwich', publicCharger, 'TimezoneHours', -3, [[20, -3]]],
])('the charger takes %s', (_, page, field, value, registers) => {
  const state = new PageState(page, 'dongle')
  state.receive(Array(70).fill(0))
  const row = page.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)
  // Narrows the row to the widgets that can be saved alone, and makes a misspelt field fail with
  // its name.
  if (row?.widget !== 'entry' && row?.widget !== 'time' && row?.widget !== 'choice') throw new Error(`no ${field}`)
  state.draft(field, value)
  expect(state.save(row)).toMatchObject({ write: { registers: registers.map(([reg, val]) => ({ reg, val })) } })
})

// The first fails by its scheme, the second for want of a dot in the host, the third because it
// ends in a colon.
test.each([
  ['wss://ocpp.example.com', false],
  ['ws://localhost', false],
  ['ws://ocpp.example.com:', false],
  ['ws://ocpp.example.com:9000/cp?site=1&lang=pt', true],
])('%s as the address of its manager: %s', (address, isTaken) => {
  const state = new PageState(publicCharger, 'dongle')
  const form = publicCharger.groups.flatMap(({ rows }) => rows).find(({ widget }) => widget === 'form')
  if (form?.widget !== 'form') throw new Error('no form')
  state.learn({ OCPPServer: address, OCPPChargerId: 'CP-1' })
  // The single word doesn't make the charger public, yet a good address is written: saving doesn't
  // ask whether the form is in sight.
  state.receive([0])
  expect('write' in state.save(form)).toBe(isTaken)
})

test('a restriction comes from its own words, and goes back in the form of each road', () => {
  const table = chargingRestrictions.periods
  const state = new PageState(chargingRestrictions, 'cloud')
  state.receive(Array(64).fill(0))
  // The 64 words stop short of the table's end, and the answer is undefined, not an empty list
  // that would read as no restrictions.
  expect(periodsOf(state, table)).toBeUndefined()

  // 258 is 1 * 256 + 2, so enabled 1 and type 2; 286 is 01:30 and 768 is 03:00.
  const slot = [258, 127, 286, 768, 7200]
  state.receive([...Array(40).fill(0), ...slot, ...Array(24).fill(0)])
  const periods = periodsOf(state, table)!
  expect(periods).toEqual([{ type: 2, enabled: 1, days: 127, start: '01:30', end: '03:00', power: 7200 }])

  // Thirty registers go out, 40 to 69, with zeros after the one period, so that no earlier period
  // stays behind.
  const registers = [...slot, ...Array(25).fill(0)].map((val, index) => ({ reg: 40 + index, val }))
  expect(periodRegisters(periods, table)).toEqual({ registers })
  // Here the minute comes before the hour: 30, 1 is 01:30 and 0, 3 is 03:00.
  expect(table.atDongle!(periods)).toEqual({
    order: 'offpeakPeriod',
    data: [{ period: 1, data: [2, 1, 127, 30, 1, 0, 3, 7200] }],
  })
})

test('a ban keeps no limit that its register couldn’t hold', () => {
  // Too large a limit becomes 0, and isn't cut down to the largest that fits.
  expect([7200, '7200', '99999999', '-5', ''].map(limitOf)).toEqual([7200, 7200, 0, 0, 0])
})

test('the field of a PIN that was never set is empty', () => {
  expect(testPage(privateCharger, { 29: 1 }).state.picked('RFIDPINValue')).toBe('')
})

test('a PIN that was changed doesn’t come back when its field has been out of sight', () => {
  const { state, save } = testPage(privateCharger, { 29: 1, 30: 0x3231, 31: 0x3433, 32: 0x3635 })
  expect(state.picked('RFIDPINValue')).toBe('123456')
  save('RFIDPINValue', '098765')
  state.dropDraft('RFIDPINValue')
  expect(state.picked('RFIDPINValue')).toBe('098765')
})
