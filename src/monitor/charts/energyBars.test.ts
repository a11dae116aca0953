import { expect, test } from 'vitest'
import { inverterBars, siteBars } from './energyBars'

const point = (yieldtoday?: number | null, feedinenergy?: number | null) => ({
  time: '12',
  yieldtoday,
  feedinenergy,
  consumeenergy: 1.5,
  epsEnergy: null,
})
const drawn = ({ series }: ReturnType<typeof siteBars>) => series.map(({ name, values }) => `${name} ${values}`)

test.each([
  ['what was made parts into what was used and what was fed in', point(12.345, 4), '8.35', '4.00'],
  ['no more than was made counts as fed in', point(3, 5), '0.00', '3.00'],
  ['without a feed-in counter all was used', point(3), '3.00', '0.00'],
  ['a day to come has nothing', point(null, null), '0.00', '0.00'],
])('%s', (_, day, selfUse, feedIn) => {
  expect(drawn(siteBars([day], 'Yield'))).toEqual([`SelfUse ${selfUse}`, `FeedInEnergy ${feedIn}`])
  expect(drawn(siteBars([day], 'loadGenerator'))).toEqual([`SelfUse ${selfUse}`, 'ConsumeEnergy 1.50'])
})

test('an inverter without an off-grid output has one kind of bar', () => {
  const points = [{ time: '2026', yieldtoday: 4120, epsEnergy: 3 }]
  expect(drawn(inverterBars(points, { withEps: false }))).toEqual(['Yield 4120.00'])
  expect(drawn(inverterBars(points, { withEps: true }))).toEqual(['Yield 4120.00', 'EPSEnergy 3.00'])
})
