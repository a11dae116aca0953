/*
 * Defines the shape that each area of the cloud service fills in, and holds the paging and time
 * format that the areas share.
 */
import type { Fields } from '../devices/namedFields.ts'
import type { Account, Region, World } from '../world.ts'

export type { Fields }

/** One area of the cloud service: its paths, apart by whether they need a sign-in. */
export interface CloudEndpoints {
  open?: Record<string, (fields: Fields, world: World, region: Region) => unknown>
  signedIn?: Record<string, (fields: Fields, world: World, account: Account) => unknown>
}

export function page<Row>(rows: readonly Row[], { current, size }: Fields) {
  // Pages count from 1: page 3 of size 25 starts at row 50. A missing or zero size means 10.
  const length = Number(size) || 10
  const start = Math.max(0, Number(current) - 1) * length
  return { rows: rows.slice(start, start + length), total: rows.length }
}

export function timeText(time: Date) {
  // Uses local time, and the seconds are dropped.
  const two = (part: number) => String(part).padStart(2, '0')
  const date = [time.getFullYear(), two(time.getMonth() + 1), two(time.getDate())].join('-')
  return `${date} ${two(time.getHours())}:${two(time.getMinutes())}:00`
}
