/** Puts a register's value into the settings block. */
export type Place = (words: number[], value: number) => void
export type Half = 'low' | 'high'
export type WordByte = readonly [word: number, half: Half]

const setByte = (words: number[], [word, half]: WordByte, byte: number) => {
  const held = words[word] ?? 0
  words[word] = half === 'low' ? (held & 0xff00) | byte : (held & 0x00ff) | (byte << 8)
}

/** Each byte of the register has a word of its own. */
export const apart =
  (low: number, high: number): Place =>
  (words, value) => {
    words[low] = value & 0xff
    words[high] = value >> 8
  }

/** Each byte of the register goes into one byte of a word; a command byte leads nowhere. */
export const bytes =
  (low: WordByte | undefined, high: WordByte | undefined): Place =>
  (words, value) => {
    if (low) setByte(words, low, value & 0xff)
    if (high) setByte(words, high, value >> 8)
  }

/** One register for many times of day: the slot in the low three bits, then the hour, the minute in the high byte. */
export const timeSlots =
  (...slotWords: (number | undefined)[]): Place =>
  (words, value) => {
    const word = slotWords[value & 7]
    if (word !== undefined) words[word] = (value & 0xff00) | ((value & 0xff) >> 3)
  }

/** One register for many settings: one byte is the value, the other says whose, counted from 1. */
export const indexed =
  (valueByte: Half, ...places: WordByte[]): Place =>
  (words, value) => {
    const [high, low] = [value >> 8, value & 0xff]
    const place = places[(valueByte === 'low' ? high : low) - 1]
    if (place) setByte(words, place, valueByte === 'low' ? low : high)
  }
