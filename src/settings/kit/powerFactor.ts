import { fixedTwo, mulFunction } from '@/services/validators'
import type { Choice, Device, FormField, FormRow, Protocol, Read, Rule, Text, Value, Write } from './page'
import { all, picked } from './page'
import { isByte, within } from './rows'
import { whole } from './words'

// The power-factor form: a mode, up to five values that belong to it, and one Save for them all.
// Both protocols hold mode and values in the same six places, the register protocol as hundredths.

const firstWord = 13
const values = ['P2Value', 'P3Value', 'P4Value', 'P5Value', 'P6Value'] as const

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
}

export function powerFactorForm(options: PowerFactorOptions): FormRow {
  const modes: readonly Choice[] = ['Off', ...options.excited, 'PF(P)', 'Q(u)', 'Q-Set'].map((text, code) => ({
    text,
    code,
  }))
  const offered = ({ gridCode }: Device): readonly Choice[] => {
    const row = options.offered.find(({ grid }) => gridCode !== undefined && grid.includes(gridCode))
    return (row?.modes ?? options.otherwise).map(code => modes[code]!)
  }
  const scale = options.protocol === 'register' ? 100 : 1
  const curve = all(picked('factMode', 3), options.curve ?? (() => true))
  const fraction = (field: string, title: string, min: string, when: Rule): FormField => ({
    widget: 'entry',
    field,
    title,
    when,
    keyboard: 'number',
    min,
    max: '1.00',
    read: readOf(field, scale),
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
        read: whole(firstWord),
      },
      fraction('P2Value', 'PFValue', '0.80', picked('factMode', 1, 2)),
      fraction('P3Value', 'UpperLimit', '0.90', curve),
      fraction('P4Value', 'LowerLimit', '0.90', curve),
      fraction('P5Value', 'PowerLow', '0.00', curve),
      fraction('P6Value', 'PowerUp', '0.00', curve),
    ],
    write: options.protocol === 'register' ? registers : record,
  }
}

const readOf = (field: string, scale: number): Read => whole(firstWord + 1 + values.indexOf(field as 'P2Value'), scale)

/** Hundredths of a value as typed, else as in force; fields that don't show go out as well. */
function hundredths(device: Device, field: string): number | undefined {
  const value: Value | undefined = device.picked(field) ?? device.value(field)
  return value === undefined ? undefined : mulFunction(value || 0, 100)
}

function registers(device: Device): Write | undefined {
  const bytes = [device.picked('factMode'), ...values.map(field => hundredths(device, field))].map(Number)
  if (!bytes.every(isByte)) return undefined
  const [mode, p2, p3, p4, p5, p6] = bytes as [number, number, number, number, number, number]
  return {
    registers: [
      { reg: 24, val: 256 * p2 + mode },
      { reg: 25, val: 256 * p4 + p3 },
      { reg: 26, val: 256 * p6 + p5 },
    ],
    spelled: 'Data',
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
