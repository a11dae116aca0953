import { expect, test } from 'vitest'
import { chargerFlow } from './chargerFlow'

test.each([
  ['charging at noon', [3000, 1000, 2000, 1500], ['1000.0W', '500.0W']],
  ['charging at night', [0, -2000, 2000, 1800], ['2000.0W', '200.0W']],
  ['of a charger that doesn’t tell its power', [3000, 1000, 2000], ['1000.0W', '-']],
])('%s', (_, [systemPower, feedInPower, loadPower, chargePower], [grid, otherLoads]) => {
  const { figures } = chargerFlow({ systemPower, feedInPower, loadPower, chargePower })
  expect([...figures.grid, ...figures.otherLoads]).toEqual([grid, otherLoads])
})
