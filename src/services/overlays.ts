import { shallowReactive } from 'vue'

/** What is open over the screen: the phone's back key is for it, and not for the screen. */
export interface Overlay {
  /** The user steps back. */
  back(): void
  /** The screen is left in another way. */
  leave?(): void
}

/** In the order in which they opened. */
export const overlays = shallowReactive(new Set<Overlay>())
