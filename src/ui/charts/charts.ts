import type { EChartsType } from 'echarts/core'
import { persistent } from '@/services/stored'
import { batteryCurve, curves, legendFlags, powerCurves, type Timeline, timeline, yieldBars } from './chartOptions'
import type { Drawing } from './drawChart'

/** For a screen that is going to draw: its data and the chart library then load at the same time. */
export const loadCharts = () => import('./drawChart')

/** Resolves to nothing when the element isn't on the page. */
async function draw(elementId: string, drawing: Drawing): Promise<EChartsType | undefined> {
  const element = document.getElementById(elementId)
  if (!element) return undefined
  const { drawChart } = await loadCharts()
  // On a slow phone both take their time, the library to get ready and the chart to be drawn: taps come in between.
  await new Promise(resolve => setTimeout(resolve))
  return drawChart(element, drawing)
}

type Curves = Parameters<typeof curves>

async function batteryChart(elementId: string, ...curve: Parameters<typeof batteryCurve>): Promise<void> {
  await draw(elementId, { option: () => batteryCurve(...curve) })
}

/** Each member draws into the element of the given id, in place of what it showed. */
export const commChart = {
  barChart: (elementId: string, ...bars: Parameters<typeof yieldBars>) =>
    draw(elementId, { option: () => yieldBars(...bars) }),

  timeline: (elementId: string, drawn: Timeline) => draw(elementId, { option: () => timeline(drawn) }),

  lineChart: (elementId: string, ...lines: Curves) => draw(elementId, { option: () => curves(...lines) }),

  /** A site's power curve, which remembers the lines that the user wants to see. */
  lineChart2: (elementId: string, ...lines: Curves) =>
    draw(elementId, {
      option: () => powerCurves(flag => persistent.get(flag) === '1', ...lines),
      onSelection: selected => {
        for (const [flag, isShown] of legendFlags(lines[1], selected)) persistent.set(flag, isShown ? 1 : 0)
      },
    }),

  batChar: batteryChart,
  barChart2: batteryChart,
}
