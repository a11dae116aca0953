/** An inverter's type as the dongle sends it, or as its stored text; null before the first answer. */
export type InverterType = number | string | null | undefined

export const byType = <T>(table: Readonly<Record<number, T>>, inverterType: InverterType): T | undefined =>
  table[Number(inverterType)]
