import { expect, test } from 'vitest'
import { reportOf, resultsIn } from './protectionTests'

/** Each number is its own place in the list, so that none passes for another. */
const dataAt = (step: number, length = 91) => [step, ...Array.from({ length: length - 1 }, (_, index) => index + 1)]

const columns = (step: number, inverterType: number, phase: number) =>
  Object.fromEntries(
    reportOf(resultsIn(dataAt(step)), inverterType)[phase]!.tables.flatMap(table =>
      table.columns.map((name, column) => [name, table.rows.map(({ cells }) => cells[column]).join(' ')]),
    ),
  )

test('puts every number of the last step into its place', () => {
  expect(columns(9, 14, 0)).toEqual({
    '59.S1': '80V 82V 83V 81s 84s OK',
    '59.S2': '3V 5V 6V 4ms 7ms OK',
    '27.S1': '14V 16V 17V 15ms 18ms OK',
    '27.S2': '25V 27V 28V 26ms 29ms OK',
    '81>.S1': '36Hz 38Hz 39Hz 37ms 40ms OK',
    '81<.S1': '47Hz 49Hz 50Hz 48ms 51ms OK',
    '81>.S2': '58Hz 60Hz 61Hz 59ms 62ms OK',
    '81<.S2': '69Hz 71Hz 72Hz 70ms 73ms OK',
  })
  expect(columns(9, 14, 1)['27.S1']).toBe('14V 19V 20V 15ms 21ms OK')
  expect(columns(9, 14, 2)['27.S1']).toBe('14V 22V 23V 15ms 24ms OK')
  expect(columns(9, 15, 1)['27.S1']).toBe('- - - - - -')
})

test.each([
  [0, []],
  [1, []],
  [2, ['59.S2']],
  [5, ['59.S2', '27.S1', '27.S2', '81>.S1']],
  [10, []],
])('at step %i only the tests that are over have results', (step, done) => {
  expect(Object.keys(resultsIn(dataAt(step)))).toEqual(done)
})

test('a test whose numbers are cut off has no result', () => {
  expect(Object.keys(resultsIn(dataAt(9, 24)))).toEqual(['59.S2'])
})
