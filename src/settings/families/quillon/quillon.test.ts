/*
 * Checks what a Save of the function word sends, by running the form through a real PageState.
 */
import { expect, test } from 'vitest'
import type { Protocol, SettingsPage } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { functionWord } from './functionWord'

function saved(protocol: Protocol, held?: number, picked: Record<string, number> = {}) {
  const form = functionWord(protocol)
  const page: SettingsPage = {
    title: 'AdvancedSetting',
    protocol,
    back: '/setting',
    groups: [{ title: 'Grid', rows: [form] }],
  }
  const state = new PageState(page, 'cloud')
  // With 127 entries the last index is 126, the word that the form reads.
  if (held !== undefined) state.receive(Array(127).fill(held))
  for (const [field, code] of Object.entries(picked)) state.draft(field, code)
  const save = state.save(form)
  return 'write' in save ? save.write : save
}

// 40 is 8 + 32, so NetWork is on and the last function holds 40 >> 4 = 2. Picking LVRT adds 4 and
// clearing the last one drops 32, which leaves 12.
test('a Save of the functions keeps the bits that it can’t name', () => {
  expect(saved('register', 40)).toEqual({ registers: [{ reg: 125, val: 40 }] })
  expect(saved('register', 40, { LVRT: 1, 'Neutral to Earth': 0 })).toEqual({ registers: [{ reg: 125, val: 12 }] })
  expect(saved('older', 37)).toEqual({ item: 'newParaSetting', fields: { subOption: 'FunctionSelect', Value: 37 } })
})

test('no function is switched off while the others are unknown', () => {
  expect(saved('register', undefined, { LVRT: 1 })).toEqual({ notice: 'InvNoResponse' })
})
