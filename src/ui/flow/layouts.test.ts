import { expect, test } from 'vitest'
import {
  chargerLayout,
  chargingSiteLayout,
  type FlowPowers,
  inverterLayout,
  litArrows,
  localChargerLayout,
  siteLayout,
} from './layouts'

const layouts = {
  site: siteLayout,
  'charging site': chargingSiteLayout,
  inverter: inverterLayout,
  charger: chargerLayout,
  'local charger': localChargerLayout,
}

test.each<[string, keyof typeof layouts, FlowPowers, string]>([
  ['nothing flows', 'site', { hasMeter: true }, ''],
  [
    'a sunny day: charging, exporting',
    'site',
    { grid: 500, inverter: 2000, pv: 3000, battery: 700, load: 1500, hasMeter: true },
    'pv → inverter, inverter → battery, inverter → grid, inverter → load',
  ],
  ['charging while the inverter delivers nothing', 'site', { battery: 500, hasMeter: true }, ''],
  ['discharging while it delivers nothing', 'site', { battery: -500, hasMeter: true }, 'battery → inverter'],
  [
    'inverter and grid both feed the loads',
    'site',
    { grid: -200, inverter: 800, load: 1000, hasMeter: true },
    'inverter → load, grid → load',
  ],
  [
    'the same without a meter',
    'site',
    { grid: -200, inverter: 800, load: 1000 },
    'inverter → grid, inverter → load, grid → load',
  ],
  [
    'the inverter draws from the grid',
    'site',
    { grid: -900, inverter: -600, battery: 600, load: 300, hasMeter: true },
    'inverter → battery, grid → inverter, inverter → load, grid → load',
  ],
  [
    'the loads deliver',
    'site',
    { grid: 900, inverter: 600, load: -300, hasMeter: true },
    'inverter → grid, load → inverter, load → grid',
  ],
  [
    'a car charges from the grid',
    'charging site',
    { grid: -7300, load: 300, charger: 7000, hasMeter: true },
    'grid → load, load → charger',
  ],
  [
    'a car charges from the roof',
    'charging site',
    { grid: 100, inverter: 8000, pv: 8500, load: 900, charger: 7000, hasMeter: true },
    'pv → inverter, inverter → grid, inverter → load, inverter → charger, load → charger',
  ],
  [
    'a car delivers',
    'charging site',
    { grid: 900, inverter: -100, load: -1000, charger: -2000, hasMeter: true },
    'load → inverter, charger → inverter, load → grid, charger → load',
  ],
  ['no meter and no feed-in', 'inverter', { inverter: 800, load: 800 }, 'inverter → load'],
  ['the same seen by the cloud', 'site', { inverter: 800, load: 800 }, 'inverter → grid, inverter → load'],
  [
    'no meter, importing',
    'inverter',
    { grid: -200, inverter: 800, load: 1000 },
    'inverter → grid, inverter → load, grid → load',
  ],
  [
    'no meter, the loads deliver',
    'inverter',
    { grid: 900, inverter: 600, load: -300 },
    'inverter → grid, inverter → load, load → grid',
  ],
  [
    'the inverter draws',
    'inverter',
    { grid: -100, inverter: -600, battery: 600, load: -500, hasMeter: true },
    'inverter → battery, grid → inverter, load → inverter',
  ],
  [
    'importing',
    'charger',
    { inverter: 2000, grid: -6000, load: 8000, otherLoads: 1000, charger: 7000 },
    'inverter → load, grid → load, load → otherLoads, load → charger',
  ],
  [
    'all reversed',
    'charger',
    { inverter: -500, grid: 300, load: -800, otherLoads: -800, charger: -700 },
    'load → inverter, load → grid, otherLoads → load, charger → load',
  ],
  ['no load', 'charger', { inverter: 500, grid: 500, otherLoads: 100, charger: 100 }, ''],
  ['idle', 'local charger', { grid: -300 }, 'grid → load'],
  ['charging', 'local charger', { grid: -300, charger: 7000 }, 'grid → load, load → charger, grid → charger'],
  ['delivering', 'local charger', { grid: 300, charger: -7000 }, 'load → grid, charger → load, charger → grid'],
])('%s (%s)', (_, layout, powers, arrows) => {
  const lit = litArrows(layouts[layout], powers).map(([from, to]) => `${from} → ${to}`)
  expect(lit.join(', ')).toBe(arrows)
})
