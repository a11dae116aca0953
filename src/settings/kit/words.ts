import { bit8high, bit8low, bit16, bit32 } from '@/services/registers'
import { formatTime, type TimeWord, timeParts } from '@/services/timeOfDay'
import type { Read, Value } from './page'

// How values lie in a settings block: each helper takes word numbers and gives the way to read them.
// A missing word is an unread value.

const unsigned = 1
const signedFlag = 0

const from = (word: number, decode: (word: number) => Value | undefined): Read => {
  return words => {
    const value = words[word]
    return value === undefined ? undefined : decode(value)
  }
}

// A register that counts tens (scale 0.1) is multiplied, which stays exact.
const unscaled = (held: number, scale: number): number => (scale < 1 ? held * Math.round(1 / scale) : held / scale)

export const whole = (word: number, scale = 1): Read => from(word, held => unscaled(held, scale))
export const signed = (word: number, scale = 1): Read => from(word, held => unscaled(bit16(signedFlag, held)!, scale))
export const low = (word: number, scale = 1): Read => from(word, held => unscaled(bit8low(unsigned, held)!, scale))
export const high = (word: number, scale = 1): Read => from(word, held => unscaled(bit8high(unsigned, held)!, scale))
/** A bit; of several, the place (from 1 on) of the first that is set. */
export const oneBit = (word: number, ...bits: readonly number[]): Read =>
  from(word, value => bits.findIndex(index => (value >> index) & 1) + 1)
/** Two words, the low one first. */
export const double =
  (lowWord: number, highWord = lowWord + 1, scale = 1): Read =>
  words =>
    words[lowWord] === undefined || words[highWord] === undefined
      ? undefined
      : unscaled(bit32(unsigned, words[lowWord], words[highWord])!, scale)
/** Shown with all its decimals: 0.2 as "0.20". */
export const decimals =
  (count: number, read: Read): Read =>
  words => {
    const value = read(words)
    return value === undefined ? undefined : Number(value).toFixed(count)
  }
export const always =
  (value: Value): Read =>
  () =>
    value

/** A time of day in one word. */
export const timeOfDay = (word: number, form: TimeWord): Read => from(word, form.read)
/** A time of day in two words. */
export const hourAndMinute =
  (hour: number, minute = hour + 1): Read =>
  words =>
    words[hour] === undefined || words[minute] === undefined ? undefined : formatTime(words[hour], words[minute])
/** The start of the quarter in which a time of day lies. */
export const quarterHour =
  (time: Read): Read =>
  words => {
    const text = time(words)
    if (!text) return undefined
    const [hour, minute] = timeParts(text)
    return minute < 60 ? formatTime(hour, minute - (minute % 15)) : text
  }

const clockText = (year: number, month: number, day: number, hour: number, minute: number): string =>
  `${year}-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')} ${formatTime(hour, minute)}`

/** Of a device that doesn't tell its time: what the phone's clock shows when the settings arrive. */
export const phoneClock: Read = words => {
  const now = new Date()
  return words.length
    ? clockText(now.getFullYear(), now.getMonth() + 1, now.getDate(), now.getHours(), now.getMinutes())
    : undefined
}

/** A clock packed into bytes: minute and second, day and hour, year and month, from the word given on. */
export const packedClock =
  (minute: number, day = minute + 1, year = minute + 2): Read =>
  words => {
    const [m, d, y] = [words[minute], words[day], words[year]]
    if (m === undefined || d === undefined || y === undefined) return undefined
    return clockText(2000 + Math.trunc(y / 256), y % 256, Math.trunc(d / 256), d % 256, Math.trunc(m / 256))
  }
/** A clock in five words: minute, hour, day, month, year (counted from `since`). */
export const spreadClock =
  (minute: number, since = 0): Read =>
  words => {
    const [m, h, d, month, year] = words.slice(minute, minute + 5)
    if (m === undefined || h === undefined || d === undefined || month === undefined || year === undefined) return
    return clockText(since + year, month, d, h, m)
  }

/** A text out of several words, which needs them all. */
const joined =
  (first: number, count: number, join: (held: readonly number[]) => string): Read =>
  words => {
    const held = words.slice(first, first + count).filter(word => word !== undefined)
    return held.length === count ? join(held) : undefined
  }
/** Six bytes, the low one of each word first. */
export const macAddress = (first: number, radix: 10 | 16 = 16): Read =>
  joined(first, 3, held =>
    held
      .flatMap(word => [word % 256, Math.trunc(word / 256)])
      .map(byte => (radix === 16 ? byte.toString(16).padStart(2, '0') : byte))
      .join('-'),
  )
export const dotted = (first: number): Read => joined(first, 4, octets => octets.join('.'))
