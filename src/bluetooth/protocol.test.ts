import { expect, test } from 'vitest'
import { CRC, protocol } from './protocol'

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex').toUpperCase().replace(/..\B/g, '$& ')
const bytes = (text: string) => Uint8Array.from(Buffer.from(text.replaceAll(' ', ''), 'hex'))

test('the checksum is that of Modbus', () => {
  expect(CRC.ToCRC16(Buffer.from('123456789'))).toBe('374B')
})

test.each([
  ['the information', protocol.read('information'), 'AA 55 07 01 05 0C 01'],
  ['real-time data', protocol.read('realTime'), 'AA 55 07 01 10 17 01'],
  ['the settings', protocol.read('settings'), 'AA 55 07 01 1A 21 01'],
  ['register 5 to be 1', protocol.setRegister(5, 1), 'AA 55 09 09 05 00 01 A2 A6'],
  ['register 68 to be 174', protocol.setRegister(68, '174'), 'AA 55 09 09 44 00 AE 62 16'],
  ['register 68 to be 175', protocol.setRegister(68, 175), 'AA 55 09 09 44 00 AF 62 16'],
])('the request for %s', (_, frame, expected) => {
  expect(hex(frame)).toBe(expected)
})

test.each([
  ['253.0 V', 23, 2530, 'AA 55 0A 09 17 00 E2 09'],
  ['a factor of −0.9', 73, -900, 'AA 55 0A 09 49 00 7C FC'],
  ['the password 2222', 0, '2222', 'AA 55 0A 09 00 00 AE 08'],
])('%s loses no byte on its way', (_, register, value, expected) => {
  const frame = hex(protocol.setRegister(register, value))
  expect(frame.slice(0, expected.length)).toBe(expected)
  expect(frame).toHaveLength(expected.length + 6)
})

test('the clock is set to the second', () => {
  expect(hex(protocol.setTime(24, '05', 12, 13, 45))).toMatch(/^AA 55 13 02 02 18 05 0C 0D 2D 00 .. ..$/)
})

test('an inverter tells what it is, as far as its reply goes', () => {
  const reply = Buffer.alloc(45)
  reply.write('H100J23060412\0 Pardo 50K    \0', 5)
  reply.writeUInt16LE(50_000, 33)
  reply.write('SWKR7M2', 35)
  reply.writeUInt16LE(100, 43)
  const known = { sn: 'H100J23060412', moduleName: 'Pardo 50K', ratedPower: 50_000 }
  expect(protocol.analyseInfo(reply)).toEqual({ ...known, wifiSN: 'SWKR7M2', inverterType: 100 })
  expect(protocol.analyseInfo(reply.subarray(0, 35))).toEqual({ ...known, wifiSN: '', inverterType: 0 })
})

test.each([
  ['AA 55 0B 00 90 01 02 03 04 FF FF', [0x0201, 0x0403]],
  ['AA 55 0C 00 90 01 02 03 04 05 FF FF', [0x0201, 0x0403, 5]],
  ['AA 55 07 00 90 FF FF', []],
  ['AA 55', []],
])('the words of %s', (reply, words) => {
  expect(protocol.analyseData(bytes(reply))).toEqual(words)
})

test.each([
  ['AA 55 07 00 80 00 00', 1, false],
  ['AA 55 07 00 81 00 00', 2, false],
  ['AA 55 07 00 82 00 00', 2, true],
  ['AA 55 07 00 00 00 00', 0, false],
  ['AA 55 08 00 80 00 00 00 00', 0, false],
  ['AA 55 04 00', 0, false],
])('the answer %s to a write', (reply, register, clock) => {
  expect([protocol.setRegisterResult(bytes(reply)), protocol.setTimeResult(bytes(reply))]).toEqual([register, clock])
})
