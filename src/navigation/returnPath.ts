import type { RouteLocationRaw } from 'vue-router'
import { perLaunch } from '@/services/stored'
import { router } from './router'
import { home } from './session'

// A screen that several others open finds here where its back arrow leads. One opened from a page that itself has to
// find its way back borrows the place and hands it back when it is left.

/** Opens a screen whose back arrow leads to `from`. */
export function openFrom(from: string, screen: RouteLocationRaw): void {
  perLaunch.set('setFrom', from)
  router.push(screen)
}

/** For a route that leads to such a screen in its own place. */
export function redirectFrom(from: string, path: string): RouteLocationRaw {
  perLaunch.set('setFrom', from)
  return { path, replace: true }
}

/** Where the back arrow leads. */
export const wayBack = (otherwise = home()): string => perLaunch.get('setFrom') || otherwise

/** Before opening a screen that leads back to `from` and then has to give the way back of that page again. */
export function lendReturnPath(from: string): void {
  perLaunch.set('setFromBefore', wayBack(''))
  perLaunch.set('setFrom', from)
}

/** The page that lent its way back has it again. */
export function returnLentPath(): void {
  const before = perLaunch.get('setFromBefore')
  if (before !== null) perLaunch.set('setFrom', before)
  perLaunch.remove('setFromBefore')
}
