import type { RouteRecordRaw } from 'vue-router'

export const localRoutes: RouteRecordRaw[] = [
  { path: '/localin', name: 'localin', component: () => import('./SignInPage.vue') },
  {
    path: '/local',
    name: 'local',
    redirect: '/local/localflow',
    props: {
      tabs: [
        { title: 'Home', icon: 'home-o', path: '/local/localflow' },
        { title: 'Alarm', icon: 'warning-o', path: '/local/alarm' },
        { title: 'Data', icon: 'bar-chart-o', path: '/local/data' },
      ],
    },
    component: () => import('@/navigation/TabShell.vue'),
    children: [
      { path: '/local/localflow', meta: { keepAlive: true }, component: () => import('./HomeTab.vue') },
      { path: '/local/alarm', meta: { keepAlive: true }, component: () => import('./AlarmTab.vue') },
      { path: '/local/data', meta: { keepAlive: true }, component: () => import('./DataTab.vue') },
    ],
  },
  { path: '/bdteststart', name: '/bdteststart', component: () => import('./selfTest/RunPage.vue') },
  { path: '/bdtestresult', name: '/bdtestresult', component: () => import('./selfTest/ReportPage.vue') },
]
