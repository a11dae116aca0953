/*
 * Saves a choice of lines and reads it back through the stored flags.
 */
import { expect, test } from 'vitest'
import { persistent } from '@/services/stored'
import { hiddenLines, rememberLines } from './rememberedLines'

test('a site’s power opens with the lines last chosen, on first use with two', () => {
  const names = ['PV', 'AC', 'load', 'grid', 'EPS', 'battery', 'capacity']
  expect(hiddenLines(names)).toEqual(['load', 'grid', 'EPS', 'battery', 'capacity'])
  // PV is passed as hidden, but the first two names have no flag, so it isn't remembered.
  rememberLines(names, ['PV', 'load', 'EPS', 'battery', 'capacity'])
  expect(hiddenLines([...names, 'charger'])).toEqual(['load', 'EPS', 'battery', 'capacity', 'charger'])
  expect([persistent.get('GridPowerFlag'), persistent.get('ChargeFlag')]).toEqual(['1', '0'])
})
