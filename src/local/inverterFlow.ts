import type { DecodedValues } from '@/device/invAdres'
import { familyOf, type InverterType, modelOf } from '@/device/models'
import { workMode } from '@/device/workMode'
import { numFilter } from '@/services/filters'
import type { FlowNode } from '@/ui/flow/layouts'
import { MyFlowChar } from '@/ui/flow/powerFlow'

/** What a home page shows of one inverter: powers in W, energies in kWh, the battery's charge in percent. */
export interface InverterFlow {
  yieldToday?: number
  yieldTotal?: number
  pv?: number
  battery?: number
  batSoc?: number
  /** Positive when the site exports. */
  feedin?: number
  /** What the inverter gives: to the grid, or in its place to the backup output. */
  grid?: number
  loadPower?: number
  isMeter: boolean
  isEps: boolean
  /** The inverter's own name for what it is doing. */
  mode?: string
  /** Of the diagram's arrows. */
  flags: readonly boolean[]
}

const noPower = { pv: 0, battery: 0, batSoc: 0, feedin: 0, grid: 0, loadPower: 0 }
export const beforeReading: InverterFlow = { ...noPower, isMeter: false, isEps: false, flags: [] }
/** Of an inverter whose words nobody knows. */
const unknown: InverterFlow = { isMeter: false, isEps: false, flags: [] }

const inputs = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const
const phases = ['A', 'B', 'C'] as const
const epsMode = 7

export function inverterFlow(inverterType: InverterType, values: DecodedValues | undefined): InverterFlow {
  if (!values) return unknown
  const power = (field: keyof DecodedValues) => values[field]?.value || 0
  const sum = (fields: (keyof DecodedValues)[]) => fields.reduce((total, field) => total + power(field), 0)

  const runMode = values.RunMode.value ?? ''
  const isEps = runMode === epsMode
  // A Pardo measures its inputs' voltages and currents, and tells no power.
  const pv =
    familyOf(inverterType) === 'pardo'
      ? inputs.reduce((total, input) => total + power(`Vdc${input}`) * power(`Idc${input}`), 0)
      : sum(inputs.map(input => `PowerDc${input}` as const))
  const [battery, feedin] = [power('BAT_Power'), power('feedInPower')]
  // The older protocol has one figure for the whole inverter, on and off the grid, and one for the backup output.
  const older = values.InverterPower?.value
  const backup = older === undefined ? sum(phases.map(phase => `EPS${phase}Power` as const)) : power('EPSAPower')
  const grid = isEps ? backup : sum(phases.map(phase => `Grid${phase}Power` as const))
  const loadPower = (older ?? grid) - feedin
  const isMeter = [feedin, power('FeedInEnergy'), power('ConsumeEnergy')].some(value => value !== 0)
  return {
    yieldToday: values.Yield_Today.value,
    yieldTotal: values.Yield_Total.value,
    pv,
    battery,
    batSoc: power('BatteryCapacity'),
    feedin,
    grid,
    loadPower,
    isMeter,
    isEps,
    mode: workMode.getWorkMode(inverterType)?.[runMode],
    flags: MyFlowChar(feedin, grid, pv, battery, loadPower, isMeter),
  }
}

const magnitude = (value: number | undefined, unit = 'W') => numFilter(value && Math.abs(value), 1, unit)

/** What stands at the nodes of the diagram. */
export function flowFigures(inverterType: InverterType, flow: InverterFlow): Partial<Record<FlowNode, string[]>> {
  const inverter = modelOf(inverterType)
  // A Quendle knows the site's load and feed-in without a meter.
  const knowsSite = flow.isMeter || inverter?.family === 'quendle'
  return {
    pv: inverter?.family === 'alvire' ? [] : [magnitude(flow.pv)],
    battery: inverter?.battery ? [magnitude(flow.batSoc, '%'), magnitude(flow.battery)] : [],
    inverter: [magnitude(flow.grid)],
    grid: knowsSite && !flow.isEps ? [magnitude(flow.feedin)] : [],
    load: knowsSite ? [magnitude(flow.loadPower)] : [],
  }
}
