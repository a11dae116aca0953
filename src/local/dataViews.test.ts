import { expect, test } from 'vitest'
import { dataGroups, type Reading } from './dataViews'
import { readingOf } from './localInverter'
import { quendleFirmware } from './quendleFirmware'

const lines = (type: number | string, reading: Reading = {}) =>
  Object.fromEntries(dataGroups(type, reading).flatMap(group => group.lines))

const counts = (type: number) => dataGroups(type, {}).map(({ title, lines }) => `${title} ${lines.length}`)

test.each([
  ['a single-phase hybrid', 15, ['Solar 6', 'PowerGrid 6', 'EPS 3', 'Battery 4', 'About 3']],
  ['a retrofit battery inverter', 9, ['PowerGrid 6', 'Battery 4', 'About 3']],
  ['two lines with one frequency', 13, ['Solar 9', 'PowerGrid 8', 'EPS 6', 'Battery 4', 'About 3']],
  ['a single input', 22, ['Solar 3', 'PowerGrid 6', 'About 3']],
  ['twelve trackers with their strings', 100, ['Solar 48', 'PowerGrid 7', 'About 3', 'undefined 1']],
  ['an unknown type', -1, []],
])('lists the values of %s', (_, type, expected) => {
  expect(counts(type)).toEqual(expected)
})

test('reads either protocol, as the dongle says up to type 7', () => {
  const read = (inverterType: number, transportType: number) => {
    const Information = [0, inverterType, 'REGISTERS', 'OLDER', 1.1, 'D2.3', 0.5, 'A7', 0, transportType]
    const Data = Array.from({ length: 93 }, (_, index) => index * 10)
    return lines(inverterType, readingOf({ Information, Data }))
  }
  expect(read(3, 0)).toMatchObject({ PV1Voltage: '20.0V', InverterSN: 'OLDER', DSPVersion: 'D2.3' })
  expect(read(3, 1)).toMatchObject({ PV1Voltage: '3.0V', InverterSN: 'REGISTERS', DSPVersion: '1.10' })
  expect(read(8, 0)).toMatchObject({ InverterSN: 'REGISTERS' })
  expect(read(18, 1)).toMatchObject({ DSPVersion: '110', ARMVersion: '050' })
  expect(read(24, 1), 'words that nobody knows').toMatchObject({ PV1Voltage: '-', InverterSN: '-' })
})

test('tells a Quendle’s part among parallel inverters, and which of the others are online', () => {
  const role = (ParallelStatus: number, ParallelOnlineStatus?: number) =>
    lines(19, {
      values: { ParallelStatus: { value: ParallelStatus }, ParallelOnlineStatus: { value: ParallelOnlineStatus } },
    })
  expect(role(1, 0b101)).toMatchObject({
    'Parallel Status': 'Master',
    'Slave 1': 'Online',
    'Slave 2': 'Offline',
    'Slave 3': 'Online',
  })
  expect(role(1)).toMatchObject({ 'Slave 1': '-' })
  expect(role(2)).toMatchObject({ 'Parallel Status': 'Slave 1' })
  expect(role(2)).not.toHaveProperty('Slave 1')
})

test('finds a Quendle’s versions and its hub’s serial in the settings block', () => {
  const block = Array.from({ length: 233 }, (_, word) => (word < 23 ? word * 10 : 0))
  block.splice(226, 2, 0x4142, 0x0043)
  expect(lines(19, { firmware: quendleFirmware(block) })).toMatchObject({
    'HUB SN': 'AB0C0000000000',
    'Version HUB': '1.60',
    Primary_DSP: '1.90',
    ARMVersion: '2.20',
  })
})
