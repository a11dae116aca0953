import { type Choice, choices, is, type Place, type Rule, type Text } from '../../kit/page'
import { percent, seconds, wordHigh, wordLow } from '../../kit/rows'
import { decimals, high, low, whole } from '../../kit/words'

// How Quendle's settings block is laid out. Two settings often share a register; most of them share a word as well.

/** The low byte of a word and of its register; the high byte is another setting. */
export const lowByte = (word: number, reg: number) =>
  ({ read: low(word), reg, half: 'low', other: wordHigh(word) }) as const
/** The high byte of a word and of its register; the low byte is another setting. */
export const highByte = (word: number, reg: number) =>
  ({ read: high(word), reg, half: 'high', other: wordLow(word) }) as const

/** Most lists count their codes from 160 on. */
export const coded = (...texts: readonly Text[]): readonly Choice[] =>
  choices(...texts).map(({ text, code }) => ({ text, code: 160 + code }))
export const switches = coded('Disable', 'Enable')
export const isEnabled = (field: string): Rule => is(field, 161)

/** Percentages and seconds with two decimals. */
const inHundredths =
  (row: typeof percent): typeof percent =>
  (field, title, min, max, where) =>
    row(field, title, min, max, { fixed: 100, ...where })
export const finePercent = inHundredths(percent)
export const fineSeconds = inHundredths(seconds)

/** A fast trip time, which its register counts in steps of 0.02 s. */
export const fastTrip = (field: string, title: Text, { word, reg }: Place) =>
  seconds(field, title, '0.16', '1000.00', { read: decimals(2, whole(word, 50)), reg, fixed: 50 })
