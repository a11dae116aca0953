import type { InverterYieldPoint, YieldPoint } from '@/services/api'
import { toNumber } from '@/services/validators'
import type { Bars, Series } from '@/ui/charts/bars'

const figure = (value: number | null | undefined) => toNumber(value) || 0
const energy = (value: number | null | undefined) => figure(value).toFixed(2)
const eps = (points: readonly { epsEnergy?: number | null }[]): Series => ({
  name: 'EPSEnergy',
  colour: '#b97a57',
  values: points.map(({ epsEnergy }) => energy(epsEnergy)),
})

export type SiteTab = 'Yield' | 'loadGenerator'

/** What a site made and used itself, and beside it what it fed in or drew from the grid. */
export function siteBars(points: readonly YieldPoint[], tab: SiteTab, { withEps = false } = {}): Bars {
  // The counters aren't read at the same moment, so that more can seem fed in than was made.
  const fedIn = ({ yieldtoday, feedinenergy }: YieldPoint) => Math.min(figure(feedinenergy), figure(yieldtoday))
  const selfUse = points.map(point => energy(figure(point.yieldtoday) - fedIn(point)))
  const second: Pick<Series, 'name' | 'values'> =
    tab === 'Yield'
      ? { name: 'FeedInEnergy', values: points.map(point => energy(fedIn(point))) }
      : { name: 'ConsumeEnergy', values: points.map(({ consumeenergy }) => energy(consumeenergy)) }
  return {
    labels: points.map(({ time }) => time ?? ''),
    series: [
      { name: 'SelfUse', colour: '#0082cf', values: selfUse },
      { ...second, colour: '#00a335' },
      ...(withEps ? [eps(points)] : []),
    ],
  }
}

export function inverterBars(points: readonly InverterYieldPoint[], { withEps }: { withEps: boolean }): Bars {
  const made = { colour: '#6da719', values: points.map(({ yieldtoday }) => energy(yieldtoday)) }
  return {
    labels: points.map(({ time }) => time ?? ''),
    series: [{ name: 'Yield', ...made }, ...(withEps ? [eps(points)] : [])],
  }
}
