import { expect, test } from 'vitest'
import { numFilter } from '@/services/filters'
import { type SiteRecord, siteFlow, valuesOf } from './siteFlow'

const home: SiteRecord = {
  counters: { feedinenergy: 812, consumeenergy: 405 },
  isCharge: false,
  chargers: { ChargerPower: 0, evfeedin: 0 },
}

test('sums the PV inputs of a sample and finds the load from what the meter sees', () => {
  const flow = siteFlow(
    valuesOf({ powerdc1: 1500, powerdc2: 1400, gridpower: 2400, batPower1: 500, feedinpower: 1600 }),
    home,
  )
  expect(flow).toMatchObject({ pv: 2900, load: 800, hasMeter: true })
})

test.each([
  ['takes an EV charger from the load', true, { ChargerPower: 1000, evfeedin: 0 }, ['500.0W', '500.0W', '1000.0W']],
  ['knows neither load nor grid without the charger', true, undefined, ['-', '-', '-']],
  ['needs no word about chargers where there are none', false, undefined, ['1500.0W', '500.0W', '0.0W']],
])('%s', (_, isCharge, chargers, expected) => {
  const { load, grid, charger } = siteFlow(valuesOf({ gridpower: 2000, feedinpower: 500 }), {
    ...home,
    isCharge,
    chargers,
  })
  expect([load, grid, charger].map(power => numFilter(power, 1, 'W'))).toEqual(expected)
})

test.each([
  ['no sample at all', {}, {}, true],
  ['all three at 0', { gridpower: 900, feedinpower: 0 }, { feedinenergy: 0, consumeenergy: 0 }, false],
  ['a counter that once ran', { feedinpower: 0 }, { feedinenergy: 0, consumeenergy: 3 }, true],
])('knows whether there is a meter: %s', (_, sample, counters, hasMeter) => {
  expect(siteFlow(valuesOf(sample), { ...home, counters }).hasMeter).toBe(hasMeter)
})

test.each([
  [300, { pv: 1300, battery: 200, load: 1000 }],
  [-300, { pv: 1000, battery: 500, load: 1000 }],
])('counts a second meter at %d W as solar or as charging, not as load', (feedinPowerMeter2, expected) => {
  const sample = { powerdc1: 1000, batPower1: 200, gridpower: 1000, feedinPowerMeter2 }
  expect(siteFlow(valuesOf(sample), home)).toMatchObject(expected)
})
