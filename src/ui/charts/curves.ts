/** The lines of a day's chart. */
export interface Curves {
  /** Times of day. */
  labels: string[]
  series: {
    /** A whole text, with the unit. */
    name: string
    /** Left out, the chart takes the next of its own. */
    colour?: string
    values: string[]
  }[]
}

/** "2026-05-01 13:05:00" is labelled 13:05. */
export const timeOfDay = (dateAndTime: string): string =>
  dateAndTime
    .slice(dateAndTime.lastIndexOf(' ') + 1)
    .split(':', 2)
    .join(':')

/** A sample that lacks a value draws it at 0. */
export const drawn = (value: number | null | undefined): string => (value || 0).toFixed(1)
