import type { RouteRecordRaw } from 'vue-router'

export const chargerRoutes: RouteRecordRaw[] = [
  {
    path: '/chargerlist',
    name: 'chargerlist',
    meta: { keepAlive: true },
    component: () => import('./ChargerList.vue'),
  },
  { path: '/chargerdetail', name: 'chargerdetail', component: () => import('./ChargerDetail.vue') },
  { path: '/chargerdetailchart', name: '/chargerdetailchart', component: () => import('./ChargeHistory.vue') },
  {
    path: '/agentchargerlist',
    name: '/agentchargerlist',
    props: { installer: true },
    component: () => import('./ChargerList.vue'),
  },
  {
    path: '/agentchargerdetail',
    name: '/agentchargerdetail',
    props: { installer: true },
    component: () => import('./ChargerDetail.vue'),
  },
  {
    path: '/agentchargerdetailchart',
    name: '/agentchargerdetailchart',
    props: { installer: true },
    component: () => import('./ChargeHistory.vue'),
  },
]
