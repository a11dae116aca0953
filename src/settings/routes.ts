import type { RouteRecordRaw } from 'vue-router'
import { router } from '@/navigation/router'
import { settingsScreen } from './screens'

const placeholder = 'settings'

/** Gives every page and menu of `pages.ts` its route. */
export async function addSettingsRoutes(): Promise<void> {
  const { settingsMenus, settingsPages } = await import('./pages')
  if (!router.hasRoute(placeholder)) return
  router.removeRoute(placeholder)
  for (const path of Object.keys({ ...settingsMenus, ...settingsPages })) {
    router.addRoute({ path, name: path, component: settingsScreen(path) })
  }
}

/**
 * More than half of the app's paths are settings. It starts sooner when they follow the first screen, or come with it
 * when that is one of them.
 */
export const settingsRoutes: RouteRecordRaw[] = [
  {
    path: '/:page',
    name: placeholder,
    component: {},
    async beforeEnter({ fullPath }) {
      await addSettingsRoutes()
      return fullPath
    },
  },
]
