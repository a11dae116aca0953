import { bit, type Rule } from '../../kit/page'
import { wordHigh, wordLow } from '../../kit/rows'

// How Gossam's settings block is laid out: register n lies in word n - 1.

export const speaksItalian: Rule = device => !!wordHigh(167)(device)
export const hasMeterDirection: Rule = device => !!wordLow(167)(device)

/** What the model can do, bit by bit. */
export const feature = (index: number, wanted: 0 | 1 = 1) => bit(170, index, wanted)
