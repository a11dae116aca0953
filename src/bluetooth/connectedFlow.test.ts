import { expect, test } from 'vitest'
import { invAdres } from '@/device/invAdres'
import { connectedFigures, connectedFlow } from './connectedFlow'

/** A Fennic gives 1500 W, of which 500 W go to the grid. */
const fennic = { 2: 1500, 10: 2, 32: 500 }
const flowOf = (held: Record<number, number>) =>
  connectedFlow(
    15,
    invAdres.getRealTimeData(
      15,
      Array.from({ length: 170 }, (_, index) => held[index] ?? 0),
    ),
  )

test('off the grid the backup output shows as the inverter’s, and the load stays what it was', () => {
  expect(flowOf(fennic).powers).toMatchObject({ inverter: 1500, load: 1000 })
  expect(flowOf({ ...fennic, 10: 7, 28: 1200 }).powers).toMatchObject({ inverter: 1200, load: 1000 })
})

test('without a meter nobody knows the load nor what goes to the grid', () => {
  const figures = (flow: ReturnType<typeof flowOf>) => {
    const { grid, load } = connectedFigures(15, flow)
    return [grid, load]
  }
  expect(figures(flowOf(fennic))).toEqual([['500.0W'], ['1000.0W']])
  expect(figures(flowOf({ ...fennic, 32: 0 }))).toEqual([[], []])
})
