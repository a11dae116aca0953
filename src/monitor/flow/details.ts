import type { MeterComState, SiteGridInfo, SiteLoadInfo, SitePvInfo } from '@/services/api'
import { numFilter } from '@/services/filters'
import type { Code } from '@/services/replies'
import type { KeyLine } from '@/ui/line'

const isZero = (state: Code | null | undefined) => String(state) === '0'

export const pvDetails = ({ systemSize, realtimepower }: SitePvInfo): KeyLine[] => [
  ['SystemSize', numFilter(systemSize, 2, 'kW')],
  ['PVPower', numFilter(realtimepower, 1, 'W')],
]

export const gridDetails = ({ realtimepower, consumeenergy, feedinenergy }: SiteGridInfo): KeyLine[] => [
  ['GridPower', numFilter(realtimepower, 1, 'W')],
  ['ConsumeEnergy', numFilter(consumeenergy, 1, 'kWh')],
  ['FeedInEnergy', numFilter(feedinenergy, 1, 'kWh')],
]

export function loadDetails(info: SiteLoadInfo): KeyLine[] {
  const power = (value?: number | null) => `${numFilter(value, 1)}W`
  const energy = (value?: number | null) => `${numFilter(value, 1)}kWh`
  const consumption: KeyLine[] = [
    ['TodayConsumption', energy(info.todayConsumpiton)],
    ['ThisMonthConsumption', energy(info.thisMonthConsumption)],
  ]
  if (isZero(info.meter2ComState)) return consumption
  return [
    ...consumption,
    ['LoadPower', power(info.load)],
    ['OtherGeneratorPower', power(info.power)],
    ['OtherGeneratorGeneration', energy(info.generation)],
    ['OtherDeviceConsumption', energy(info.consumption)],
  ]
}

export const noMeterAnswers = ({ meter1ComState, meter2ComState }: MeterComState) =>
  isZero(meter1ComState) && isZero(meter2ComState)
