import { type GridCodes, gridCodes, italianGridCodes } from './gridCodes'
import { byType, type InverterType } from './models'

export interface GridCode {
  text: string
  code: number
}

export interface GridCodeList {
  ExceptItaly: GridCode[]
  OnlyItaly?: GridCode[]
}

const entries = (codes: GridCodes): GridCode[] =>
  Object.entries(codes).map(([code, text]) => ({ text, code: Number(code) }))

export const localSafety = {
  /** The choices in rising order of their codes; nothing for a type without a built-in list. */
  getSafety(inverterType: InverterType): GridCodeList | undefined {
    const codes = byType(gridCodes, inverterType)
    const italian = byType(italianGridCodes, inverterType)
    if (!codes) return undefined
    return { ExceptItaly: entries(codes), ...(italian && { OnlyItaly: entries(italian) }) }
  },
}
