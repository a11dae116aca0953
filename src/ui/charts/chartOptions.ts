import type { BarSeriesOption, LineSeriesOption } from 'echarts/charts'
import type { GridComponentOption, TitleComponentOption, TooltipComponentOption } from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import { t } from '@/messages'

export type Series = BarSeriesOption | LineSeriesOption
export type ChartOption = ComposeOption<Series | GridComponentOption | TitleComponentOption | TooltipComponentOption>

/** 2: bars per day of a month, 3: per month of a year, 4: per year. */
export type Period = number | string

interface Point {
  name: string
  seriesName?: string
  value?: unknown
}

// The library takes what a formatter returns for HTML, and names and labels come from the server.
const escapeHtml = (text: string) => text.replace(/[&<>"']/g, character => `&#${character.charCodeAt(0)};`)

const tooltipText =
  (unit: string, heading = (name: string) => name) =>
  (touched: Point | Point[]) => {
    const points = [touched].flat()
    if (!points[0]) return ''
    const lines = points.map(({ seriesName, value }) => `${seriesName}: ${value == null ? '-' : `${value}${unit}`}`)
    return [heading(points[0].name), ...lines].map(escapeHtml).join('<br/>')
  }

/** As an empty list says it. */
const quietText = { color: '#5c6b64', fontSize: 15, fontWeight: 'normal' } as const

interface Particulars {
  /** Bars sit between the ticks; curves begin and end on the edges of the plot. */
  boundaryGap: boolean
  /** Left out, the tooltip is the library's own. */
  tooltip?: ReturnType<typeof tooltipText>
  /** Of all series; it stands on top of the value axis. */
  unit?: string
}

function chart(
  categories: readonly string[],
  series: Series[],
  { boundaryGap, tooltip, unit }: Particulars,
): ChartOption {
  const isEmpty = categories.length === 0
  const dotted = { type: 'dotted' } as const
  const bare = { axisLine: { show: false }, axisTick: { show: false } }
  return {
    title: { show: isEmpty, text: t('NoData'), left: 'center', top: 'middle', textStyle: quietText },
    tooltip: {
      trigger: 'axis',
      confine: true,
      axisPointer: { type: 'line', lineStyle: dotted },
      textStyle: { fontSize: 12, fontWeight: 'normal' },
      formatter: tooltip,
      valueFormatter: String,
    },
    grid: { left: 10, right: 20, top: unit ? 25 : 15, bottom: 10, outerBoundsMode: 'same', outerBoundsContain: 'all' },
    // The first label of a curve keeps clear of the zero above it.
    xAxis: { ...bare, type: 'category', data: [...categories], boundaryGap, axisLabel: { margin: 14 } },
    // The library would write 4000 as 4,000, which is 4 to a Brazilian.
    yAxis: {
      ...bare,
      type: 'value',
      name: isEmpty ? undefined : unit,
      nameGap: 10,
      nameTextStyle: { align: 'right', padding: [0, 6, 0, 0] },
      splitLine: { show: true, lineStyle: dotted },
      axisLabel: { formatter: String },
    },
    series: isEmpty ? [] : series,
  }
}

export function yieldBars(period: Period, categories: readonly string[], series: Series[]): ChartOption {
  const periodNames: Record<string, string> = { 2: 'Day', 3: 'Month' }
  const unit = 'kWh'
  const tooltip = tooltipText(unit, name => `${name}(${t(periodNames[period] ?? 'Year')})`)
  return chart(categories, series, { boundaryGap: true, tooltip, unit })
}

export const curves = (categories: readonly string[], series: Series[]): ChartOption =>
  chart(categories, series, { boundaryGap: false })

/** One series over a stretch of time. A point without a value leaves its place empty. */
export interface Timeline {
  type: 'bar' | 'line'
  name: string
  colour: string
  unit?: string
  labels: readonly string[]
  values: readonly (number | string | null)[]
  /** When a point was, in full. */
  timeOf: (label: string) => string
}

export function timeline({ type, name, colour, unit = '', labels, values, timeOf }: Timeline): ChartOption {
  const series: Series = { type, name, color: colour, data: [...values] }
  return chart(labels, [series], { boundaryGap: type === 'bar', tooltip: tooltipText(unit, timeOf), unit })
}

export function batteryCurve(
  colour: string,
  unitIndex: number,
  categories: readonly string[],
  name: string,
  data: readonly (number | string)[],
  temperatureSign = '℃',
): ChartOption {
  const unit = ['V', 'A', 'W', temperatureSign, '%'][unitIndex] ?? ''
  const line: Series = { type: 'line', name, data: [...data], color: colour, smooth: true, showSymbol: false }
  return chart(categories, [line], { boundaryGap: false, tooltip: tooltipText(unit), unit })
}
