import dayjs, { type Dayjs } from 'dayjs'

/** As the service numbers what a chart covers: the curve of a day, or bars of days, of months, of years. */
export const reports = { day: 1, month: 2, year: 3, allYears: 4 } as const
export type ReportType = (typeof reports)[keyof typeof reports]

/** What a chart covers, as the cloud service is asked for it. */
export interface Period {
  reportType: ReportType
  year: string
  month: string
}

/** The present one unless chosen. A request for a year, a day or everything names the month of today all the same. */
export function periodOf(
  reportType: ReportType,
  chosen: { month?: string; year?: number } = {},
  today: Dayjs = dayjs(),
): Period {
  const [year = '', month = ''] =
    reportType === reports.month
      ? (chosen.month ?? today.format('YYYY-MM')).split('-')
      : [String((reportType === reports.year && chosen.year) || today.year()), today.format('MM')]
  return { reportType, year, month }
}

/** The present month day by day, or the present day. */
export const present = (report: 'day' | 'month'): Period => periodOf(reports[report])

/** Every request for bars names today as well. */
export const webTime = (): string => dayjs().format('YYYY,MM,DD')
