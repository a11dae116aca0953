import { expect, test } from 'vitest'
import { loadDetails, noMeterAnswers } from './details'

test('the other generator shows only where a second meter watches it', () => {
  const info = { todayConsumpiton: 15.62, thisMonthConsumption: null, load: 640, power: 0 }
  const consumption = [
    ['TodayConsumption', '15.6kWh'],
    ['ThisMonthConsumption', '-kWh'],
  ]
  expect(loadDetails({ ...info, meter2ComState: 0 })).toEqual(consumption)
  expect(loadDetails({ ...info, meter2ComState: 1 })).toEqual([
    ...consumption,
    ['LoadPower', '640.0W'],
    ['OtherGeneratorPower', '0.0W'],
    ['OtherGeneratorGeneration', '-kWh'],
    ['OtherDeviceConsumption', '-kWh'],
  ])
})

test.each([
  [0, 0, true],
  ['0', 0, true],
  [1, 0, false],
  [0, undefined, false],
])('meters in the states %s and %s: none answers is %s', (meter1ComState, meter2ComState, isLost) => {
  expect(noMeterAnswers({ meter1ComState, meter2ComState })).toBe(isLost)
})
