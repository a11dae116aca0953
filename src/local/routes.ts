import type { RouteRecordRaw } from 'vue-router'
import { unbuilt } from '@/app/unbuilt'

export const localRoutes: RouteRecordRaw[] = [
  { path: '/localin', name: 'localin', component: unbuilt('Local') },
  {
    path: '/local',
    name: 'local',
    redirect: '/local/localflow',
    component: () => import('@/app/InnerOutlet.vue'),
    children: [
      { path: '/local/localflow', meta: { keepAlive: true }, component: unbuilt('Home') },
      { path: '/local/alarm', meta: { keepAlive: true }, component: unbuilt('Alarm') },
      { path: '/local/data', meta: { keepAlive: true }, component: unbuilt('Data') },
    ],
  },
  { path: '/bdteststart', name: '/bdteststart', component: unbuilt('ItalySelftest') },
  { path: '/bdtestresult', name: '/bdtestresult', component: unbuilt('ItalySelftest') },
]
