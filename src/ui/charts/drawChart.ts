/** The chart library, with only what the app draws. Loaded with the first chart. */
import { BarChart, LineChart } from 'echarts/charts'
import { GridComponent, TitleComponent, TooltipComponent } from 'echarts/components'
import { type EChartsType, getInstanceByDom, init, use } from 'echarts/core'
import { SVGRenderer } from 'echarts/renderers'
import type { ChartOption } from './chartOptions'

use([BarChart, LineChart, GridComponent, TitleComponent, TooltipComponent, SVGRenderer])

const drawings = new WeakMap<HTMLElement, ChartOption>()

/**
 * A chart follows the size of its element. The library holds on to every chart, so one whose element leaves the page is
 * given back; a kept screen that returns gets it drawn again.
 */
const sizes = new ResizeObserver(entries => {
  for (const { target } of entries) {
    const element = target as HTMLElement
    const chart = getInstanceByDom(element)
    if (!element.isConnected) chart?.dispose()
    else if (!chart) show(element)
    else if (chart.getWidth() !== element.clientWidth || chart.getHeight() !== element.clientHeight) chart.resize()
  }
})

/** Draws in place of what the element showed; an element off the page waits for its return. */
export function drawChart(element: HTMLElement, option: ChartOption): EChartsType | undefined {
  drawings.set(element, option)
  sizes.observe(element)
  return element.isConnected ? show(element) : undefined
}

function show(element: HTMLElement): EChartsType {
  const chart = getInstanceByDom(element) ?? init(element)
  chart.setOption(drawings.get(element)!, { notMerge: true })
  return chart
}
