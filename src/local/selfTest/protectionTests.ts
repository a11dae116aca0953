import { type InverterType, modelOf } from '@/device/models'
import { t } from '@/messages'
import { ifNull } from '@/services/filters'
import type { SelfTestBlock } from '@/services/setapi'

/** The protections by their device numbers, two stages each, as the inverter tests them. */
const tests = ['59.S2', '27.S1', '27.S2', '81>.S1', '81<.S1', '81>.S2', '81<.S2', '59.S1'] as const
type Test = (typeof tests)[number]

/** What the inverter measured in each test that has come to its end, as it reports it. */
export type TestResults = Readonly<Partial<Record<Test, readonly number[]>>>

/** The dongle's `data`: the step reached, two numbers of no use here, then eleven for each test. */
const [firstBlock, blockLength] = [3, 11]
const firstStep = 2
const lastStep = firstStep + tests.length - 1

/** undefined when the dongle answers anything but a list. */
export function dataOf(reply: SelfTestBlock | string | null): readonly number[] | undefined {
  const data = typeof reply === 'object' ? reply?.data : undefined
  return Array.isArray(data) ? data : undefined
}

export const isComplete = ([step]: readonly number[]): boolean => step === lastStep

/** Blocks of tests that the inverter hasn't come to, or that don't arrive whole, are no results. */
export function resultsIn(data: readonly number[]): TestResults {
  const [step = 0] = data
  if (step < firstStep || step > lastStep) return {}
  const blocks = tests.slice(0, step - firstStep + 1).map((test, index) => {
    const start = firstBlock + index * blockLength
    return [test, data.slice(start, start + blockLength)] as const
  })
  return Object.fromEntries(blocks.filter(([, block]) => block.length === blockLength))
}

interface Table {
  columns: readonly Test[]
  /** The threshold, what was measured at first and at the end, the time set, and the time taken. */
  rows: readonly (readonly [label: string, place: number, unit: string])[]
}

const times = [
  ['Tt:', 1, 'ms'],
  ['To:', 4, 'ms'],
] as const
const tables: readonly Table[] = [
  {
    columns: ['59.S1', '59.S2', '27.S1', '27.S2'],
    rows: [['Vt:', 0, 'V'], ['Vs:', 2, 'V'], ['Vo:', 3, 'V'], ...times],
  },
  {
    columns: ['81>.S1', '81<.S1', '81>.S2', '81<.S2'],
    rows: [['Ft:', 0, 'Hz'], ['Fs:', 2, 'Hz'], ['Fo:', 3, 'Hz'], ...times],
  },
]

/** The first two numbers of a block hold for every phase; then each phase has three of its own. */
const placeOf = (place: number, phase: number) => (place < 2 ? place : place + 3 * phase)

/** This one takes seconds; all others are over within some milliseconds. */
const unitOf = (unit: string, test: Test) => (unit === 'ms' && test === '59.S1' ? 's' : unit)

/** A Jessop reports on one of its phases. */
function reportsEachPhase(inverterType: InverterType): boolean {
  const inverter = modelOf(inverterType)
  return inverter?.phases === 3 && inverter.family !== 'jessop'
}

/** The report as it shows: two tables for each phase, "-" where there is no result. */
export function reportOf(results: TestResults, inverterType: InverterType) {
  return ['R', 'S', 'T'].map((name, phase) => {
    const measured = phase === 0 || reportsEachPhase(inverterType) ? results : {}
    return {
      name: `${t('Phase')} ${name}`,
      tables: tables.map(({ columns, rows }) => ({
        columns,
        rows: [
          ...rows.map(([label, place, unit]) => ({
            label,
            cells: columns.map(test => ifNull(measured[test]?.[placeOf(place, phase)], unitOf(unit, test))),
          })),
          { label: t('Status'), cells: columns.map(test => (measured[test] ? 'OK' : '-')) },
        ],
      })),
    }
  })
}
