import type { RouteRecordRaw } from 'vue-router'
import { isConnectionOpen } from '@/services/connectedInverter'
import { settingsScreen } from '@/settings/screens'

const settingsPaths = [
  '/bthpardobasic',
  '/bthpardoadvanced',
  '/bthpardosuper',
  '/bthpardosetdebug',
  '/bthquendlebasic',
  '/bthquendleadvanced',
  '/bthquendlesuper',
]

const tabs = [
  { title: 'Home', icon: 'home-o', path: '/bluetooth/flow' },
  { title: 'Data', icon: 'bar-chart-o', path: '/bluetooth/data' },
]

const connectFirst = () => isConnectionOpen() || '/bluetoothlist'

export const bluetoothRoutes: RouteRecordRaw[] = [
  { path: '/bluetoothlist', name: '/bluetoothlist', component: () => import('./DeviceList.vue') },
  {
    path: '/bluetooth',
    name: 'bluetooth',
    redirect: '/bluetooth/flow',
    props: { tabs },
    component: () => import('@/navigation/TabShell.vue'),
    children: [
      { path: '/bluetooth/flow', beforeEnter: connectFirst, component: () => import('./HomeTab.vue') },
      { path: '/bluetooth/data', beforeEnter: connectFirst, component: () => import('./DataTab.vue') },
    ],
  },
  {
    path: '/bluetoothsetting',
    name: '/bluetoothsetting',
    beforeEnter: connectFirst,
    component: () => import('./SettingsMenu.vue'),
  },
  ...settingsPaths.map(path => ({ path, name: path, component: settingsScreen(path) })),
]
