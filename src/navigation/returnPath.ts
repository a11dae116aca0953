import { perLaunch } from '@/services/stored'
import { router } from './router'

// A screen that several others open finds here where its back arrow leads. One opened from a page that itself has to
// find its way back borrows the place and hands it back when it is left.

/** Opens a screen whose back arrow leads to `from`. */
export function openFrom(from: string, path: string): void {
  perLaunch.set('setFrom', from)
  router.push(path)
}

/** Where the back arrow leads. */
export const wayBack = (otherwise = '/'): string => perLaunch.get('setFrom') || otherwise

/** Before opening a screen that leads back to `from` and then has to give the way back of that page again. */
export function lendReturnPath(from: string): void {
  perLaunch.set('setFromBefore', wayBack(''))
  perLaunch.set('setFrom', from)
}

/** The page that lent its way back has it again. */
export function returnLentPath(): void {
  const before = perLaunch.get('setFromBefore')
  if (before) perLaunch.set('setFrom', before)
  perLaunch.remove('setFromBefore')
}
