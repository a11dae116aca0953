import { layouts, olderLayout } from './inverterWords'
import { byType, type InverterType } from './models'
import { type DecodedValue, decode, type Layout, type Words } from './realtime'

/** Screens add these up for any model, so every inverter has them: what a model lacks is 0. */
const commonFields = [
  'Yield_Today',
  'Yield_Total',
  'PowerDc1',
  'PowerDc2',
  'PowerDc3',
  'PowerDc4',
  'PowerDc5',
  'PowerDc6',
  'PowerDc7',
  'PowerDc8',
  'PowerDc9',
  'PowerDc10',
  'PowerDc11',
  'PowerDc12',
  'BAT_Power',
  'feedInPower',
  'GridAPower',
  'GridBPower',
  'GridCPower',
  'FeedInEnergy',
  'ConsumeEnergy',
  'RunMode',
  'EPSAPower',
  'EPSBPower',
  'EPSCPower',
] as const

type CommonField = (typeof commonFields)[number]
type Layouts = typeof layouts
type ModelField = { [T in keyof Layouts]: keyof Layouts[T] }[keyof Layouts] | keyof typeof olderLayout

/** An inverter's values by field; those beyond the common ones are there when its model measures them. */
export type DecodedValues = Record<CommonField, DecodedValue> & { [F in ModelField]?: DecodedValue }

const lacking = Object.fromEntries(commonFields.map(field => [field, { value: 0 }])) as Record<
  CommonField,
  DecodedValue
>

export const invAdres = {
  /** Nothing for a type whose words are not known. */
  getRealTimeData(inverterType: InverterType, words: Words): DecodedValues | undefined {
    const layout = byType<Layout>(layouts, inverterType)
    return layout && { ...lacking, ...decode(layout, words) }
  },

  /** The same from an inverter that speaks the older protocol. */
  getOlderData: (words: Words): DecodedValues => ({ ...lacking, ...decode(olderLayout, words) }),
}
