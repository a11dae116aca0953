import { type MessageKey, t } from '@/messages'
import type { InverterDayPoint, PowerPoint } from '@/services/api'
import { type Curves, drawn, timeOfDay } from '@/ui/charts/curves'
import { pvPower } from '../flow/siteFlow'

export function inverterCurves(points: readonly InverterDayPoint[], { withEps }: { withEps: boolean }): Curves {
  const eps = {
    name: `${t('EPSPower')} (VA)`,
    colour: '#b97a57',
    values: points.map(({ epsPower }) => drawn(epsPower)),
  }
  return {
    labels: points.map(({ uploadTimeValue }) => timeOfDay(uploadTimeValue)),
    series: [
      { name: `${t('PVPower')} (W)`, colour: '#f4b600', values: points.map(({ powerdc }) => drawn(powerdc)) },
      { name: `${t('ACPower')} (W)`, colour: '#72bc38', values: points.map(({ gridpower }) => drawn(gridpower)) },
      ...(withEps ? [eps] : []),
    ],
  }
}

type SiteLine = readonly [
  name: MessageKey,
  unit: string,
  colour: string,
  value: (point: PowerPoint) => number | null | undefined,
]

/** The chart remembers the choice of lines by their places. */
const siteLines: readonly SiteLine[] = [
  ['PVPower', 'W', '#f4b600', pvPower],
  ['ACPower', 'W', '#72bc38', ({ gridpower }) => gridpower],
  ['LoadPower', 'W', '#d3704a', ({ relayPower }) => relayPower],
  ['GridPower', 'W', '#5478b8', ({ feedinpower }) => feedinpower],
  ['EPSPower', 'VA', '#b97a57', ({ epspower }) => epspower],
  ['BatteryPower', 'W', '#1b8a4b', ({ batPower1 }) => batPower1],
  ['BatteryCapacity', '%', '#3fb8af', ({ batteryCapacity }) => batteryCapacity],
  ['EVChargerPower', 'W', '#8a63c7', ({ totalChargePower }) => totalChargePower],
]

export const siteCurves = (points: readonly PowerPoint[], { withCharger }: { withCharger: boolean }): Curves => ({
  labels: points.map(({ uploadTimeValue }) => timeOfDay(uploadTimeValue)),
  series: siteLines.slice(0, withCharger ? 8 : 7).map(([name, unit, colour, value]) => ({
    name: `${t(name)} (${unit})`,
    colour,
    values: points.map(point => drawn(value(point))),
  })),
})
