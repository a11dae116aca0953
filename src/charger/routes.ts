import type { RouteRecordRaw } from 'vue-router'
import { unbuilt } from '@/ui/unbuilt'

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
  { path: '/chargersetting', name: 'chargersetting', component: unbuilt('Setting') },
  { path: '/chargerSettingsOperate', name: 'chargerSettingsOperate', component: unbuilt('Setting') },
  { path: '/settingtype', name: 'settingtype', component: unbuilt('Setting') },
  { path: '/EVsettingtype', name: 'EVsettingtype', component: unbuilt('Setting') },
  {
    path: '/evlocal',
    name: 'evlocal',
    redirect: '/evlocal/localflow',
    component: () => import('@/navigation/InnerOutlet.vue'),
    children: [
      { path: '/evlocal/localflow', meta: { keepAlive: true }, component: unbuilt('Home') },
      { path: '/evlocal/alarm', meta: { keepAlive: true }, component: unbuilt('Alarm') },
      { path: '/evlocal/data', meta: { keepAlive: true }, component: unbuilt('Data') },
    ],
  },
  { path: '/localEVsetFamily', name: 'localEVsetFamily', component: unbuilt('Setting') },
  { path: '/localEVsetOperation', name: 'localEVsetOperation', component: unbuilt('Setting') },
]
