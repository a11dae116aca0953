/*
 * Loads a page or menu by its path and wraps its screen in a component that either draws it or
 * redirects.
 */
import { type Component, defineComponent, h } from 'vue'
import { router } from '@/navigation/router'
import { detour } from './access'

/** The one place where a settings path gets its screen. */
export function settingsScreen(path: string): () => Promise<Component> {
  return async () => {
    const { settingsMenus, settingsPages } = await import('./pages')
    // The path must be a key of one of the two maps; a page goes before a menu.
    const opened = await (settingsPages[path] ?? settingsMenus[path])!()
    const { screen, families, level, ...props } = opened
    const { default: Screen } = await screen()
    return defineComponent({
      name: 'SettingsPage',
      setup() {
        const elsewhere = detour(opened)
        if (elsewhere) router.replace(elsewhere)
        return () => (elsewhere ? undefined : h(Screen, props))
      },
    })
  }
}
