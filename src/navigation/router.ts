import { onActivated, onDeactivated, onMounted, type Ref, ref } from 'vue'
import { createRouter, createWebHashHistory, onBeforeRouteLeave, type RouteRecordNameGeneric } from 'vue-router'
import { leaveScreen } from '@/services/act'
import { renewCache } from './session'
import { nextSlide, type Slide } from './slide'
import { store } from './store'

/** How the screen of the latest change of route comes in. */
export const slide = ref<Slide>('forward')

let previous: RouteRecordNameGeneric

/** Empty until the app adds its routes. */
export const router = createRouter({ history: createWebHashHistory(), routes: [] })

// With each step back the browser would scroll the screen in view to where another step was left.
history.scrollRestoration = 'manual'

router.afterEach((to, from, failure) => {
  // Details that open over a screen leave it where it is.
  if (failure || to.path === from.path) return
  leaveScreen()
  window.scrollTo(0, 0)
  previous = from.name
  renewCache()
  const next = nextSlide(store.routerChange, to.name)
  slide.value = next.slide
  store.routerChange = next.seen
})

/** For a screen that is kept while others show: gives what brings the user back to where they had scrolled to. */
function usePlace(): () => void {
  let place = 0
  onBeforeRouteLeave(() => {
    place = window.scrollY
  })
  return () => window.scrollTo(0, place)
}

/**
 * For a list that is kept while what it opened shows: from there the user comes back to their place in it, and from the
 * paths named to a new one. Each has a number, by which the old one goes.
 */
export function useListNumber(newAfter: RegExp): Readonly<Ref<number>> {
  const number = ref(0)
  const returnToPlace = usePlace()
  let isOver = false
  onBeforeRouteLeave(({ path }) => {
    isOver = newAfter.test(path)
  })
  onActivated(() => {
    if (isOver) number.value++
    else returnToPlace()
  })
  return number
}

/**
 * For a screen that is kept while others show: runs `enter` at every showing, the first included, and tells it whether
 * the user is back from one of the routes named: then the place where they were is in view again.
 */
export function onEntry(enter: (isBack: boolean) => void, from: readonly string[]): void {
  let away = false
  const returnToPlace = usePlace()
  onMounted(() => enter(false))
  onDeactivated(() => {
    away = true
  })
  onActivated(() => {
    if (!away) return
    away = false
    const isBack = from.includes(String(previous))
    if (isBack) returnToPlace()
    enter(isBack)
  })
}
