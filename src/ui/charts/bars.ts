import type { MessageKey } from '@/messages'
import type { ReportType } from './period'

export interface Bars {
  labels: string[]
  /** From the axis up: the bars of a label stand on each other. */
  series: Series[]
}

export interface Series {
  name: MessageKey
  colour: string
  /** In kWh, as they show. */
  values: string[]
}

/** Bars with the period that the user reads in a touched bar. */
export type DrawnBars = Bars & { reportType: ReportType }
