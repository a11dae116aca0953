import type { RouteRecordRaw } from 'vue-router'

const tabs = (shell: string) => [
  { title: 'Home', icon: 'home-o', path: `${shell}/localflow` },
  { title: 'Alarm', icon: 'warning-o', path: `${shell}/alarm` },
  { title: 'Data', icon: 'bar-chart-o', path: `${shell}/data` },
]

export const localRoutes: RouteRecordRaw[] = [
  { path: '/localin', name: 'localin', component: () => import('./SignInPage.vue') },
  {
    path: '/local',
    name: 'local',
    redirect: '/local/localflow',
    props: { tabs: tabs('/local') },
    component: () => import('@/navigation/TabShell.vue'),
    children: [
      { path: '/local/localflow', meta: { keepAlive: true }, component: () => import('./HomeTab.vue') },
      { path: '/local/alarm', meta: { keepAlive: true }, component: () => import('./AlarmTab.vue') },
      { path: '/local/data', meta: { keepAlive: true }, component: () => import('./DataTab.vue') },
    ],
  },
  {
    path: '/evlocal',
    name: 'evlocal',
    redirect: '/evlocal/localflow',
    props: { tabs: tabs('/evlocal') },
    component: () => import('@/navigation/TabShell.vue'),
    children: [
      {
        path: '/evlocal/localflow',
        meta: { keepAlive: true },
        component: () => import('./charger/ChargerHomeTab.vue'),
      },
      {
        path: '/evlocal/alarm',
        meta: { keepAlive: true },
        props: { charger: true },
        component: () => import('./AlarmTab.vue'),
      },
      { path: '/evlocal/data', meta: { keepAlive: true }, component: () => import('./charger/ChargerDataTab.vue') },
    ],
  },
  { path: '/bdteststart', name: '/bdteststart', component: () => import('./selfTest/RunPage.vue') },
  { path: '/bdtestresult', name: '/bdtestresult', component: () => import('./selfTest/ReportPage.vue') },
]
