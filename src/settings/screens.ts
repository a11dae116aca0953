import { type Component, defineComponent, h } from 'vue'
import { unbuilt } from '@/ui/unbuilt'

type Screen = Promise<{ default: Component }>

/** Menus read nothing from the device, so they have no table. */
const menus: Readonly<Record<string, () => Screen>> = {
  '/setting': () => import('./menu/SettingsMenu.vue'),
  '/rfcontrol': () => import('./relays/RelayMenu.vue'),
}

async function withProps(screen: Screen, props: object): Promise<Component> {
  const { default: Screen } = await screen
  return defineComponent({ name: 'SettingsPage', render: () => h(Screen, props) })
}

/** The one place where a settings path gets its screen. */
export function settingsScreen(path: string): () => Promise<Component> {
  return async () => {
    const menu = menus[path.replace('/bd', '/')]
    if (menu) return withProps(menu(), { road: path.startsWith('/bd') ? 'dongle' : 'cloud' })

    const { settingsPages } = await import('./pages')
    // A family's menu of levels belongs to its quick settings.
    const listsLevels = path.endsWith('setlist')
    const load = settingsPages[listsLevels ? path.replace('list', '') : path]
    if (!load) return unbuilt('Setting')()
    const opened = await load()
    if (listsLevels) return withProps(import('./menu/LevelMenu.vue'), opened)
    if ('passwords' in opened.page) return withProps(import('./menu/QuickSettingsScreen.vue'), opened)
    if ('relay' in opened.page) return withProps(import('./relays/RelayScreen.vue'), opened)
    return withProps(import('./SettingsScreen.vue'), opened)
  }
}
