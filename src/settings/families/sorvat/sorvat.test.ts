/*
 * Checks what the Sorvat pages send for given device words: switches packed into bits, scaled
 * numbers and the clock. The helper loads the words first, then drafts the picks and saves a
 * single field.
 */
import { expect, test } from 'vitest'
import type { SettingsPage, Value } from '../../kit/page'
import { PageState, type SavingRow } from '../../kit/pageState'
import { sorvatAdvanced } from './advanced'
import { sorvatBasic } from './basic'

const block = (words: Readonly<Record<number, number>>) => Object.assign(Array<number>(200).fill(0), words)

/** What saving one field sends, after these were picked. */
function saving(page: SettingsPage, words: number[], field: string, picks: Readonly<Record<string, Value>>) {
  const state = new PageState(page, 'cloud', { inverterType: 18 })
  state.receive(words)
  for (const [name, value] of Object.entries(picks)) state.draft(name, value)
  const row = page.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)
  const save = state.save(row as SavingRow)
  if (!('write' in save)) throw new Error(JSON.stringify(save))
  return save.registers.map(({ reg, val }) => [reg, val])
}

// Bits 1 and 2 go up and bit 3 goes down in one write, while bits 5, 8 and 15 are expected back as
// they were read.
test('the switches of the grid support go out together; bits without a switch stay', () => {
  const words = block({ 26: 0b1000_0001_0010_1000 })
  const picks = { OV10EnableCode: 1, FreqROCOFCode: 1, POverfreqCode: 0 }
  expect(saving(sorvatAdvanced, words, 'OV10EnableCode', picks)).toEqual([[52, 0b1000_0001_0010_0110]])
})

// The low four bits of 0xfff5 are 0101, hence 5; the twelve ones above them are dropped. Raising
// bit 3 adds 8 and gives 13.
test('the switches of the limits leave the rest of their word 0', () => {
  const words = block({ 128: 0xfff5 })
  expect(saving(sorvatAdvanced, words, 'meterSoftModeCode', {})).toEqual([[97, 5]])
  expect(saving(sorvatAdvanced, words, 'generalHardModeCode', { generalHardModeCode: 1 })).toEqual([[97, 13]])
})

// Scales differ by field: tenths turn -45.0 into -450 with its sign kept, hundredths turn 0.1 into
// 10.
test.each<[field: string, value: Value, reg: number, val: number]>([
  ['QuQ4Value', '-45.0', 48, -450],
  ['VacOvp1stTimeValue', '0.1', 25, 10],
  ['SoftStartSlopeValue', '16.67', 81, 1667],
])('%s of %s reaches register %d as %d', (field, value, reg, val) => {
  expect(saving(sorvatAdvanced, block({}), field, { [field]: value })).toEqual([[reg, val]])
})

// Each word packs two parts, the first in the high byte: 24 * 256 + 5 is year 24, month 5. The 59
// in the low byte of word 13 is not sent.
test('the clock is read packed and written part by part', () => {
  const words = block({ 15: 24 * 256 + 5, 14: 10 * 256 + 7, 13: 45 * 256 + 59 })
  expect(saving(sorvatBasic, words, 'datetimes', {})).toEqual([
    [160, 24],
    [161, '05'],
    [162, '10'],
    [163, '07'],
    [164, '45'],
  ])
})
