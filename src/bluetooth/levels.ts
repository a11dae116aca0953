import type { MessageKey } from '@/messages'
import { levelRows } from '@/settings/menu/levels'

export interface Level {
  title: MessageKey
  icon: string
  path: string
  /** What its password opens; the first level needs none. */
  unlocks?: 2 | 3
  /** Its page goes through the cloud service. */
  needsSignIn?: true
}

const debug = { title: 'DebugSettings', icon: levelRows.rfControl.icon } as const

const quendle: readonly Level[] = [
  { ...levelRows.basic, path: '/bthquendlebasic' },
  { ...levelRows.advanced, path: '/bthquendleadvanced', unlocks: 2, needsSignIn: true },
  { ...levelRows.super, path: '/bthquendlesuper', unlocks: 3, needsSignIn: true },
]
const pardo: readonly Level[] = [
  { ...levelRows.basic, path: '/bthpardobasic' },
  { ...levelRows.advanced, path: '/bthpardoadvanced', unlocks: 2 },
  { ...levelRows.super, path: '/bthpardosuper', unlocks: 3 },
  { ...debug, path: '/bthpardosetdebug', unlocks: 3 },
]
const levels: Readonly<Record<number, readonly Level[]>> = { 19: quendle, 20: quendle, 21: quendle, 100: pardo }

/** The settings levels that an inverter offers over Bluetooth; most offer none. */
export const levelsOf = (inverterType = 0): readonly Level[] => levels[inverterType] ?? []
