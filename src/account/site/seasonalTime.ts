import dayjs from 'dayjs'

/** When the clocks go forward and when they go back, as the service keeps it; two empty texts for never. */
export type SeasonalTime = readonly [start: string, end: string]
export const noSeasonalTime: SeasonalTime = ['', '']

/** Message keys; the service counts them from 1. */
export const weekChoices = {
  month: [
    ...['January', 'February', 'March', 'April', 'May', 'June'],
    ...['July', 'August', 'September', 'October', 'November', 'December'],
  ],
  order: ['Positive', 'Reciprocal'],
  week: ['Week1', 'Week2', 'Week3', 'Week4', 'Week5'],
  weekday: ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'],
} as const
export type WeekPart = keyof typeof weekChoices

/** A change of the clocks, in both ways to say it. */
export interface ClockChange {
  ByDate: { day: string; time: string }
  ByWeek: Record<WeekPart, number> & { time: string }
}

export interface SeasonalChoice {
  kind: keyof ClockChange
  start: ClockChange
  end: ClockChange
}

export function newSeasonalChoice(now = dayjs()): SeasonalChoice {
  const time = now.format('HH:mm')
  const change = (): ClockChange => ({
    ByDate: { day: now.format('MM-DD'), time },
    ByWeek: { month: 1, order: 1, week: 1, weekday: 1, time },
  })
  return { kind: 'ByWeek', start: change(), end: change() }
}

/** "03-31 02:00", or "10;-1;7;03:00" for the last Sunday of October. */
export function seasonalTime({ kind, start, end }: SeasonalChoice): SeasonalTime {
  const text = ({ ByDate, ByWeek }: ClockChange) => {
    if (kind === 'ByDate') return `${ByDate.day} ${ByDate.time}`
    const { month, order, week, weekday, time } = ByWeek
    return [month, (order === 1 ? '+' : '-') + week, weekday, time].join(';')
  }
  return [text(start), text(end)]
}
