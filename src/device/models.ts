/** An inverter's type as a device or the cloud sends it, or as its stored text; null before the first answer. */
export type InverterType = number | string | null | undefined

export type Family =
  | ('brommet' | 'pimbrel' | 'carrow' | 'quillon' | 'tarnel' | 'denwick' | 'alvire' | 'rossan' | 'sabrel' | 'gossam')
  | ('fennic' | 'orrin' | 'mordell' | 'sorvat' | 'quendle' | 'hollin' | 'jessop' | 'pardo' | 'lunnet')

export interface Model {
  family: Family
  /** Of the grid connection; 2 are the two lines of a split phase. */
  phases: 1 | 2 | 3
  battery?: true
  /** Whose charts show its output off the grid. */
  eps?: 'everyone' | 'owner'
  /** The page on which its settings begin: the menu of levels, or quick settings in front of it. */
  settings: string
  /** Its dongle may also speak the older protocol, with named fields in place of registers. */
  older?: true
}

/** Every inverter type that the app knows, by the number that it reports. */
export const models = {
  3: { family: 'brommet', phases: 1, battery: true, eps: 'everyone', settings: '/setting', older: true },
  4: { family: 'pimbrel', phases: 1, settings: '/setting', older: true },
  5: { family: 'carrow', phases: 3, battery: true, eps: 'everyone', settings: '/setting', older: true },
  6: { family: 'quillon', phases: 3, settings: '/setting', older: true },
  7: { family: 'tarnel', phases: 3, settings: '/setting', older: true },
  8: { family: 'denwick', phases: 1, settings: '/setting' },
  9: { family: 'alvire', phases: 1, battery: true, settings: '/setting' },
  10: { family: 'rossan', phases: 1, battery: true, eps: 'everyone', settings: '/setting' },
  11: { family: 'rossan', phases: 1, battery: true, eps: 'everyone', settings: '/setting' },
  12: { family: 'rossan', phases: 1, battery: true, eps: 'everyone', settings: '/setting' },
  13: { family: 'sabrel', phases: 2, battery: true, eps: 'everyone', settings: '/setting' },
  14: { family: 'gossam', phases: 3, battery: true, eps: 'everyone', settings: '/gossamset' },
  15: { family: 'fennic', phases: 1, battery: true, eps: 'everyone', settings: '/fennicset' },
  16: { family: 'orrin', phases: 3, settings: '/setting' },
  17: { family: 'mordell', phases: 2, battery: true, eps: 'owner', settings: '/setting' },
  18: { family: 'sorvat', phases: 1, settings: '/setting' },
  19: { family: 'quendle', phases: 1, battery: true, eps: 'owner', settings: '/setting' },
  20: { family: 'quendle', phases: 1, battery: true, eps: 'owner', settings: '/setting' },
  21: { family: 'quendle', phases: 1, battery: true, eps: 'owner', settings: '/setting' },
  22: { family: 'sorvat', phases: 1, settings: '/setting' },
  23: { family: 'hollin', phases: 1, battery: true, settings: '/hollinset' },
  24: { family: 'jessop', phases: 3, battery: true, settings: '/jessopset' },
  100: { family: 'pardo', phases: 3, settings: '/setting' },
  101: { family: 'pardo', phases: 3, settings: '/setting' },
  102: { family: 'lunnet', phases: 1, battery: true, settings: '/lunnetset' },
} satisfies Readonly<Record<number, Model>>

/** What the types differ in. A table says `undefined` of those for which nobody knows it. */
export type ByType<Of> = Readonly<Record<keyof typeof models, Of | undefined>>

export const byType = <Of>(
  table: Readonly<Record<number, Of | undefined>>,
  inverterType: InverterType,
): Of | undefined => table[Number(inverterType)]

export const modelOf = (inverterType: InverterType): Model | undefined => byType<Model>(models, inverterType)
/** Where an inverter's settings begin. */
export const settingsPath = (inverterType: InverterType): string => modelOf(inverterType)?.settings ?? '/setting'
export const familyOf = (inverterType: InverterType): Family | undefined => modelOf(inverterType)?.family

/** What an inverter tells of itself; how its words are read and written follows from both. */
export interface InverterKind {
  inverterType: InverterType
  transportType: number | string | null | undefined
}

/** Most speak in registers only; of the others the dongle tells it by a 1. */
export const speaksRegisters = ({ inverterType, transportType }: InverterKind): boolean =>
  !modelOf(inverterType)?.older || Number(transportType) === 1
