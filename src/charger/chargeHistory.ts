import { t } from '@/messages'
import type { ChargerYieldPoint } from '@/services/api'
import { toNumber } from '@/services/validators'
import type { Bars } from '@/ui/charts/bars'
import { type Curves, drawn, timeOfDay } from '@/ui/charts/curves'

export const chargingCurve = (points: readonly ChargerYieldPoint[]): Curves => ({
  labels: points.map(({ timeStringVal }) => timeOfDay(timeStringVal)),
  series: [{ name: `${t('ChargingPower')} (W)`, colour: '#8a63c7', values: points.map(({ power }) => drawn(power)) }],
})

export const chargeBars = (points: readonly ChargerYieldPoint[]): Bars => ({
  labels: points.map(({ abscissa }) => abscissa ?? ''),
  series: [{ name: 'Charge', colour: '#8a63c7', values: points.map(point => (toNumber(point.yield) || 0).toFixed(2)) }],
})
