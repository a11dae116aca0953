import { mustPositive, type Numeric } from '@/services/validators'
import type { Device, Place, SettingsPage, Text, Write } from '../kit/page'

/** A time within one day, again and again. */
export interface Period {
  /** 1 while it counts, else 0. */
  enabled: number
  /** A bit for each day, Monday first. */
  days: number
  /** As "08:30". */
  start: string
  end: string
  /** Of a Thermlet: a bit for each month, January first. */
  months?: number
  /** Of a charger: 1 bars it from charging, 2 limits it to a power in watts. */
  type?: number
  power?: number
}

/** A page of periods, of which a device keeps up to six. */
export interface PeriodsPage extends SettingsPage {
  periods: {
    /** Where the first of the slots begins. Each has five words and as many registers. */
    first: Place
    read: (slot: readonly number[]) => Period
    write: (period: Period) => readonly number[]
    /** What a new period starts with. */
    blank: Omit<Period, 'start' | 'end'>
    labels: Readonly<Record<'enabled' | 'days', Text>>
    /** They stand in the order of their times. */
    isSorted?: true
    /** Within which a limit has to lie. */
    powers?: (device: Device) => readonly [least: number, most: number]
    /** The dongle wants the list in a form of its own. */
    atDongle?: (periods: readonly Period[]) => Write
  }
}
type Table = PeriodsPage['periods']

const [slots, slotLength] = [6, 5]
export const mostPeriods = slots

/** Undefined while the device hasn't told all of them: a save writes every slot. */
export function periodsOf(device: Device, { first, read }: Table): Period[] | undefined {
  const words = Array.from({ length: slots * slotLength }, (_, index) => device.word(first.word + index))
  if (!words.every(word => word !== undefined)) return undefined
  return Array.from({ length: slots }, (_, slot) => words.slice(slot * slotLength, (slot + 1) * slotLength))
    .filter(slot => slot.some(word => word !== 0))
    .map(read)
}

/** All slots; those behind the last period are emptied. */
export const periodRegisters = (periods: readonly Period[], { first, write }: Table): Write => {
  const words = periods.flatMap(write)
  return {
    registers: Array.from({ length: slots * slotLength }, (_, index) => ({
      reg: first.reg + index,
      val: words[index] ?? 0,
    })),
  }
}

/** What keeps a period from being taken: a limit out of its bounds, an end that isn't behind the start. */
export const problemsOf = ({ type, power, start, end }: Period, [least, most]: readonly [number, number] = [0, 0]) => ({
  power: type === 2 && !mustPositive(power ?? '', least, most),
  time: start >= end,
})

/** A ban keeps its last limit, though its field may have held anything before it was hidden. */
export const limitOf = (typed: Numeric): number => (mustPositive(typed, 0, 0xffff) ? Number(typed) : 0)

export const byTime = (one: Period, other: Period): number =>
  (one.start + one.end).localeCompare(other.start + other.end)
