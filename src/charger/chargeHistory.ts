import { t } from '@/messages'
import { type Curves, drawn, timeOfDay } from '@/monitor/charts/dayCurve'
import type { Bars } from '@/monitor/charts/energyBars'
import type { ChargerYieldPoint } from '@/services/api'

export const chargingCurve = (points: readonly ChargerYieldPoint[]): Curves => ({
  labels: points.map(({ timeStringVal }) => timeOfDay(timeStringVal ?? '')),
  series: [{ name: `${t('ChargingPower')} (W)`, colour: '#8a63c7', values: points.map(({ power }) => drawn(power)) }],
})

export const chargeBars = (points: readonly ChargerYieldPoint[]): Bars => ({
  labels: points.map(({ abscissa }) => abscissa ?? ''),
  series: [{ name: 'Charge', colour: '#8a63c7', values: points.map(point => (point.yield ?? 0).toFixed(2)) }],
})
