import { onActivated, onDeactivated, onMounted, ref } from 'vue'
import { createRouter, createWebHashHistory, type RouteRecordNameGeneric, type RouterHistory } from 'vue-router'
import { routes } from './routes'
import { renewCache } from './session'
import { nextSlide, type Slide } from './slide'
import { store } from './store'

/** How the next screen comes in. */
export const slide = ref<Slide>('forward')

let previous: RouteRecordNameGeneric

/** Name of the route that the user came from. */
export const previousRoute = () => previous

/**
 * For a screen that is kept: runs `load` at every showing, the first included, except when the user comes back from one
 * of the routes named.
 */
export function loadOnEntry(load: () => void, { exceptFrom = [] }: { exceptFrom?: string[] } = {}): void {
  let away = false
  onMounted(load)
  onDeactivated(() => {
    away = true
  })
  onActivated(() => {
    if (away && !exceptFrom.includes(String(previous))) load()
    away = false
  })
}

export function createAppRouter(history: RouterHistory, table = routes) {
  const router = createRouter({ history, routes: table })
  router.afterEach((to, from, failure) => {
    if (failure) return
    window.scrollTo(0, 0)
    previous = from.name
    renewCache()
    const next = nextSlide(store.routerChange, to.name)
    slide.value = next.slide
    store.routerChange = [...next.seen]
  })
  return router
}

export const router = createAppRouter(createWebHashHistory())
