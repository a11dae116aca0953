/*
 * Covers both signs, zero, a missing value and the excluded limits of ±100.
 */
import { expect, test } from 'vitest'
import { analogOutput } from './analogOutput'

test.each([
  [55, '5.5 V'],
  [-5, '-0.5 V'],
  [0, '0 V'],
  [100, '-'],
  [-100, '-'],
  [undefined, '-'],
])('%s tenths of a volt show as %s', (tenths, text) => expect(analogOutput(tenths)).toBe(text))
