/*
 * Checks the advanced page through a real PageState, from the words a device holds to the write
 * that a save produces.
 */
import { expect, test } from 'vitest'
import type { Protocol, Value } from '../../kit/page'
import { PageState, type SavingRow } from '../../kit/pageState'
import { carrowAdvanced } from './advanced'

function page(protocol: Protocol, words: Record<number, number>) {
  const advanced = carrowAdvanced(protocol)
  const state = new PageState(advanced, 'cloud')
  // Starts from 200 zeros, enough for the highest word the page reads, 197, and lays the given
  // words over them by index.
  state.receive(Object.assign(Array(200).fill(0), words))
  // Returns the bare write when there is one, confirmed first, and otherwise the whole result with
  // its problem.
  const save = (field: string, value?: Value) => {
    if (value !== undefined) state.draft(field, value)
    const row = advanced.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)
    const saved = state.save(row as SavingRow)
    if ('write' in saved) state.confirm(saved)
    return 'write' in saved ? saved.write : saved
  }
  return { state, save }
}

test('the export limit counts tens of watts', () => {
  const registers = page('register', { 63: 99 })
  expect(registers.state.shown('ExportLimit')).toBe(990)
  // 995 W is 99.5 tens, and the register takes 99: the half is dropped, not rounded up.
  expect(registers.save('ExportLimit', '995')).toEqual({ registers: [{ reg: 66, val: 99 }] })
  const older = page('older', { 63: 123 })
  expect(older.state.shown('ExportLimit')).toBe(1230)
  expect(older.save('ExportLimit', '1234')).toEqual({ item: 'ExportLimit', fields: { ExportLimitValue: 123.4 } })
})

test.each<[Protocol, number]>([
  ['register', 65535],
  ['older', -1],
  ['older', -0.1],
])('a slope reads back as it was written, by %s as %d', (protocol, held) => {
  expect(page(protocol, { 166: held }).state.shown('Qu_K')).toBe(-1)
})

test('power returns at no higher frequency than it fell', () => {
  const { state, save } = page('register', { 99: 5050 })
  // Word 99 holds hundredths, so 5050 sets the upper limit to 50.5.
  expect(save('OFPL_RemovePoint', '50.51')).toMatchObject({ problem: 'Range: 50.00 ~ 50.5' })
  expect(save('OFPL_RemovePoint', '50.5')).toEqual({ registers: [{ reg: 172, val: 5050 }] })
  state.refresh()
  // After the refresh no words have come in, so the value that was accepted a moment ago is turned
  // down.
  expect(save('OFPL_RemovePoint', '50.5')).toMatchObject({ problem: 'InvNoResponse' })
})
