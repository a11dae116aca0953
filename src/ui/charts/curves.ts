import { toNumber } from '@/services/validators'
/** The lines of a day's chart. */
export interface Curves {
  /** Times of day. */
  labels: string[]
  series: {
    /** A whole text, with the unit. */
    name: string
    colour: string
    values: string[]
  }[]
}

/** "2026-05-01 13:05:00" is labelled 13:05. */
export const timeOfDay = (dateAndTime: string | null | undefined): string =>
  String(dateAndTime ?? '')
    .replace(/^.* /, '')
    .split(':', 2)
    .join(':')

/** A sample that lacks a value draws it at 0. */
export const drawn = (value: number | null | undefined): string => (toNumber(value) || 0).toFixed(1)
