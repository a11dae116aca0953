import dayjs, { type Dayjs } from 'dayjs'
import { h, render } from 'vue'
import type { MessageKey } from '@/messages'
import { timeParts } from '@/services/timeOfDay'

export type PickerValue = string | number
export interface PickerOption {
  text: string
  value: PickerValue
  disabled?: boolean
}
/** The columns side by side; later ones may follow what is picked in earlier ones. */
export type PickerColumns = (picked: readonly PickerValue[]) => PickerOption[][]
/** A button under the columns that picks at once. */
export interface PickerShortcut {
  name: MessageKey
  values: PickerValue[]
}

let isPicking = false

/** Opens a picker from the bottom of the screen; undefined when the user cancels. */
export async function pickColumns(
  columns: PickerColumns,
  start: readonly PickerValue[],
  shortcut?: PickerShortcut,
): Promise<PickerValue[] | undefined> {
  // A double tap comes before the first picker covers the screen.
  if (isPicking) return undefined
  isPicking = true
  try {
    const { default: PickerSheet } = await import('./PickerSheet.vue')
    return await new Promise(resolve => {
      const place = document.body.appendChild(document.createElement('div'))
      const close = () => {
        render(null, place)
        place.remove()
      }
      render(h(PickerSheet, { columns, start, shortcut, onPicked: resolve, onClosed: close }), place)
    })
  } finally {
    isPicking = false
  }
}

/** One of a list, the present one first in view. */
export async function pickFrom<V extends PickerValue>(
  options: readonly { text: string; value: V; disabled?: boolean }[],
  present?: V,
): Promise<V | undefined> {
  const picked = await pickColumns(() => [[...options]], present === undefined ? [] : [present])
  return picked?.[0] as V | undefined
}

const range = (from: number, to: number, step = 1): PickerOption[] =>
  Array.from({ length: Math.floor((to - from) / step) + 1 }, (_, index) => {
    const text = String(from + index * step).padStart(2, '0')
    return { text, value: text }
  })

type Part = readonly [from: number, to: number, step?: number]

/** Columns for the parts of a moment. At the first and the last moment each part stops where the range does. */
const partsBetween =
  (first: readonly number[], last: readonly number[], parts: (picked: readonly PickerValue[]) => Part[]) =>
  (picked: readonly PickerValue[]): PickerOption[][] => {
    const isAt = (edge: readonly number[], column: number) =>
      picked.slice(0, column).every((part, index) => Number(part) === edge[index])
    return parts(picked).map(([from, to, step], column) =>
      range(isAt(first, column) ? first[column]! : from, isAt(last, column) ? last[column]! : to, step),
    )
  }

export const timeColumns = (minuteStep: number, min: string, max: string): PickerColumns =>
  partsBetween(timeParts(min), timeParts(max), () => [
    [0, 23],
    [0, 59, minuteStep],
  ])

/** A time of day as "08:30". */
export async function pickTime(
  present?: string,
  minuteStep = 1,
  min = '00:00',
  max = '23:59',
): Promise<string | undefined> {
  const picked = await pickColumns(timeColumns(minuteStep, min, max), present?.split(':') ?? [])
  return picked?.join(':')
}

const units = { month: 'YYYY-MM', day: 'YYYY-MM-DD', minute: 'YYYY-MM-DD HH:mm' } as const
type DateUnit = keyof typeof units

const numbers = (date: Dayjs) => date.format('YYYY-MM-DD-HH-mm').split('-').map(Number)

export const dateColumns = (unit: DateUnit, min: Dayjs, max: Dayjs): PickerColumns =>
  partsBetween(numbers(min), numbers(max), ([year, month]) => {
    const days = year && month ? dayjs(`${year}-${month}-01`).daysInMonth() : 31
    const whole: Part[] = [
      [0, 9999],
      [1, 12],
      [1, days],
      [0, 23],
      [0, 59],
    ]
    return whole.slice(0, { month: 2, day: 3, minute: 5 }[unit])
  })

/** A date as text, down to the unit given: "2026-05", "2026-05-01" or "2026-05-01 08:30". */
export async function pickDate(
  unit: DateUnit,
  present?: string,
  { min = dayjs().subtract(10, 'year'), max = dayjs().add(10, 'year'), withToday = false } = {},
): Promise<string | undefined> {
  const today = dayjs().format(units[unit])
  const picked = await pickColumns(
    dateColumns(unit, min, max),
    (present || today).split(/[- :]/),
    withToday ? { name: 'Today', values: today.split(/[- :]/) } : undefined,
  )
  if (!picked) return undefined
  const [date, time] = [picked.slice(0, 3).join('-'), picked.slice(3).join(':')]
  return time ? `${date} ${time}` : date
}

const leapYear = dateColumns('day', dayjs('2024-01-01'), dayjs('2024-12-31'))

/** A day of any year as "02-29"; the user sees the day first. */
export async function pickDayOfYear(present: string): Promise<string | undefined> {
  const picked = await pickColumns(
    ([day, month]) => leapYear(['2024', month!, day!]).slice(1).reverse(),
    present.split('-').reverse(),
  )
  return picked?.reverse().join('-')
}
