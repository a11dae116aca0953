import type { RouteRecordRaw } from 'vue-router'
import { settingsScreen } from '@/settings/screens'
import { unbuilt } from '@/ui/unbuilt'

const settingsPaths = [
  '/bthpardobasic',
  '/bthpardoadvanced',
  '/bthpardosuper',
  '/bthpardosetdebug',
  '/bthquendlebasic',
  '/bthquendleadvanced',
  '/bthquendlesuper',
]

export const bluetoothRoutes: RouteRecordRaw[] = [
  { path: '/bluetoothlist', name: '/bluetoothlist', component: unbuilt('Device') },
  {
    path: '/bluetooth',
    name: 'bluetooth',
    redirect: '/bluetooth/flow',
    component: () => import('@/navigation/InnerOutlet.vue'),
    children: [
      { path: '/bluetooth/flow', component: unbuilt('Home') },
      { path: '/bluetooth/data', component: unbuilt('Data') },
    ],
  },
  { path: '/bluetoothsetting', name: '/bluetoothsetting', component: unbuilt('Setting') },
  ...settingsPaths.map(path => ({ path, name: path, component: settingsScreen(path) })),
]
