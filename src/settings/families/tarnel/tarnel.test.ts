/*
 * Saves the line impedance through both protocols and checks the scale and the shape of what is
 * sent.
 */
import { expect, test } from 'vitest'
import type { Protocol } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { tarnelAdvanced } from './advanced'

// Reading and writing would still agree with each other if both had the wrong scale.
test.each<[Protocol, string, object]>([
  ['register', '0.25', { registers: [{ reg: 126, val: 250 }] }],
  ['older', '250', { fields: { subOption: 'LineImpedanceValue', Value: '250' } }],
])('the line impedance goes out as the %s protocol counts it', (protocol, entry, write) => {
  // The row is looked up without asking its conditions. That matters because the words are all 0,
  // and grid code 0 is not among those that offer the line impedance.
  const page = tarnelAdvanced(protocol)
  const state = new PageState(page, 'cloud')
  state.receive(Array(160).fill(0))
  const row = page.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === 'LineImpedanceValue')
  if (row?.widget !== 'entry') throw new Error('no impedance')
  state.draft(row.field, entry)
  expect(state.save(row)).toMatchObject({ write })
})
