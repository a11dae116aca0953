import type { RouteRecordRaw } from 'vue-router'
import { unbuilt } from '@/app/unbuilt'
import { settingsScreen } from '@/settings/screens'

export const bluetoothRoutes: RouteRecordRaw[] = [
  { path: '/bluetoothlist', name: '/bluetoothlist', component: unbuilt('Device') },
  {
    path: '/bluetooth',
    name: 'bluetooth',
    redirect: '/bluetooth/flow',
    component: () => import('@/app/InnerOutlet.vue'),
    children: [
      { path: '/bluetooth/flow', component: unbuilt('Home') },
      { path: '/bluetooth/data', component: unbuilt('Data') },
    ],
  },
  { path: '/bluetoothsetting', name: '/bluetoothsetting', component: unbuilt('Setting') },
  { path: '/bthpardobasic', name: '/bthpardobasic', component: settingsScreen('/bthpardobasic') },
  { path: '/bthpardoadvanced', name: '/bthpardoadvanced', component: settingsScreen('/bthpardoadvanced') },
  { path: '/bthpardosuper', name: '/bthpardosuper', component: settingsScreen('/bthpardosuper') },
  { path: '/bthpardosetdebug', name: '/bthpardosetdebug', component: settingsScreen('/bthpardosetdebug') },
  { path: '/bthquendlebasic', name: '/bthquendlebasic', component: settingsScreen('/bthquendlebasic') },
  { path: '/bthquendleadvanced', name: '/bthquendleadvanced', component: settingsScreen('/bthquendleadvanced') },
  { path: '/bthquendlesuper', name: '/bthquendlesuper', component: settingsScreen('/bthquendlesuper') },
]
