import type { DecodedValues } from '@/device/invAdres'
import { flowFigures, type InverterFlow, inverterFlow } from '@/local/inverterFlow'
import type { FlowNode } from '@/ui/flow/layouts'

const phases = ['GridAPower', 'GridBPower', 'GridCPower'] as const

/** Over Bluetooth the backup output doesn't count for the load. */
export function connectedFlow(inverterType: number | undefined, values: DecodedValues | undefined): InverterFlow {
  const flow = inverterFlow(inverterType, values)
  if (!flow.isEps || !values) return flow
  const output = phases.reduce((sum, phase) => sum + (values[phase].value ?? Number.NaN), 0)
  return { ...flow, powers: { ...flow.powers, load: output - (flow.powers?.grid ?? Number.NaN) } }
}

/** Only a meter tells what goes to the grid and to the loads. */
export function connectedFigures(
  inverterType: number | undefined,
  flow: InverterFlow,
): Partial<Record<FlowNode, string[]>> {
  const figures = flowFigures(inverterType, flow)
  return flow.powers?.hasMeter === false ? { ...figures, grid: [], load: [] } : figures
}
