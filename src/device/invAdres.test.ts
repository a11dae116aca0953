import { describe, expect, test } from 'vitest'
import { evAdres } from './evAdres'
import { invAdres } from './invAdres'

const reply = (length: number, held: Partial<Record<number, number>> = {}) =>
  Array.from({ length }, (_, index) => held[index] ?? 0)

test.each([
  { kind: 'unsigned word', type: 3, held: { 7: 65535 }, field: 'PowerDc1', value: 65535 },
  { kind: 'signed word', type: 3, held: { 18: 65535 }, field: 'BAT_Power', value: -1 },
  { kind: 'unsigned pair', type: 3, held: { 11: 1000, 12: 40000 }, field: 'Yield_Total', value: 262144100 },
  { kind: 'signed pair', type: 3, held: { 48: 65286, 49: 65535 }, field: 'feedInPower', value: -250 },
  { kind: 'low byte', type: 19, held: { 10: 515 }, field: 'RunMode', value: 3 },
] as const)('decodes a $kind', ({ type, held, field, value }) => {
  expect(invAdres.getRealTimeData(type, reply(161, held))?.[field].value).toBeCloseTo(value)
})

describe('a value that was not sent', () => {
  test('has no number, while a quantity that the model lacks is 0', () => {
    const values = invAdres.getRealTimeData(10, reply(51))
    expect(values?.feedInPower.value).toBe(0)
    expect(values?.FeedInEnergy.value, 'half a pair').toBeUndefined()
    expect(values?.PowerDc3.value).toBeUndefined()
    expect(values?.PowerDc12.value).toBe(0)
  })

  test('leaves the charger its fields', () => {
    expect(evAdres.getRealTimeData(undefined).Extern_TotalPower).toEqual({ value: undefined })
  })
})

test('finds the layout by a stored type, and none for a type whose words are unknown', () => {
  expect(invAdres.getRealTimeData('15', reply(38, { 4: 2304 }))?.Vdc1?.value).toBeCloseTo(230.4)
  for (const type of [23, '24', 102, '', null]) expect(invAdres.getRealTimeData(type, reply(161))).toBeUndefined()
})
