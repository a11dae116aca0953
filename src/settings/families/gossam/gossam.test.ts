/*
 * Checks the exact register values that a typed setting turns into when it is saved, against
 * numbers worked out by hand.
 */
import { expect, test } from 'vitest'
import type { Value } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { gossamAdvanced } from './advanced'

// Reading and writing would still agree with each other if both had the wrong byte or scale.
test.each<[string, string, Value, number]>([
  ['a current in tenths', 'ChargeMaxCurrentValue', '25.5', 255],
  ['a charge period with the hour in the high byte', 'ChargeStartTime', '08:30', 8 * 256 + 30],
  ['a heating period with the hour in the low byte', 'HeatingStartTime1', '08:30', 30 * 256 + 8],
  ['an export limit in tens', 'ExportLimitValue', '12500', 1250],
])('the inverter takes %s', (_, field, value, expected) => {
  const state = new PageState(gossamAdvanced, 'cloud')
  // A complete block of zeros arrives first, so the draft is the only value that isn't zero.
  state.receive(Array(200).fill(0))
  // Rows without a field, such as dividers, are passed over.
  const row = gossamAdvanced.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)
  // Fails on a missing row and also narrows its type for `save`.
  if (row?.widget !== 'entry' && row?.widget !== 'time') throw new Error(`no ${field}`)
  state.draft(field, value)
  expect(state.save(row)).toMatchObject({ write: { registers: [{ val: expected }] } })
})
