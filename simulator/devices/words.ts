/** Words from the first one on. */
export const from = (first: number, ...words: number[]): Record<number, number> =>
  Object.fromEntries(words.map((word, index) => [first + index, word & 0xffff]))

/** A time of day in one word; models differ in the byte that holds the hour. */
export const hourLow = (hour: number, minute = 0) => minute * 256 + hour
export const hourHigh = (hour: number, minute = 0) => hour * 256 + minute
