import type { RouteRecordRaw } from 'vue-router'
import { settingsScreen } from '@/settings/screens'

const settingsPages = ['adaptermain', 'adaptersettings', 'adapterstepsetting', 'adapterschedule']

export const thermletRoutes: RouteRecordRaw[] = [
  { path: '/adapterDetail', name: 'adapterDetail', component: () => import('./ThermletStatus.vue') },
  ...[...settingsPages, ...settingsPages.map(name => `bd${name}`)].map(name => ({
    path: `/${name}`,
    name,
    component: settingsScreen(`/${name}`),
  })),
]
