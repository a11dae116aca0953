import { fixedTwo, mulFunction } from '@/services/validators'
import type { Choice, Device, FormField, FormRow, Protocol, Read, Rule, Text, Value, Write } from './page'
import { all, choices, picked } from './page'
import { isByte, within } from './rows'
import { whole } from './words'

// The power-factor form: a mode, up to five values that belong to it, and one Save for them all.

const values = ['P2Value', 'P3Value', 'P4Value', 'P5Value', 'P6Value'] as const

/** Where mode and values lie, and what the curve and its values are called. */
export interface PowerFactorLayout {
  /** The mode, then the values. */
  reads: readonly [Read, Read, Read, Read, Read, Read]
  regs: readonly [number, number, number]
  curveMode: 'PF(P)' | 'PF(P)2'
  /** The curve's four values, and the lowest that each can be. */
  points: readonly (readonly [title: Text, min: string])[]
}

/** Most families hold them in the same six places, in the register protocol as hundredths. */
const inSixWords = (scale: number): PowerFactorLayout => ({
  reads: [whole(13), whole(14, scale), whole(15, scale), whole(16, scale), whole(17, scale), whole(18, scale)],
  regs: [24, 25, 26],
  curveMode: 'PF(P)',
  points: [
    ['UpperLimit', '0.90'],
    ['LowerLimit', '0.90'],
    ['PowerLow', '0.00'],
    ['PowerUp', '0.00'],
  ],
})

export interface PowerFactorOptions {
  protocol: Protocol
  /** The pair of keys that names the two excited modes. */
  excited: readonly ['OverExcited', 'UnderExcited'] | readonly ['OverExcited1', 'UnderExcited1']
  /** The modes that grid codes offer; the first row that names the code holds. */
  offered: readonly { grid: readonly number[]; modes: readonly number[] }[]
  otherwise: readonly number[]
  /** Where the curve's four values show while its mode is picked. */
  curve?: Rule
  modeTitle?: Text
  layout?: PowerFactorLayout
}

export function powerFactorForm(options: PowerFactorOptions): FormRow {
  const layout = options.layout ?? inSixWords(options.protocol === 'register' ? 100 : 1)
  const modes = choices('Off', ...options.excited, layout.curveMode, 'Q(u)', 'Q-Set')
  const offered = ({ gridCode }: Device): readonly Choice[] => {
    const row = options.offered.find(({ grid }) => gridCode !== undefined && grid.includes(gridCode))
    return (row?.modes ?? options.otherwise).map(code => modes[code]!)
  }
  const curve = all(picked('factMode', 3), options.curve ?? (() => true))
  const fraction = (place: number, title: Text, min: string, when: Rule): FormField => ({
    widget: 'entry',
    field: values[place]!,
    title,
    when,
    keyboard: 'number',
    min,
    max: '1.00',
    read: layout.reads[place + 1],
    // A cleared field counts as 0, which only the two power points allow.
    problem: (text, device) => within(fixedTwo, min, '1.00')(text || '0', device),
  })
  return {
    widget: 'form',
    fields: [
      {
        widget: 'choice',
        field: 'factMode',
        title: options.modeTitle ?? 'ModeSelect',
        columns: offered,
        labels: modes,
        read: layout.reads[0],
      },
      fraction(0, 'PFValue', '0.80', picked('factMode', 1, 2)),
      ...layout.points.map(([title, min], index) => fraction(index + 1, title, min, curve)),
    ],
    write: options.protocol === 'register' ? device => registers(device, layout.regs) : record,
  }
}

/** Hundredths of a value as typed, else as in force; fields that don't show go out as well. */
function hundredths(device: Device, field: string): number | undefined {
  const value: Value | undefined = device.picked(field) ?? device.value(field)
  return value === undefined ? undefined : mulFunction(value || 0, 100)
}

function registers(device: Device, regs: PowerFactorLayout['regs']): Write | undefined {
  const bytes = [device.picked('factMode'), ...values.map(field => hundredths(device, field))].map(Number)
  if (!bytes.every(isByte)) return undefined
  const [mode, p2, p3, p4, p5, p6] = bytes as [number, number, number, number, number, number]
  return {
    registers: [
      { reg: regs[0], val: 256 * p2 + mode },
      { reg: regs[1], val: 256 * p4 + p3 },
      { reg: regs[2], val: 256 * p6 + p5 },
    ],
    spelled: 'record',
  }
}

function record(device: Device): Write | undefined {
  const mode = device.picked('factMode')
  if (mode === undefined) return undefined
  const fields: Record<string, Value> = { P1Value: mode }
  for (const field of values) {
    const held = hundredths(device, field)
    if (held !== undefined) fields[field] = held
  }
  return { item: 'PowerFactor', fields, bare: true }
}
