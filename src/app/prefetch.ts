import type { Router } from 'vue-router'

// Not every phone's web view tells when it is idle.
const idle = () =>
  new Promise(resolve => ('requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 200)))

/** Fetches the code of every screen, a few at a time, so that a first visit opens at once. */
export async function prefetchScreens(router: Router): Promise<void> {
  const screens = router.getRoutes().flatMap(route => Object.values(route.components ?? {}))
  const unfetched = screens.filter(screen => typeof screen === 'function') as (() => Promise<unknown>)[]
  while (unfetched.length > 0) {
    await idle()
    await Promise.allSettled(unfetched.splice(0, 3).map(fetch => fetch()))
  }
}
