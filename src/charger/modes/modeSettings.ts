import { hourFirst } from '@/services/timeOfDay'
import type { RegisterValue } from '@/services/writers'
import type { SettingsBlock } from '@/settings/kit/page'

/** What the popups show of a charger's settings block: the word that holds it and the register that sets it. */
const places = {
  /** One of the work modes. */
  mode: { word: 1, reg: 2 },
  /** 0 off, 1 timed, 2 smart. */
  boostMode: { word: 11, reg: 11 },
  boostStart: { word: 12, reg: 12 },
  boostEnd: { word: 13, reg: 13 },
  /** In whole kWh. */
  smartEnergy: { word: 14, reg: 14 },
  smartEnd: { word: 15, reg: 15 },
  isStarted: { word: 24, reg: 29 },
  startTime: { word: 25, reg: 30 },
  endTime: { word: 26, reg: 31 },
  hasStartTime: { word: 27, reg: 32 },
  hasEndTime: { word: 28, reg: 33 },
} as const

type Setting = keyof typeof places

/** As the charger counts them; times of day hold the hour in their high byte. What was never read is undefined. */
export type ModeSettings = { [Name in Setting]?: number | undefined }

const entries = Object.entries(places) as [Setting, { word: number; reg: number }][]

export const modeSettings = (words: SettingsBlock): ModeSettings =>
  Object.fromEntries(entries.map(([setting, { word }]) => [setting, words[word]]))

/** The write that gives these settings, in their order; undefined when one of them is unknown. */
export function registersOf(settings: ModeSettings): RegisterValue[] | undefined {
  const registers: RegisterValue[] = []
  for (const [setting, { reg }] of entries) {
    if (!(setting in settings)) continue
    const val = settings[setting]
    if (val === undefined) return undefined
    registers.push({ reg, val })
  }
  return registers
}

/** "08:30"; "-" for a time that was never read. */
export const timeText = (word: number | undefined): string => (word === undefined ? '-' : hourFirst.read(word))
