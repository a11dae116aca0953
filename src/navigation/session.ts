import { ref } from 'vue'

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
