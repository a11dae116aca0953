import { expect, test } from 'vitest'
import { chargingSiteLayout, inverterLayout } from '@/ui/flow/layouts'
import { type SiteRecord, siteFlow, valuesOf } from './siteFlow'

const home: SiteRecord = {
  counters: { feedinenergy: 812, consumeenergy: 405 },
  isCharge: false,
  ChargerPower: 0,
  evfeedin: 0,
}

function litArrows({ flags }: ReturnType<typeof siteFlow>) {
  const { arrows } = flags.length === chargingSiteLayout.arrows.length ? chargingSiteLayout : inverterLayout
  return arrows.filter((_, index) => flags[index]).map(([from, to]) => `${from} → ${to}`)
}

test('sums the PV inputs of a sample and finds the load from what the meter sees', () => {
  const flow = siteFlow(
    valuesOf({ powerdc1: 1500, powerdc2: 1400, gridpower: 2400, batPower1: 500, feedinpower: 1600 }),
    home,
  )
  expect(flow).toMatchObject({ pv: 2900, loadPower: 800, isMeter: true })
  expect(litArrows(flow)).toEqual(['pv → inverter', 'inverter → battery', 'inverter → grid', 'inverter → load'])
})

test('takes the EV charger from the load, with the arrows between it and its neighbours', () => {
  const flow = siteFlow(valuesOf({ gridpower: 2000, feedinpower: 500 }), {
    ...home,
    isCharge: true,
    ChargerPower: 1000,
  })
  expect(flow.loadPower).toBe(500)
  expect(litArrows(flow)).toEqual(['inverter → grid', 'inverter → load', 'inverter → charger', 'load → charger'])
})

test.each([
  ['no sample at all', {}, {}, true],
  ['all three at 0', { gridpower: 900, feedinpower: 0 }, { feedinenergy: 0, consumeenergy: 0 }, false],
  ['a counter that once ran', { feedinpower: 0 }, { feedinenergy: 0, consumeenergy: 3 }, true],
])('knows whether there is a meter: %s', (_, sample, counters, isMeter) => {
  expect(siteFlow(valuesOf(sample), { ...home, counters }).isMeter).toBe(isMeter)
})

test.each([
  [300, { pv: 1300, batteryPower: 200, loadPower: 1000 }],
  [-300, { pv: 1000, batteryPower: 500, loadPower: 1000 }],
])('counts a second meter at %d W as solar or as charging, not as load', (feedinPowerMeter2, expected) => {
  const sample = { powerdc1: 1000, batPower1: 200, gridpower: 1000, feedinPowerMeter2 }
  expect(siteFlow(valuesOf(sample), home)).toMatchObject(expected)
})
