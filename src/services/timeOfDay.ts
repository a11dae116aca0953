/** A time of day as "08:30"; empty while either part is unknown. */
export function formatTime(hour: number | undefined, minute: number | undefined): string {
  if (hour === undefined || minute === undefined) return ''
  return [hour, minute].map(part => String(part).padStart(2, '0')).join(':')
}

/** Hour and minute of "08:30". */
export function timeParts(time: string | number): [hour: number, minute: number] {
  const [hour = Number.NaN, minute = Number.NaN] = String(time).split(':').map(Number)
  return [hour, minute]
}

/** How hour and minute lie in one register: devices differ in the byte that holds the hour. */
export interface TimeWord {
  read: (word: number) => string
  write: (time: string | number) => number
}
export const hourFirst: TimeWord = {
  read: word => formatTime(Math.trunc(word / 256), word % 256),
  write(time) {
    const [hour, minute] = timeParts(time)
    return hour * 256 + minute
  },
}
export const minuteFirst: TimeWord = {
  read: word => formatTime(word % 256, Math.trunc(word / 256)),
  write(time) {
    const [hour, minute] = timeParts(time)
    return minute * 256 + hour
  },
}
/** Counted in minutes. */
export const inMinutes: TimeWord = {
  read: word => formatTime(Math.trunc(word / 60), word % 60),
  write(time) {
    const [hour, minute] = timeParts(time)
    return hour * 60 + minute
  },
}
