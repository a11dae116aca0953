import { bit8low, bit16, bit32 } from '@/services/registers'

/**
 * How a number lies in the words: `u8` is a word's low byte; 32 bits take a word (low half) and the next (high half);
 * `plain` is a number as it stands, sign and decimals included.
 */
type Encoding = 'u8' | 'u16' | 'i16' | 'u32' | 'i32' | 'plain'

/** The factor turns what the device counts into V, A, W, Hz, kWh, °C, % or seconds. */
export type Layout = Readonly<Record<string, readonly [encoding: Encoding, word: number, factor?: number]>>

/** The words of a reply, or nothing when it held none. */
export type Words = readonly (number | null | undefined)[] | null | undefined

/** `undefined` where the reply was too short to hold the value. */
export interface DecodedValue {
  value: number | undefined
}

const decoders: Record<Encoding, (word?: number, next?: number) => number | undefined> = {
  u8: word => bit8low(1, word),
  u16: word => bit16(1, word),
  i16: word => bit16(0, word),
  u32: (low, high) => bit32(1, low, high),
  i32: (low, high) => bit32(0, low, high),
  plain: value => value,
}

export function decode<L extends Layout>(layout: L, words: Words): Record<keyof L, DecodedValue> {
  const wordAt = (index: number) => words?.[index] ?? undefined
  const fields = Object.entries(layout).map(([name, [encoding, word, factor = 1]]) => {
    const counted = decoders[encoding](wordAt(word), wordAt(word + 1))
    return [name, { value: counted === undefined ? undefined : counted * factor }]
  })
  return Object.fromEntries(fields)
}
