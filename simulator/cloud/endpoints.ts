import type { Fields } from '../devices/namedFields.ts'
import type { Account, Region, World } from '../world.ts'

export type { Fields }

/** One area of the cloud service: its paths, apart by whether they need a sign-in. */
export interface CloudEndpoints {
  open?: Record<string, (fields: Fields, world: World, region: Region) => unknown>
  signedIn?: Record<string, (fields: Fields, world: World, account: Account) => unknown>
}

export function page<Row>(rows: readonly Row[], { current, size }: Fields) {
  const length = Number(size) || 10
  const start = Math.max(0, Number(current) - 1) * length
  return { rows: rows.slice(start, start + length), total: rows.length }
}
