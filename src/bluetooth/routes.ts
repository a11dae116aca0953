import type { RouteRecordRaw } from 'vue-router'
import type { Tab } from '@/navigation/TabShell.vue'
import { isConnectionOpen } from '@/services/connectedInverter'

const tabs: readonly Tab[] = [
  { title: 'Home', icon: 'home-o', path: '/bluetooth/flow' },
  { title: 'Data', icon: 'bar-chart-o', path: '/bluetooth/data' },
]

/** The screens of a connected inverter. */
export const isItsScreen = (path: string): boolean => /^\/(bluetooth\/|bluetoothsetting|bth)/i.test(path)

/** The connection can end while a screen is still loading. */
export const connectFirst = ({ path }: { path: string }) =>
  isItsScreen(path) && !isConnectionOpen() ? { path: '/bluetoothlist', replace: true } : true

export const bluetoothRoutes: RouteRecordRaw[] = [
  { path: '/bluetoothlist', name: '/bluetoothlist', component: () => import('./DeviceList.vue') },
  {
    path: '/bluetooth',
    name: 'bluetooth',
    redirect: '/bluetooth/flow',
    props: { tabs },
    component: () => import('@/navigation/TabShell.vue'),
    children: [
      { path: '/bluetooth/flow', component: () => import('./HomeTab.vue') },
      { path: '/bluetooth/data', component: () => import('./DataTab.vue') },
    ],
  },
  {
    path: '/bluetoothsetting',
    name: '/bluetoothsetting',
    component: () => import('./SettingsMenu.vue'),
  },
]
