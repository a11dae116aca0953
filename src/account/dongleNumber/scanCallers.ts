import type { LocationQuery } from 'vue-router'
import type { SiteCard } from '@/services/api'
import { localSession } from '@/services/localSession'

/** The screens that open the camera, by the `code` with which they do. */
const callers: Record<string, string> = {
  1: '/scan',
  2: '/bindsn',
  3: '/wifi',
  4: '/localin',
  5: '/addsiteinfo',
  6: '/agentaddenduser',
}

export const callerOf = ({ code }: LocationQuery): string | undefined => callers[String(code)]

interface Scanned {
  text: string
  /** Which of the caller's numbers it is, where it has several. */
  index: number
}
let scanned: Scanned | undefined

/** Keeps what was read for the caller. */
export function handOver(text: string, query: LocationQuery): void {
  // That one asks for the dongle's password.
  if (callerOf(query) === '/localin') localSession.scannedPassword = text
  else scanned = { text, index: Number(query.index) }
}

/** Taken once: when the user comes back to the screen, what was typed or removed since counts. */
export function takeScanned(): Scanned | undefined {
  const taken = scanned
  scanned = undefined
  return taken
}

/** What the user chose on a caller's screen, which is built anew when he comes back. */
export const beforeScan: { siteId?: SiteCard['ids'] } = {}
