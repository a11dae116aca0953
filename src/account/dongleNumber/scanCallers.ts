import type { LocationQuery, RouteLocationRaw } from 'vue-router'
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

/** Where the camera's caller finds what was read. */
export function handBack(text: string, query: LocationQuery): RouteLocationRaw | undefined {
  const path = callerOf(query)
  if (path === '/localin') {
    // It's the dongle's password, which an address would keep in the history.
    localSession.scannedPassword = text
    return path
  }
  return path && { path, query: { sn: text, index: query.index } }
}
