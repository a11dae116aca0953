/*
 * Draws real charts into an element of the test page and plays the part of the size observer by
 * hand, to follow a chart as its element leaves and returns.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { commChart, loadCharts } from './charts'

let announceSizes: ResizeObserverCallback
const observed = new Set<Element>()

class Sizes {
  constructor(callback: ResizeObserverCallback) {
    announceSizes = callback
  }
  observe = (element: Element) => observed.add(element)
}
// Has to come before `loadCharts`, because the drawing module creates its observer while it loads.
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
  // A test page has no layout, so the element is given the size that the chart measures.
  Object.defineProperties(element, { clientWidth: { value: 360 }, clientHeight: { value: 300 } })
  document.body.append(element)
})
afterEach(() => element.remove())

const draw = (...labels: string[]) => commChart.lineChart('powerChart', labels, [{ type: 'line', data: [1, 2] }])

test('a chart shows what was last passed, and comes back with a kept screen', async () => {
  await draw('08:00', '08:05')
  const chart = await draw('09:00', '09:05')
  expect(element.textContent).toContain('09:00')
  expect(element.textContent).not.toContain('08:00')

  element.remove()
  sizesChange()
  expect(chart?.isDisposed()).toBe(true)
  // Nothing is passed to the chart again: it is redrawn from the option remembered for this
  // element.
  document.body.append(element)
  sizesChange()
  expect(element.textContent).toContain('09:00')
})

test('an element that is not on the page gets no chart', async () => {
  expect(await commChart.lineChart('elsewhere', [], [])).toBeUndefined()
})
