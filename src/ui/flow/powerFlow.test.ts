import { expect, test } from 'vitest'
import { bdEVchar, EVchar, MyFlowChar, siteEVchar, siteFlowChar } from './powerFlow'

/** The positions, counted from 1, of the arrows shown. */
const shown = (flags: boolean[]) => flags.flatMap((flag, index) => (flag ? [index + 1] : []))

test('nothing flows, nothing shows', () => {
  for (const hasMeter of [true, false]) {
    expect(siteFlowChar(0, 0, 0, 0, 0, hasMeter)).toEqual(Array(9).fill(false))
    expect(siteEVchar(0, 0, 0, 0, 0, hasMeter, 0)).toEqual(Array(13).fill(false))
    expect(MyFlowChar(0, 0, 0, 0, 0, hasMeter)).toEqual(Array(9).fill(false))
  }
  expect(EVchar(0, 0, 0, 0, 0)).toEqual(Array(8).fill(false))
  expect(bdEVchar(0, 0)).toEqual(Array(6).fill(false))
})

test.each([
  ['a sunny day: charging, exporting', siteFlowChar(500, 2000, 3000, 700, 1500, true), [1, 3, 4, 6]],
  ['charging while the inverter delivers nothing', siteFlowChar(0, 0, 0, 500, 0, true), []],
  ['discharging while the inverter delivers nothing', siteFlowChar(0, 0, 0, -500, 0, true), [2]],
  ['inverter and grid both feed the loads', siteFlowChar(-200, 800, 0, 0, 1000, true), [6, 8]],
  ['the same without a meter', siteFlowChar(-200, 800, 0, 0, 1000, false), [4, 6, 8]],
  ['the inverter draws from the grid', siteFlowChar(-900, -600, 0, 600, 300, true), [3, 5, 6, 8]],
  ['the loads deliver', siteFlowChar(900, 600, 0, 0, -300, true), [4, 7, 9]],
  ['a car charges from the grid', siteEVchar(-7300, 0, 0, 0, 300, true, 7000), [10, 13]],
  ['a car charges from the roof', siteEVchar(100, 8000, 8500, 0, 900, true, 7000), [1, 4, 6, 8, 13]],
  ['a car delivers', siteEVchar(900, -100, 0, 0, -1000, true, -2000), [7, 9, 11, 12]],
  ['at the device, no meter and no feed-in', MyFlowChar(0, 800, 0, 0, 800, false), [6]],
  ['the same seen by the cloud', siteFlowChar(0, 800, 0, 0, 800, false), [4, 6]],
  ['at the device, no meter, importing', MyFlowChar(-200, 800, 0, 0, 1000, false), [4, 6, 8]],
  ['at the device, no meter, loads deliver', MyFlowChar(900, 600, 0, 0, -300, false), [4, 6, 9]],
  ['at the device, the inverter draws', MyFlowChar(-100, -600, 0, 600, -500, true), [3, 5, 7]],
  ['charger view, importing', EVchar(2000, -6000, 8000, 1000, 7000), [1, 3, 5, 7]],
  ['charger view, reversed', EVchar(-500, 300, -800, -800, -700), [2, 4, 6, 8]],
  ['charger view, no load', EVchar(500, 500, 0, 100, 100), []],
  ['charger at home, idle', bdEVchar(-300, 0), [1]],
  ['charger at home, charging', bdEVchar(-300, 7000), [1, 3, 5]],
  ['charger at home, delivering', bdEVchar(300, -7000), [2, 4, 6]],
])('%s', (_, flags, arrows) => {
  expect(shown(flags)).toEqual(arrows)
})
