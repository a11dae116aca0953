import { beforeEach, expect, test, vi } from 'vitest'
import { API, type InverterUpgradeRow } from '@/services/api'
import { perLaunch } from '@/services/stored'
import { inverterUpgrade } from './inverterUpgrade'

const inverter = (fields: Partial<InverterUpgradeRow> = {}) =>
  inverterUpgrade({ wifiSN: 'SW1', inverterType: 4, inverterVersion: '1.05', ...fields } as InverterUpgradeRow)

const answers = (equipment: string, version: string) => [
  { text: 'equipment', value: equipment },
  { text: version, value: 1 },
]

beforeEach(() => sessionStorage.clear())

test.each([
  [{ inverterVersion: '2.10' }, '3', '3.01', 'wifi.arrUploadMsg'],
  [{ inverterVersion: '1.05' }, '3', '2.00', 'wifi.arrUploadMsg'],
  [{ inverterVersion: '3.00' }, '3', 'V3.1', 'wifi.arrUploadMsg'],
  [{ inverterVersion: '1.05' }, '3', '3.00', undefined],
  [{ inverterVersion: '2.10' }, '3', '2.20', undefined],
  [{ inverterVersion: 'V2.10' }, '3', '3.01', undefined],
  [{ inverterVersion: '1.05' }, '1', '2.00', undefined],
  [{ inverterType: 15 }, '3', '2.00', undefined],
  [{ blockFlag: 1 }, '2', '2.00', 'upgrade.flagSW1'],
  [{ blockFlag: 1 }, '1', '2.00', undefined],
])('%o with class %s and version %s is refused with %s', (fields, equipment, version, refusal) => {
  expect(inverter(fields).refusal!(answers(equipment, version))).toBe(refusal)
})

test('batteries ask for manufacturer and module, and only from those who may upgrade them', () => {
  const dictionaries = {
    BATTERY_BRAND: [{ code: 'Ipê', value: '1' }],
    BATTERY_VERSION_1: [{ code: 'Ipê 5', value: '11' }],
  }
  const battery = [
    { text: 'Battery', value: '4' },
    { text: 'Ipê', value: '1' },
  ]
  const asked = () => inverter().questions(dictionaries, battery).slice(1)
  expect(asked().map(({ options, disabled }) => [options[0]!.text, disabled])).toEqual([
    ['Ipê', true],
    ['Ipê 5', true],
  ])
  perLaunch.set('userTypeRole', 'test')
  expect(asked().map(({ disabled }) => disabled)).toEqual([false, false])
})

test('a family asks for its firmware under one type, and of versions with one name the last counts', async () => {
  const ask = vi.spyOn(API, 'getUpVersion').mockResolvedValue([
    { longVersion: '3.01', taskId: 1 },
    { longVersion: '3.01', taskId: 2 },
  ])
  const versions = await inverter({ inverterType: 12 }).versions([{ text: 'DSP', value: '3' }], {})
  expect(ask.mock.lastCall?.[1]).toMatchObject({ wifiSN: 'SW1', type: '3', inverterType: 10, brand: '', scope: '' })
  expect(versions).toEqual([{ text: '3.01', value: 2 }])
})
