import { type LegendFlag, persistent } from '@/services/stored'

/** A site's power begins with that of the panels and of the inverters, which show at first; these follow, in this order. */
const flags: readonly LegendFlag[] = [
  'LoadPowerFlag',
  'GridPowerFlag',
  'epsPowerFlag',
  'BatteryPowerFlag',
  'BatteryCapacityFlag',
  'ChargeFlag',
]

/** Which of a site's lines stay hidden until the user wants to see them. */
export const hiddenLines = (names: readonly string[]): string[] =>
  names.slice(2).filter((_, index) => persistent.get(flags[index]!) !== '1')

/** One that the site doesn't have counts as hidden. */
export function rememberLines(names: readonly string[], hidden: readonly string[]): void {
  for (const [index, flag] of flags.entries()) {
    const name = names[index + 2]
    persistent.set(flag, name !== undefined && !hidden.includes(name) ? 1 : 0)
  }
}
