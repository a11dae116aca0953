import { expect, test } from 'vitest'
import { type SiteRecord, siteFlow, valuesOf } from './siteFlow'

const home: SiteRecord = {
  counters: { feedinenergy: 812, consumeenergy: 405 },
  isCharge: false,
  ChargerPower: 0,
  evfeedin: 0,
}

test('sums the PV inputs of a sample and finds the load from what the meter sees', () => {
  const flow = siteFlow(
    valuesOf({ powerdc1: 1500, powerdc2: 1400, gridpower: 2400, batPower1: 500, feedinpower: 1600 }),
    home,
  )
  expect(flow).toMatchObject({ pv: 2900, load: 800, hasMeter: true })
})

test('takes the EV charger from the load', () => {
  const flow = siteFlow(valuesOf({ gridpower: 2000, feedinpower: 500 }), {
    ...home,
    isCharge: true,
    ChargerPower: 1000,
  })
  expect(flow).toMatchObject({ load: 500, charger: 1000 })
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
