import dayjs, { type Dayjs } from 'dayjs'

/** 1: the curve of a day; bars for 2: the days of a month, 3: the months of a year, 4: all years. */
export type ReportType = 1 | 2 | 3 | 4

/** What a chart covers, as the cloud service is asked for it. */
export interface Period {
  reportType: ReportType
  year: string
  month: string
}

/** A request for a year, a day or everything names the month of today all the same. */
export function periodOf(
  reportType: ReportType,
  chosen: { month: string; year: number },
  today: Dayjs = dayjs(),
): Period {
  const [year = '', month = ''] =
    reportType === 2
      ? chosen.month.split('-')
      : [reportType === 3 ? String(chosen.year) : today.format('YYYY'), today.format('MM')]
  return { reportType, year, month }
}

/** The present month day by day, or the present day. */
export const present = (reportType: 1 | 2): Period =>
  periodOf(reportType, { month: dayjs().format('YYYY-MM'), year: dayjs().year() })

/** Every request for bars names today as well. */
export const webTime = (): string => dayjs().format('YYYY,MM,DD')
