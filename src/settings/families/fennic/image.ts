import { bit, type Rule } from '../../kit/page'
import { wordHigh, wordLow } from '../../kit/rows'

// How Fennic's settings block is laid out: register n lies in word n - 1, but for what stands here.

/** Word 153 holds flags and belongs to no register, so registers 154 to 158 lie in the words of the same numbers. */
export const behindFlags = (reg: 154 | 155 | 156 | 157 | 158) => ({ word: reg, reg })
export const speaksItalian: Rule = device => !!wordHigh(153)(device)
export const hasMeterDirection: Rule = device => !!wordLow(153)(device)

/** What the model can do, bit by bit. */
export const feature = (index: number, wanted: 0 | 1 = 1) => bit(159, index, wanted)
