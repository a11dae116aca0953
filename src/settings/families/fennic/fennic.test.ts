/*
 * Checks which fields of a group on the advanced page show for a given grid code and other words,
 * most of all for codes that the lists treat differently or don't name.
 */
import { expect, test } from 'vitest'
import { PageState } from '../../kit/pageState'
import { fennicAdvanced } from './advanced'

/**
 * Expected before a first read and for an unlisted code; code 0 shows neither and code 30 only the
 * first.
 */
const always = ['ReconnectionTimeValue', 'CheckingTimeValue']

/** The fields that a group shows, for a device whose other words are 0. */
function fields(group: string, gridCode: number | undefined, words: Record<number, number> = {}) {
  // Without a grid code nothing is received, as before a first read. The group's own rule isn't
  // checked, only those of its rows.
  const state = new PageState(fennicAdvanced, 'dongle')
  if (gridCode !== undefined) state.receive(Object.assign(Array(217).fill(0), { 60: gridCode, ...words }))
  const { rows } = fennicAdvanced.groups.find(({ title }) => title === group)!
  return rows
    .filter(row => row.when?.(state) !== false && row.visible?.(state) !== false)
    .flatMap(row => ('field' in row ? row.field : []))
}

test.each<[string, string, number | undefined, Record<number, number>, string[]]>([
  ['before a first read', 'GridParameters', undefined, {}, ['VacMinValue', 'VacMaxValue', ...always]],
  ['for a code without limits', 'GridParameters', 0, {}, []],
  ['for a code with one time', 'GridParameters', 30, {}, ['ReconnectionTimeValue']],
  ['for a code that no list names', 'GridParameters', 99, {}, ['VacMinValue', 'VacMaxValue', ...always]],
  ['in a mode that its code lacks', 'PowerFactor', 35, { 61: 1 }, []],
  ['without a mode to pick', 'PowerFactor', 35, { 61: 4 }, ['SetQurangeV4Value']],
  ['with a curve', 'PowerFactor', 1, { 61: 3 }, ['factMode', 'tauValue']],
])('%s %s shows its fields', (_, group, gridCode, words, expected) => {
  expect(fields(group, gridCode, words)).toEqual(expected)
})
