import type { Numeric } from '@/services/validators'

// The frames that an inverter understands over Bluetooth. Numbers in replies come low byte first.

const readCommands = { information: 5, realTime: 16, settings: 26 } as const
export type Readable = keyof typeof readCommands

/** What an inverter tells of itself. */
export interface Information {
  /** Its serial. */
  sn: string
  moduleName: string
  /** In W. */
  ratedPower: number
  /** Registration number of its dongle. */
  wifiSN: string
  inverterType: number
}

const start = [0xaa, 0x55]
const bytesOf = (word: number): [low: number, high: number] => [word & 0xff, (word >> 8) & 0xff]

export const CRC = {
  /** CRC-16/MODBUS as four hexadecimal digits, those of the low byte first. */
  ToCRC16(bytes: Iterable<number>): string {
    let crc = 0xffff
    for (const byte of bytes) {
      crc ^= byte
      for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? (crc >> 1) ^ 0xa001 : crc >> 1
    }
    return bytesOf(crc)
      .map(byte => byte.toString(16).toUpperCase().padStart(2, '0'))
      .join('')
  },
}

/** Inverters count the checksum of a write over its bytes as UTF-8 text, in which most from 0x80 on turn into U+FFFD. */
function withChecksum(bytes: readonly number[]): Uint8Array {
  const text = new TextDecoder().decode(Uint8Array.from(bytes))
  const crc = Number.parseInt(CRC.ToCRC16(new TextEncoder().encode(text)), 16)
  return Uint8Array.from([...bytes, ...bytesOf(crc)])
}

const wordAt = (reply: Uint8Array, index: number): number => (reply[index] ?? 0) + 256 * (reply[index + 1] ?? 0)

export const protocol = {
  read(what: Readable): Uint8Array {
    const bytes = [...start, 7, 1, readCommands[what]]
    return Uint8Array.from([...bytes, ...bytesOf(bytes.reduce((sum, byte) => sum + byte))])
  },

  /** The year goes without its century. */
  setTime: (year: Numeric, month: Numeric, day: Numeric, hour: Numeric, minute: Numeric, second: Numeric = 0) =>
    withChecksum([...start, 0x13, 2, 2, ...[year, month, day, hour, minute, second].map(part => Number(part) & 0xff)]),

  /** A value beyond one byte takes one more, behind the low one. */
  setRegister(register: number, value: Numeric): Uint8Array {
    const [low, high] = bytesOf(Number(value))
    return high
      ? withChecksum([...start, 10, 9, register, 0, low, high])
      : withChecksum([...start, 9, 9, register, 0, low])
  },

  /** The reply is as long as it says. */
  lengthCheck: (reply: Uint8Array): boolean => reply.length >= 5 && wordAt(reply, 2) === reply.length,

  /** Its end got lost on the way. */
  isCutShort: (reply: Uint8Array): boolean => reply.length < wordAt(reply, 2),

  analyseInfo(reply: Uint8Array): Information {
    const text = (from: number, to: number) => new TextDecoder().decode(reply.subarray(from, to)).trim()
    return {
      sn: text(5, 18),
      moduleName: text(19, 32),
      ratedPower: wordAt(reply, 33),
      wifiSN: text(35, 42),
      inverterType: wordAt(reply, 43),
    }
  },

  /** The words of a real-time or settings reply, without the two bytes that end it. */
  analyseData(reply: Uint8Array): number[] {
    const data = reply.subarray(5, Math.max(5, reply.length - 2))
    return Array.from({ length: Math.ceil(data.length / 2) }, (_, index) => wordAt(data, 2 * index))
  },

  setTimeResult: (reply: Uint8Array): boolean => protocol.lengthCheck(reply) && reply[4] === 0x82,

  /** 0 refused, 1 acknowledged, 2 anything else. */
  setRegisterResult(reply: Uint8Array): 0 | 1 | 2 {
    if (!protocol.lengthCheck(reply) || reply[4] === 0) return 0
    return reply[4] === 0x80 ? 1 : 2
  },
}
