import type { RouteRecordRaw } from 'vue-router'
import { accountRoutes } from '@/account/routes'
import { bluetoothRoutes } from '@/bluetooth/routes'
import { chargerRoutes } from '@/charger/routes'
import { installerRoutes } from '@/installer/routes'
import { localRoutes } from '@/local/routes'
import { monitorRoutes } from '@/monitor/routes'
import { persistent } from '@/services/stored'
import { settingsRoutes } from '@/settings/routes'
import { thermletRoutes } from '@/thermlet/routes'

declare module 'vue-router' {
  interface RouteMeta {
    /** The screen is kept, with all its state, while others show. */
    keepAlive?: boolean
  }
}

/** A remembered user goes on where the account belongs; everybody else signs in. */
export function startPath(): string {
  if (!persistent.get('remember')) return '/login'
  const role = Number(persistent.get('role'))
  if (role === 5) return '/siteList'
  return role === 3 ? '/agentIndex/news' : '/login'
}

export const routes: RouteRecordRaw[] = [
  { path: '/', redirect: startPath },
  ...accountRoutes,
  ...monitorRoutes,
  ...localRoutes,
  ...chargerRoutes,
  ...thermletRoutes,
  ...installerRoutes,
  ...bluetoothRoutes,
  ...settingsRoutes,
]
