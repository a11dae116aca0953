import { expect, test } from 'vitest'
import { invAdres } from '@/device/invAdres'
import { flowFigures, inverterFlow } from './inverterFlow'

const words = (held: Record<number, number>) => Array.from({ length: 170 }, (_, index) => held[index] ?? 0)
const registers = (type: number, held: Record<number, number>) =>
  inverterFlow(type, invAdres.getRealTimeData(type, words(held)))
const older = (type: number, data: (number | null)[]) => inverterFlow(type, invAdres.getOlderData(data))

/** A Fennic exports 800 W of 3000 W; off the grid its backup output gives 1200 W. */
const fennic = { 2: 3000, 8: 2000, 9: 1500, 10: 2, 16: 500, 18: 64, 28: 1200, 32: 800 }

test('in registers the load is what the inverter gives less what is fed in, on and off the grid', () => {
  expect(registers(15, fennic)).toMatchObject({
    powers: { inverter: 3000, load: 2200, pv: 3500 },
    batSoc: 64,
    mode: 'Normal',
  })
  expect(registers(15, { ...fennic, 10: 7, 32: 0 })).toMatchObject({
    powers: { inverter: 1200, load: 1200 },
    isEps: true,
  })
})

test('the older protocol has figures of its own for the load and the backup output', () => {
  const data = words({
    6: 3000,
    8: 12.4,
    10: 800,
    11: 2000,
    12: 1500,
    43: 1000,
    44: 1000,
    45: 1000,
    55: 900,
    68: 2,
    89: 50,
  })
  expect(older(5, data)).toMatchObject({
    yieldToday: 12.4,
    powers: { pv: 3500, inverter: 3000, load: 2200 },
    isEps: false,
  })
  expect(older(5, data.with(68, 7))).toMatchObject({ powers: { inverter: 900, load: 2200 }, isEps: true })
  expect(older(3, data.slice(0, 43)).powers?.inverter).toBe(0)
})

test('a Pardo, which tells no power of its inputs, has them worked out', () => {
  expect(registers(100, { 87: 6000, 88: 100, 109: 5000, 110: 20 }).powers?.pv).toBeCloseTo(600 * 10 + 500 * 2)
})

test.each([
  ['with a meter', 15, fennic, { pv: ['3500.0W'], battery: ['64.0%', '500.0W'], grid: ['800.0W'], load: ['2200.0W'] }],
  ['off the grid', 15, { ...fennic, 10: 7 }, { inverter: ['1200.0W'], grid: [], load: ['400.0W'] }],
  ['without a meter', 15, { ...fennic, 32: 0 }, { grid: [], load: [] }],
  ['that needs no meter', 19, { 6: 500 }, { grid: ['0.0W'], load: ['500.0W'] }],
  ['without solar inputs', 9, {}, { pv: [], battery: ['0.0%', '0.0W'] }],
  ['whose words nobody knows', 23, {}, { pv: ['-'], inverter: ['-'], battery: ['-', '-'] }],
])('shows the powers of an inverter %s', (_, type, held, figures) => {
  expect(flowFigures(type, registers(type, held))).toMatchObject(figures)
})

test('what was never read, or is missing from the words, is unknown', () => {
  expect(flowFigures('', {})).toEqual({ pv: ['-'], inverter: ['-'], battery: [], grid: ['-'], load: ['-'] })
  const cutShort = inverterFlow(15, invAdres.getRealTimeData(15, words(fennic).slice(0, 10)))
  expect(flowFigures(15, cutShort)).toMatchObject({ inverter: ['3000.0W'], battery: ['-', '-'], load: ['-'] })
})
