/** A register word; undefined where the device sent none, which gives no value rather than 0. */
type Word = number | undefined

/** 1 reads a value as unsigned, 0 as signed (two's complement); anything else reads nothing. */
type Signedness = number

function withSign(signedness: Signedness, value: number, bits: number): number | undefined {
  if (signedness === 1) return value
  if (signedness === 0) return value < 2 ** (bits - 1) ? value : value - 2 ** bits
  return undefined
}

export const bit16 = (signedness: Signedness, word: Word): number | undefined =>
  word === undefined ? undefined : withSign(signedness, word, 16)

export const bit32 = (signedness: Signedness, low: Word, high: Word): number | undefined =>
  low === undefined || high === undefined ? undefined : withSign(signedness, low + high * 65536, 32)

export const bit8low = (signedness: Signedness, word: Word): number | undefined =>
  word === undefined ? undefined : withSign(signedness, word % 256, 8)

export const bit8high = (signedness: Signedness, word: Word): number | undefined =>
  word === undefined ? undefined : withSign(signedness, Math.floor(word / 256), 8)

/** The sixteen bits as the texts "0" and "1", bit 0 first; none for a missing word. */
export const hextobtye = (word: Word): string[] =>
  word === undefined ? [] : [...word.toString(2).padStart(16, '0')].reverse()
