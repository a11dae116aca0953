/*
 * Pins how register words turn into numbers and bits, at the values where the sign flips and where
 * input is missing.
 */
import { expect, test } from 'vitest'
import { bit8high, bit8low, bit16, bit32, hextobtye } from './registers'

test('words, bytes and double words are read with and without sign', () => {
  expect([32767, 32768, 65535].map(word => bit16(0, word))).toEqual([32767, -32768, -1])
  expect(bit16(1, 65535)).toBe(65535)
  // The low word comes before the high one: 1 and 1 give 1 + 1 × 65536 = 65537.
  expect([bit32(0, 0, 32768), bit32(0, 65535, 65535), bit32(0, 1, 1)]).toEqual([-2147483648, -1, 65537])
  expect(bit32(1, 0, 32768)).toBe(2147483648)
  // 0x12ff has the low byte 0xff, 255 or −1; 0x8001 has the high byte 0x80, 128 or −128.
  expect([bit8low(1, 0x12ff), bit8low(0, 0x12ff), bit8high(1, 0x8001), bit8high(0, 0x8001)]).toEqual([
    255, -1, 128, -128,
  ])
})

test('an unknown signedness or a missing word gives no value', () => {
  expect([bit16(2, 5), bit8low(2, 5), bit8high(2, 5), bit32(2, 5, 5)]).toEqual(Array(4).fill(undefined))
  expect([bit16(1, undefined), bit32(1, 5, undefined)]).toEqual([undefined, undefined])
})

test('bits come lowest first', () => {
  expect(hextobtye(5).join('')).toBe('1010000000000000')
  expect(hextobtye(0x8000).indexOf('1')).toBe(15)
})
