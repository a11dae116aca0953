import { onScopeDispose, type Ref, watch } from 'vue'
import type { RouteLocation } from 'vue-router'
import { type Overlay, overlays } from '@/services/overlays'
import { router } from './router'
import { inTurn, stepBack } from './steps'

// Each overlay takes a step of the history, at the address of its screen: so the phone's back key comes to it first.
const { history } = router.options
const stepsTaken = () => Number(history.state.overlays ?? 0)

function keepInStep(): void {
  inTurn(async () => {
    await stepBack(stepsTaken() - overlays.size)
    while (stepsTaken() < overlays.size) history.push(history.location, { overlays: stepsTaken() + 1 })
  })
}

watch(() => overlays.size, keepInStep, { flush: 'sync' })
// What was open before the page was loaded anew has left its steps.
keepInStep()

history.listen(() => {
  for (const overlay of [...overlays].slice(stepsTaken())) overlay.back()
  // One that is still open wants its step again.
  keepInStep()
})

/** Whoever leaves a screen leaves what is open over it, and doesn't come back to it. */
export async function leaveOverlays(to: RouteLocation, from: RouteLocation): Promise<void> {
  if (to.path === from.path) return
  for (const overlay of overlays) {
    overlays.delete(overlay)
    overlay.leave?.()
  }
  await inTurn()
}

function useWhile(isOpen: Ref<boolean>, overlay: Overlay): void {
  watch(isOpen, open => (open ? overlays.add(overlay) : overlays.delete(overlay)), { immediate: true, flush: 'sync' })
  onScopeDispose(() => overlays.delete(overlay))
}

/**
 * For whatever opens over a screen: the phone's back key closes it. To be called while the screen is set up. Gives
 * whether a tap beside it closes it too: the second of the two quick taps that opened it doesn't.
 */
export function useOverlay(isOpen: Ref<boolean>): () => boolean {
  let opened = 0
  const close = () => {
    isOpen.value = false
  }
  useWhile(isOpen, { back: close, leave: close })
  watch(isOpen, () => (opened = performance.now()), { immediate: true, flush: 'sync' })
  return () => performance.now() - opened > 400
}

/** For what the phone's back key must not end without a word: as long as it lasts, the key does this instead. */
export const useBackKey = (lasts: Ref<boolean>, back: () => void): void => useWhile(lasts, { back })
