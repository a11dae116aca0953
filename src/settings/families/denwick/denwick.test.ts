/*
 * Checks that the advanced page re-evaluates its rules after each save, without a new read from
 * the device.
 */
import { expect, test } from 'vitest'
import type { Value } from '../../kit/page'
import { PageState, type SavingRow } from '../../kit/pageState'
import { denwickAdvanced } from './advanced'

const rows = denwickAdvanced.groups.flatMap(group => group.rows.map(row => ({ group, row })))

test('what shows follows the grid code and the meter as soon as they are saved', () => {
  const state = new PageState(denwickAdvanced, 'cloud')
  // Starts with grid code 24 in word 4 and ExportControl 2 in word 135; all other words are 0.
  state.receive(Object.assign(Array<number>(200).fill(0), { 4: 24, 135: 2 }))
  const watched = ['TimeVacMinFastAdj', 'puFunction', 'MeterControlValue', 'ExportLimit']
  const save = (field: string, value: Value) => {
    state.draft(field, value)
    const save = state.save(rows.find(({ row }) => 'field' in row && row.field === field)!.row as SavingRow)
    if ('write' in save) state.confirm(save)
  }
  // Only a rule that returns false hides a row; a missing rule gives undefined and counts as
  // shown.
  const shown = () =>
    rows
      .filter(({ group, row }) => [group.when, row.when, row.visible].every(rule => rule?.(state) !== false))
      .flatMap(({ row }) => ('field' in row ? [row.field] : []))
      .filter(field => watched.includes(field))

  expect(shown()).toEqual(['TimeVacMinFastAdj', 'ExportLimit'])
  save('safety', 46)
  expect(shown()).toEqual(['ExportLimit', 'puFunction'])
  save('ExportControl', 1)
  // MeterControlValue needs both earlier saves: code 46 and ExportControl 1.
  expect(shown()).toEqual(['ExportLimit', 'puFunction', 'MeterControlValue'])
  save('ExportControl', 0)
  expect(shown()).toEqual(['puFunction'])
})
