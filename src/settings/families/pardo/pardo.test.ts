import { expect, test } from 'vitest'
import type { Value } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { pardoAdvanced } from './advanced'

const form = pardoAdvanced.groups.flatMap(({ rows }) => rows).find(row => row.widget === 'form')!
const minus = (value: number) => 65536 - value

test.each<[held: number, direction: number, factor: number]>([
  [950, 1, 0.95],
  [minus(950), -1, 0.95],
  [0, -1, 0],
])('a register of %i holds direction %i and factor %d', (held, direction, factor) => {
  const state = new PageState(pardoAdvanced, 'cloud')
  state.receive(Object.assign(Array(103).fill(0), { 80: held }))
  expect([state.shown('factMode'), state.shown('P2Value')]).toEqual([direction, factor])
})

test.each<[string, Record<string, Value>, number | string]>([
  ['the factor in the direction read', { P2Value: '0.913' }, -913],
  ['the direction picked', { factMode: 1 }, 950],
  ['no factor below 0.8', { P2Value: '0.799' }, 'Range: 0.800-1.000'],
  ['no more than three decimals', { P2Value: '0.9125' }, 'Range: 0.800-1.000'],
])('the power-factor form sends %s', (_, drafts, expected) => {
  const state = new PageState(pardoAdvanced, 'cloud')
  state.receive(Object.assign(Array(103).fill(0), { 80: minus(950) }))
  for (const [field, value] of Object.entries(drafts)) state.draft(field, value)
  const save = state.save(form)
  const sent = 'write' in save && 'registers' in save.write && save.write.registers
  expect('problem' in save ? save.problem : sent).toEqual(
    typeof expected === 'string' ? expected : [{ reg: 73, val: expected }],
  )
})
