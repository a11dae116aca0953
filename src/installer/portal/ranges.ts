import type { Dayjs } from 'dayjs'
import { type AgentYieldPoint, API, type SalesPoint } from '@/services/api'
import { region } from '@/services/presentSite'
import { records } from '@/services/replies'
import { persistent } from '@/services/stored'
import { toNumber } from '@/services/validators'

/** What a chart of the dashboard covers, up to today; a message key. */
export type Range = 'Day' | 'Month' | 'Year' | 'AllYear'

export interface RangePoint {
  /** An hour of the day, a day of the month, a month of the year, or a year. */
  label: string
  /** Nothing where the service has none. */
  value: string | null
}

/** Undefined when the service refuses. */
export type AskRange = (range: Range, today: Dayjs) => Promise<RangePoint[] | undefined>

export const yieldRanges: readonly Range[] = ['Day', 'Month', 'Year', 'AllYear']
export const salesRanges: readonly Range[] = ['Month', 'Year', 'AllYear']

export const askYields: AskRange = async (range, today) => {
  const [year, month, day] = today.format('YYYY M D').split(' ')
  const { success, result } = await API.agentGetYield(region(), {
    tokenId: persistent.get('tokenId'),
    reportType: yieldRanges.indexOf(range) + 1,
    day,
    month,
    year,
    webTime: `${year},${month},${day}`,
  })
  return success ? records<AgentYieldPoint>(result)?.map(yieldPoint) : undefined
}

export function yieldPoint({ time, yieldtoday }: AgentYieldPoint): RangePoint {
  const energy = toNumber(yieldtoday)
  return { label: time ?? '', value: Number.isNaN(energy) ? null : energy.toFixed(2) }
}

export const askSales: AskRange = async (range, today) => {
  const { success, result } = await API.saleStatisticsByTime(region(), {
    tokenId: persistent.get('tokenId'),
    currentTime: today.format('YYYY-MM-DD'),
    timeType: salesRanges.indexOf(range),
  })
  return success
    ? records<SalesPoint>(result)?.map(({ time, sum }) => ({
        label: time ?? '',
        value: sum == null ? null : String(sum),
      }))
    : undefined
}

/** When a point was, in full. */
export function fullTime(range: Range, today: Dayjs, label: string): string {
  const times: Record<Range, string> = {
    Day: `${today.format('YYYY-MM-DD')} ${label}:00`,
    Month: `${today.format('YYYY-MM')}-${label}`,
    Year: `${today.format('YYYY')}-${label}`,
    AllYear: label,
  }
  return times[range]
}
