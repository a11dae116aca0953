import type { DecodedValues } from '@/device/invAdres'
import { familyOf, type InverterType, modelOf } from '@/device/models'
import { workMode } from '@/device/workMode'
import type { FlowNode, FlowPowers } from '@/ui/flow/layouts'
import { magnitude } from '@/ui/flow/magnitude'

/** What a home page shows of one inverter: energies in kWh, the battery's charge in percent. What is NaN is unknown. */
export interface InverterFlow {
  yieldToday?: number
  yieldTotal?: number
  batSoc?: number
  /** The inverter's is what it gives to the grid, or in its place to the backup output. Nothing while unknown. */
  powers?: FlowPowers
  isEps?: boolean
  /** The inverter's own name for what it is doing. */
  mode?: string
}

const inputs = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12] as const
const phases = ['A', 'B', 'C'] as const
const epsMode = 7

export function inverterFlow(inverterType: InverterType, values: DecodedValues | undefined): InverterFlow {
  // Nobody knows the words of some inverters.
  if (!values) return {}
  const power = (field: keyof DecodedValues) => values[field]?.value ?? Number.NaN
  const sum = (fields: (keyof DecodedValues)[]) => fields.reduce((total, field) => total + power(field), 0)

  const runMode = values.RunMode.value ?? ''
  const isEps = runMode === epsMode
  // A Pardo measures its inputs' voltages and currents, and tells no power.
  const pv =
    familyOf(inverterType) === 'pardo'
      ? inputs.reduce((total, input) => total + power(`Vdc${input}`) * power(`Idc${input}`), 0)
      : sum(inputs.map(input => `PowerDc${input}` as const))
  const feedIn = power('feedInPower')
  // The older protocol has one figure for the whole inverter, on and off the grid, and one for the backup output.
  const isOlder = values.InverterPower !== undefined
  const backup = isOlder ? power('EPSAPower') : sum(phases.map(phase => `EPS${phase}Power` as const))
  const grid = phases.map(phase => `Grid${phase}Power` as const)
  // Its list may end before the phases that an inverter lacks.
  const inverter = isEps ? backup : sum(isOlder ? grid.filter(field => power(field)) : grid)
  const hasMeter = [feedIn, power('FeedInEnergy'), power('ConsumeEnergy')].some(value => value !== 0)
  return {
    yieldToday: values.Yield_Today.value,
    yieldTotal: values.Yield_Total.value,
    batSoc: power('BatteryCapacity'),
    powers: {
      pv,
      battery: power('BAT_Power'),
      grid: feedIn,
      inverter,
      load: (isOlder ? power('InverterPower') : inverter) - feedIn,
      hasMeter,
    },
    isEps,
    mode: workMode.getWorkMode(inverterType)?.[runMode],
  }
}

/** What stands at the nodes of the diagram. */
export function flowFigures(inverterType: InverterType, flow: InverterFlow): Partial<Record<FlowNode, string[]>> {
  const { pv, battery, inverter, grid, load, hasMeter } = flow.powers ?? {}
  const model = modelOf(inverterType)
  // A Quendle knows the site's load and feed-in without a meter.
  const knowsSite = hasMeter !== false || model?.family === 'quendle'
  return {
    pv: model?.family === 'alvire' ? [] : [magnitude(pv)],
    battery: model?.battery ? [magnitude(flow.batSoc, '%'), magnitude(battery)] : [],
    inverter: [magnitude(inverter)],
    grid: knowsSite && !flow.isEps ? [magnitude(grid)] : [],
    load: knowsSite ? [magnitude(load)] : [],
  }
}
