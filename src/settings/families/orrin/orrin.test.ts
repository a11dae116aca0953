import { expect, test } from 'vitest'
import type { Value } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { orrinAdvanced } from './advanced'

const rows = orrinAdvanced.groups.flatMap(group => group.rows)
const form = rows.find(row => row.widget === 'form')!

/** Mode 1 with 0.95, and a curve of 0.90, 1.00, 0.85 and 0.80. */
const block = Object.assign(Array<number>(127).fill(0), { 3: 0x5f01, 4: 0x645a, 92: 0x5055 })

test.each<[string, Record<string, Value>, unknown]>([
  ['as read', {}, [0x5f01, 0x645a, 0x5055]],
  ['another point of the curve', { factMode: 3, P5Value: '0.9' }, [0x5f03, 0x645a, 0x505a]],
  ['the value in force for a hidden one that is no factor', { factMode: 3, P2Value: '5' }, [0x5f03, 0x645a, 0x5055]],
  ['no point below 0.80', { factMode: 3, P5Value: '0.79' }, undefined],
])('the power-factor form sends %s', (_, drafts, expected) => {
  const state = new PageState(orrinAdvanced, 'cloud')
  state.receive(block)
  for (const [field, value] of Object.entries(drafts)) state.draft(field, value)
  const save = state.save(form)
  const sent = 'write' in save && 'registers' in save.write ? save.write.registers : undefined
  expect(sent).toEqual(expected && [8, 9, 91].map((reg, index) => ({ reg, val: (expected as number[])[index] })))
})

test('what a mode needs shows when the mode is saved, not when it is picked, and before a first read', () => {
  const state = new PageState(orrinAdvanced, 'cloud')
  const shown = () =>
    ['PowerRatio1Value', 'QuQ1Value', 'QuQ2', 'bQpower_setValue'].filter(field => {
      const row = rows.find(row => 'field' in row && row.field === field)!
      return row.when?.(state) !== false && row.visible?.(state) !== false
    })
  expect(shown()).toHaveLength(4)
  state.receive(block)
  expect(shown()).toEqual([])
  state.draft('factMode', 4)
  expect(shown()).toEqual([])
  const save = state.save(form)
  if ('brings' in save) state.confirm(save)
  expect(shown()).toEqual(['QuQ1Value', 'QuQ2'])
})
