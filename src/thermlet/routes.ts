/*
 * Loads the status screen only once its route is visited.
 */
import type { RouteRecordRaw } from 'vue-router'

export const thermletRoutes: RouteRecordRaw[] = [
  { path: '/adapterDetail', name: 'adapterDetail', component: () => import('./ThermletStatus.vue') },
]
