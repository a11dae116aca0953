import type { EChartsType } from 'echarts/core'
import { batteryCurve, type ChartOption, curves, type Timeline, timeline, yieldBars } from './chartOptions'

/** For a screen that is going to draw: its data and the chart library then load at the same time. */
export const loadCharts = () => import('./drawChart')

/** Resolves to nothing when the element isn't on the page. */
async function draw(elementId: string, option: ChartOption): Promise<EChartsType | undefined> {
  const element = document.getElementById(elementId)
  if (!element) return undefined
  const { drawChart } = await loadCharts()
  // On a slow phone both take their time, the library to get ready and the chart to be drawn: taps come in between.
  await new Promise(resolve => setTimeout(resolve))
  return drawChart(element, option)
}

async function batteryChart(elementId: string, ...curve: Parameters<typeof batteryCurve>): Promise<void> {
  await draw(elementId, batteryCurve(...curve))
}

/** Each member draws into the element of the given id, in place of what it showed. */
export const commChart = {
  barChart: (elementId: string, ...bars: Parameters<typeof yieldBars>) => draw(elementId, yieldBars(...bars)),
  timeline: (elementId: string, drawn: Timeline) => draw(elementId, timeline(drawn)),
  lineChart: (elementId: string, ...lines: Parameters<typeof curves>) => draw(elementId, curves(...lines)),
  batChar: batteryChart,
  barChart2: batteryChart,
}
