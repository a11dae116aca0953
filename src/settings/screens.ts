import { type Component, defineComponent, h } from 'vue'
import { unbuilt } from '@/ui/unbuilt'

/** The one place where a settings path gets its screen. */
export function settingsScreen(path: string): () => Promise<Component> {
  return async () => {
    const { settingsMenus, settingsPages } = await import('./pages')
    const opened = await (settingsPages[path] ?? settingsMenus[path])?.()
    if (!opened) return unbuilt('Setting')()
    const { screen, families, ...props } = opened
    const { default: Screen } = await screen()
    return defineComponent({ name: 'SettingsPage', render: () => h(Screen, props) })
  }
}
