import { ref } from 'vue'
import { endLocalSession } from '@/services/localSession'
import { roles } from '@/services/presentSite'
import { accountKeys, perLaunch, persistent } from '@/services/stored'

const homes: Readonly<Record<string, string>> = {
  [roles.installer]: '/agentIndex/news',
  [roles.owner]: '/siteList',
}

/** Where the account belongs; the sign-in while there is none. */
export const home = (): string => homes[persistent.get('role') ?? ''] ?? '/login'

/** Grows with each emptying of the cache; the root screen keeps no screen across two numbers. */
export const cacheNumber = ref(0)

let stale = false

/**
 * Forgets every kept screen, so that the next user sees nothing of the last one's. The screen in view stays until the
 * next change of route, which has to follow.
 */
export function dropCachedScreens(): void {
  stale = true
}

export function renewCache(): void {
  if (stale) cacheNumber.value++
  stale = false
}

/** However a sign-in ends, the next account finds neither site nor device, dongle or screen of the last one. */
export function forgetAccount(): void {
  persistent.remove(...accountKeys.persistent)
  perLaunch.remove(...accountKeys.perLaunch)
  endLocalSession()
  dropCachedScreens()
}
