import type { RouteRecordRaw } from 'vue-router'
import { returnLentPath } from '@/navigation/returnPath'
import type { Tab } from '@/navigation/TabShell.vue'
import { localSession } from '@/services/localSession'
import { chooseInverter } from '@/services/presentDevice'

const tabs = (shell: string): readonly Tab[] => [
  { title: 'Home', icon: 'home-o', path: `${shell}/localflow` },
  { title: 'Alarm', icon: 'warning-o', path: `${shell}/alarm` },
  { title: 'Data', icon: 'bar-chart-o', path: `${shell}/data` },
]

/** The screens of the device behind the dongle. */
export const isAtDongle = (path: string): boolean => /^\/(local\/|evlocal|localEVset|settingtype|bd)/i.test(path)

/**
 * They open while somebody is signed in to the dongle, which ends with the app's memory, and for the device there:
 * another may have been chosen in the cloud meanwhile.
 */
export function signInFirst({ path }: { path: string }) {
  if (!isAtDongle(path)) return true
  if (localSession.password) {
    chooseInverter(localSession.device ?? { sn: '' })
    return true
  }
  returnLentPath()
  return { path: '/localin', replace: true }
}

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
