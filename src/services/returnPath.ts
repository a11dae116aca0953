import { perLaunch } from './stored'

// "setFrom" names the path that a screen's back arrow leads to. A screen opened from a page that itself has to find
// its way back borrows the key and hands it back when it is left.

/** Before opening a screen whose back arrow leads to `path`. */
export function lendReturnPath(path: string): void {
  perLaunch.set('setFromBefore', perLaunch.get('setFrom') ?? '')
  perLaunch.set('setFrom', path)
}

/** The path to go back to; the one that stood before holds again. */
export function takeReturnPath(): string {
  const path = perLaunch.get('setFrom') || '/'
  const before = perLaunch.get('setFromBefore')
  if (before) perLaunch.set('setFrom', before)
  perLaunch.remove('setFromBefore')
  return path
}
