import { type Component, defineComponent, h } from 'vue'
import { unbuilt } from '@/app/unbuilt'

/** The one place where a settings path gets its screen. */
export function settingsScreen(path: string): () => Promise<Component> {
  return async () => {
    const { settingsPages } = await import('./pages')
    const load = settingsPages[path]
    if (!load) return unbuilt('Setting')()
    const [opened, { default: SettingsScreen }] = await Promise.all([load(), import('./SettingsScreen.vue')])
    return defineComponent({ name: 'SettingsPage', render: () => h(SettingsScreen, { opened }) })
  }
}
