import type { RouteRecordRaw } from 'vue-router'
import { askFirst } from '@/account/provisioning/password'
import { unbuilt } from '@/ui/unbuilt'
import type { ListName } from './lists/installerLists'

const home = () => import('./portal/PortalHome.vue')

const list = (name: ListName, path: string = name): RouteRecordRaw => ({
  path: `/agentHome/${path}`,
  props: { name },
  component: () => import('./lists/InstallerList.vue'),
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
  { path: '/product', name: 'product', component: unbuilt('News') },
  { path: '/newsdetail', name: 'newsdetail', component: unbuilt('News') },
  {
    path: '/agentHome',
    name: 'agentHome',
    component: () => import('./lists/ListShell.vue'),
    children: [
      list('agent'),
      list('user'),
      list('inverter'),
      list('sites'),
      list('EVCharger', 'evCharger'),
      list('Gridnook'),
      list('Thermlet'),
      list('inverterUp'),
    ],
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
    props: { next: '/agentnetworkconfig', exit: '/agentIndex/monitoring', revealable: true },
    component: () => import('@/account/provisioning/SiteNetworkPage.vue'),
  },
  {
    path: '/agentnetworkconfig',
    name: '/agentnetworkconfig',
    props: { exit: '/agentIndex/monitoring' },
    beforeEnter: askFirst('/agentsitecurrentwifi'),
    component: () => import('@/account/provisioning/BatchPage.vue'),
  },
  { path: '/firmwareUpgrade', name: 'firmwareUpgrade', component: unbuilt('firmware_upgrade') },
  { path: '/inverterUpgrade', name: '/inverterUpgrade', component: unbuilt('Inverter') },
  { path: '/evChargeUpgrade', name: '/evChargeUpgrade', component: unbuilt('EVCharger') },
  { path: '/AdapterUpgrade', name: '/AdapterUpgrade', component: unbuilt('Thermlet.Thermlet') },
  { path: '/GridnookUpgrade', name: '/GridnookUpgrade', component: unbuilt('Gridnook') },
]
