import { expect, test } from 'vitest'
import { connectedData } from './dataViews'

const counts = (type?: number) => connectedData(type, {}).map(({ title, lines }) => `${title} ${lines.length}`)

test.each([
  ['a large inverter', 100, ['Solar 24', 'PowerGrid 1']],
  ['its smaller sister', 101, ['Solar 12', 'PowerGrid 1']],
  ['a hybrid with three inputs', 19, ['Solar 9', 'PowerGrid 3', 'EPS 3', 'Battery 4']],
  ['a three-phase hybrid', 5, ['Solar 6', 'PowerGrid 3', 'EPS 9', 'Battery 4']],
  ['a retrofit battery inverter', 9, ['Solar 6', 'PowerGrid 3', 'Battery 4']],
  ['an inverter that hasn’t said what it is', undefined, []],
])('lists the values of %s', (_, type, expected) => {
  expect(counts(type)).toEqual(expected)
})

test('phases go by their number', () => {
  const [, , eps] = connectedData(13, { EPSBVoltage: { value: 219.84 } })
  expect(eps?.lines[1]).toEqual(['EPSVoltage2', '219.8V'])
})
