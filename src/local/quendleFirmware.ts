import { decode, type Layout } from '@/device/realtime'
import type { SettingsBlock } from '@/settings/kit/page'

/** Where the settings block keeps the versions. */
const versions = {
  hub: ['u16', 16, 0.01],
  arc: ['u16', 17, 0.01],
  safe: ['u16', 18, 0.01],
  primaryDsp: ['u16', 19, 0.01],
  secondaryDsp: ['u16', 20, 0.01],
  bms: ['u16', 21, 0.01],
  arm: ['u16', 22, 0.01],
} satisfies Layout

/** What a Quendle tells of its parts in its settings block. */
export const quendleFirmware = (block: SettingsBlock) => ({
  versions: decode(versions, block),
  hubSerial: block.slice(226, 233).flatMap(characters).join(''),
})

export type Firmware = ReturnType<typeof quendleFirmware>

/** Two to a word, the high byte first. */
const characters = (word: number | undefined) =>
  word === undefined ? '--' : [word >> 8, word & 0xff].map(byte => (byte ? String.fromCharCode(byte) : '0'))
