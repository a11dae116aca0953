import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { persistent } from '@/services/stored'
import { commChart, loadCharts } from './charts'

let announceSizes: ResizeObserverCallback
const observed = new Set<Element>()

class Sizes {
  constructor(callback: ResizeObserverCallback) {
    announceSizes = callback
  }
  observe = (element: Element) => observed.add(element)
}
vi.stubGlobal('ResizeObserver', Sizes)
// On a busy machine it takes longer than a test may.
await loadCharts()

const sizesChange = () =>
  announceSizes(
    [...observed].map(target => ({ target }) as ResizeObserverEntry),
    {} as ResizeObserver,
  )

let element: HTMLElement

beforeEach(() => {
  element = document.createElement('div')
  element.id = 'powerChart'
  Object.defineProperties(element, { clientWidth: { value: 360 }, clientHeight: { value: 300 } })
  document.body.append(element)
})
afterEach(() => element.remove())

const margins = { left: 10, right: 10, top: 20, bottom: 60 }
const line = (name: string) => ({ type: 'line' as const, name, data: [1, 2] })
const draw = (...names: string[]) =>
  commChart.lineChart2('powerChart', ['08:00', '08:05'], names, names.map(line), margins)

test('a chart shows the series last passed, and comes back with a kept screen', async () => {
  await draw('PV', 'AC')
  const chart = await draw('load')
  expect(element.textContent).toContain('load')
  expect(element.textContent).not.toContain('PV')

  element.remove()
  sizesChange()
  expect(chart?.isDisposed()).toBe(true)
  document.body.append(element)
  sizesChange()
  expect(element.textContent).toContain('load')
})

test('a legend choice is remembered', async () => {
  const chart = await draw('PV', 'AC', 'load', 'grid')
  chart?.dispatchAction({ type: 'legendToggleSelect', name: 'grid' })
  expect([persistent.get('LoadPowerFlag'), persistent.get('GridPowerFlag'), persistent.get('ChargeFlag')]).toEqual([
    '0',
    '1',
    '0',
  ])
})

test('an element that is not on the page gets no chart', async () => {
  expect(await commChart.lineChart('elsewhere', [], [], [], margins)).toBeUndefined()
})
