import type { RouteRecordRaw } from 'vue-router'
import { askFirst } from '@/account/provisioning/password'
import { unbuilt } from '@/ui/unbuilt'

const home = () => import('./portal/PortalHome.vue')
const installerDevices = () => import('@/monitor/devices/InstallerDevices.vue')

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
    component: () => import('@/navigation/InnerOutlet.vue'),
    children: [
      { path: '/agentHome/agent', component: unbuilt('Agent') },
      { path: '/agentHome/user', component: unbuilt('User') },
      { path: '/agentHome/inverter', component: unbuilt('Inverter') },
      { path: '/agentHome/sites', component: unbuilt('Site') },
      { path: '/agentHome/evCharger', props: { kind: 'evCharger' }, component: installerDevices },
      { path: '/agentHome/Gridnook', component: unbuilt('Gridnook') },
      { path: '/agentHome/Thermlet', props: { kind: 'Thermlet' }, component: installerDevices },
      { path: '/agentHome/inverterUp', component: unbuilt('firmware_upgrade') },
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
