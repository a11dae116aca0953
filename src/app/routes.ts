import type { RouteRecordRaw } from 'vue-router'
import { accountRoutes } from '@/account/routes'
import { bluetoothRoutes } from '@/bluetooth/routes'
import { chargerRoutes } from '@/charger/routes'
import { installerRoutes } from '@/installer/routes'
import { localRoutes } from '@/local/routes'
import { monitorRoutes } from '@/monitor/routes'
import { home } from '@/navigation/session'
import { roles } from '@/services/presentSite'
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
export const startPath = () => (persistent.get('remember') ? home() : '/login')

/** About the sites and devices of whoever is signed in. */
const isOfAccount = (path: string) =>
  /^\/(main|site|battery|inverter|charger|adapter|gridnook|electricity|bindsn|deleteAccount)/i.test(path)

/** An address can be typed, or come back with a browser's history: it opens for those whose screen it is. */
export function keepAccountsApart({ path }: { path: string }) {
  const isOpen = /^\/agent/i.test(path)
    ? persistent.get('role') === String(roles.installer)
    : Boolean(persistent.get('tokenId')) || !isOfAccount(path)
  return isOpen || { path: home(), replace: true }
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
