import { expect, test } from 'vitest'
import { installersLines, moduleLines, valuesOf } from './battery'

test.each([
  [undefined, 0, []],
  [0, 0, []],
  [65_535, 0, []],
  [3, 2, ['SlaveVersion 1 2', 'SlaveVersion 2 4', 'SlaveSN 1 AB', 'SlaveSN 2 -']],
  [9, 5, [2, 4, 6, 8, '-'].map((version, pair) => `SlaveVersion ${pair + 1} ${version}`)],
])('%s further modules show in pairs', (batterySlaveNum, pairs, lines) => {
  const versions = { batterySlaveVer2: 2, batterySlaveVer4: '4', batterySlaveVer6: 6, batterySlaveVer8: 8 }
  const shown = moduleLines({ batterySlaveNum, slave1_2SN: 'AB', ...versions }).map(line => line.join(' '))
  expect(shown.slice(2, -1)).toEqual(expect.arrayContaining(lines))
  expect(shown).toHaveLength(3 + 2 * pairs)
})

test('an unknown kind of battery and a missing power stay unknown', () => {
  const row = { inverterSn: 'H1', wsn: 'W1', inverterType: 15, batteryType: 2, batteryCapacity: 0 }
  expect(installersLines(row).map(([, value]) => value)).toEqual(['0.0%', '-', '-'])
})

test('a missing temperature is drawn at 0 in either unit', () => {
  const points = [{ time: '12:00', temperature: 25 }, { time: '12:05' }]
  expect(valuesOf(points, 'temperature')).toEqual([25, 0])
  expect(valuesOf(points, 'temperature', true)).toEqual([77, 0])
})
