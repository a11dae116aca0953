import { computed } from 'vue'
import { useRoute, useRouter } from 'vue-router'

/**
 * What opens over a screen stands in the screen's address: so the phone's back key closes it, and not the screen. To be
 * called while the screen is set up.
 */
export function useOverlay<Name extends string>(names: readonly Name[]) {
  const route = useRoute()
  const router = useRouter()
  let left: unknown
  return {
    /** The one that is open. */
    shown: computed(() => names.find(name => name === route.query.details)),
    open: (name: string) => router.push({ query: { details: name } }),
    /** Takes the step back that opening added: the back key would open it again. */
    close() {
      // A double tap comes before the first step back has been taken.
      if (left === router.currentRoute.value) return
      left = router.currentRoute.value
      if (router.options.history.state.back === route.path) router.back()
      else router.replace(route.path)
    },
  }
}
