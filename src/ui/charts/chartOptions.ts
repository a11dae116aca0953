import type { BarSeriesOption, LineSeriesOption } from 'echarts/charts'
import type {
  GridComponentOption,
  LegendComponentOption,
  TitleComponentOption,
  TooltipComponentOption,
} from 'echarts/components'
import type { ComposeOption } from 'echarts/core'
import { t } from '@/messages'
import type { LegendFlag } from '@/services/stored'

export type Series = BarSeriesOption | LineSeriesOption
export type ChartOption = ComposeOption<
  Series | GridComponentOption | LegendComponentOption | TitleComponentOption | TooltipComponentOption
>

/** Distance of the plot, its axis labels included, from the edges of the chart, in pixels. */
export interface Margins {
  left: number
  right: number
  top: number
  bottom: number
}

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
    const lines = points.map(({ seriesName, value }) => `${seriesName} : ${value == null ? '-' : `${value}${unit}`}`)
    return [heading(points[0].name), ...lines].map(escapeHtml).join('<br/>')
  }

/** As an empty list says it. */
const quietText = { color: '#5c6b64', fontSize: 15, fontWeight: 'normal' } as const

interface Particulars {
  /** Bars sit between the ticks; curves begin and end on the edges of the plot. */
  boundaryGap: boolean
  legendNames?: readonly string[]
  /** By name, which series the legend shows at first; left out, all. */
  selected?: Readonly<Record<string, boolean>>
  /** Left out, the tooltip is the library's own. */
  tooltip?: ReturnType<typeof tooltipText>
  /** Of all series; it stands on top of the value axis. */
  unit?: string
}

function chart(
  categories: readonly string[],
  series: Series[],
  margins: Margins,
  { boundaryGap, legendNames, selected, tooltip, unit }: Particulars,
): ChartOption {
  const isEmpty = categories.length === 0
  const dotted = { type: 'dotted' } as const
  const bare = { axisLine: { show: false }, axisTick: { show: false } }
  return {
    title: { show: isEmpty, text: t('NoData'), left: 'center', top: 'middle', textStyle: quietText },
    legend: {
      show: legendNames !== undefined && !isEmpty,
      data: [...(legendNames ?? [])],
      selected,
      bottom: 10,
      icon: 'roundRect',
      itemWidth: 12,
      itemHeight: 12,
    },
    tooltip: {
      trigger: 'axis',
      confine: true,
      axisPointer: { type: 'line', lineStyle: dotted },
      textStyle: { fontSize: 12, fontWeight: 'normal' },
      formatter: tooltip,
      valueFormatter: String,
    },
    grid: { ...margins, outerBoundsMode: 'same', outerBoundsContain: 'all' },
    xAxis: { ...bare, type: 'category', data: [...categories], boundaryGap },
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

export function yieldBars(
  colours: readonly string[],
  period: Period,
  categories: readonly string[],
  legendNames: readonly string[],
  series: Series[],
  margins: Margins,
): ChartOption {
  const periodNames: Record<string, string> = { 2: 'Day', 3: 'Month' }
  const unit = 'kWh'
  const tooltip = tooltipText(unit, name => `${name}(${t(periodNames[period] ?? 'Year')})`)
  const particulars = { boundaryGap: true, legendNames, tooltip, unit }
  return { ...chart(categories, series, margins, particulars), color: [...colours] }
}

export const curves = (
  categories: readonly string[],
  legendNames: readonly string[],
  series: Series[],
  margins: Margins,
): ChartOption => chart(categories, series, margins, { boundaryGap: false, legendNames })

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
  const margins = { left: 10, right: 10, top: unit ? 25 : 15, bottom: 10 }
  return chart(labels, [series], margins, { boundaryGap: type === 'bar', tooltip: tooltipText(unit, timeOf), unit })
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
  const margins = { left: 10, right: 20, top: 25, bottom: 10 }
  return chart(categories, [line], margins, { boundaryGap: false, tooltip: tooltipText(unit), unit })
}

/** The site's power curve begins with PV and AC power, which always show; these follow, in this order. */
const rememberedLines: readonly LegendFlag[] = [
  'LoadPowerFlag',
  'GridPowerFlag',
  'epsPowerFlag',
  'BatteryPowerFlag',
  'BatteryCapacityFlag',
  'ChargeFlag',
]

export function powerCurves(
  isShown: (flag: LegendFlag) => boolean,
  ...[categories, legendNames, series, margins]: Parameters<typeof curves>
): ChartOption {
  const remembered = legendNames.slice(2, 2 + rememberedLines.length)
  const selected = Object.fromEntries(remembered.map((name, index) => [name, isShown(rememberedLines[index]!)]))
  return chart(categories, series, margins, { boundaryGap: false, legendNames, selected })
}

/** Which flags are set by a legend's selection; one whose line the legend lacks is not. */
export const legendFlags = (legendNames: readonly string[], selected: Readonly<Record<string, boolean>>) =>
  rememberedLines.map((flag, index) => [flag, selected[legendNames[index + 2] ?? ''] === true] as const)
