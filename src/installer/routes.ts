import type { RouteRecordRaw } from 'vue-router'
import { askFirst } from '@/account/provisioning/password'
import { perLaunch } from '@/services/stored'

const home = () => import('./portal/PortalHome.vue')
const lists = () => import('./lists/KeptLists.vue')
const hostPage = () => import('./HostPage.vue')

/** Through the history an old page comes back for a device of another kind: its list opens instead. */
const upgrade = (path: string, kind: string, list: string): RouteRecordRaw => ({
  path,
  name: path,
  props: { kind },
  beforeEnter() {
    const isOwn = perLaunch.get('UpgradeData') && [null, path].includes(perLaunch.get('upgradePage'))
    return isOwn ? true : { path: list, replace: true }
  },
  component: () => import('./upgrade/UpgradePage.vue'),
})

export const installerRoutes: RouteRecordRaw[] = [
  {
    path: '/agentIndex',
    name: 'agentIndex',
    redirect: '/agentIndex/news',
    component: () => import('./portal/PortalShell.vue'),
    children: [
      { path: '/agentIndex/news', component: home },
      { path: '/agentIndex/monitoring', component: home },
    ],
  },
  { path: '/product', name: 'product', component: hostPage },
  { path: '/newsdetail', name: 'newsdetail', props: { counted: true }, component: hostPage },
  {
    path: '/agentHome',
    name: 'agentHome',
    meta: { keepAlive: true },
    component: lists,
    // The one screen follows the path by itself.
    children: ['agent', 'user', 'inverter', 'sites', 'evCharger', 'Gridnook', 'Thermlet', 'inverterUp'].map(list => ({
      path: `/agentHome/${list}`,
      component: lists,
    })),
  },
  {
    path: '/agentaddenduser',
    name: '/agentaddenduser',
    meta: { keepAlive: true },
    component: () => import('./AddEndUser.vue'),
  },
  {
    path: '/agentsitecurrentwifi',
    name: '/agentsitecurrentwifi',
    props: { next: '/agentnetworkconfig', exit: '/agentIndex/monitoring' },
    component: () => import('@/account/provisioning/SiteNetworkPage.vue'),
  },
  {
    path: '/agentnetworkconfig',
    name: '/agentnetworkconfig',
    props: { exit: '/agentIndex/monitoring' },
    beforeEnter: askFirst('/agentsitecurrentwifi'),
    component: () => import('@/account/provisioning/BatchPage.vue'),
  },
  { path: '/firmwareUpgrade', name: 'firmwareUpgrade', component: () => import('./upgrade/FirmwareSample.vue') },
  upgrade('/inverterUpgrade', 'inverter', '/agentHome/inverterUp'),
  upgrade('/evChargeUpgrade', 'charger', '/agentHome/EVCharger'),
  upgrade('/AdapterUpgrade', 'thermlet', '/agentHome/Thermlet'),
  upgrade('/GridnookUpgrade', 'gridnook', '/agentHome/Gridnook'),
]
