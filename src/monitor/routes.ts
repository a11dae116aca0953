import type { RouteRecordRaw } from 'vue-router'
import { unbuilt } from '@/app/unbuilt'

export const monitorRoutes: RouteRecordRaw[] = [
  { path: '/siteList', name: 'siteList', component: () => import('./sites/SiteList.vue') },
  {
    path: '/main',
    name: 'main',
    redirect: '/main/sitedetail',
    component: () => import('@/app/InnerOutlet.vue'),
    children: [
      { path: '/main/sitedetail', name: 'Sitedetail', component: () => import('./sites/SiteHome.vue') },
      {
        path: '/main/device',
        name: 'device',
        meta: { keepAlive: true },
        component: () => import('./devices/DeviceTab.vue'),
      },
      { path: '/main/alarm', name: 'alarm', meta: { keepAlive: true }, component: unbuilt('Alarm') },
      { path: '/main/user', name: 'user', meta: { keepAlive: true }, component: () => import('@/account/UserTab.vue') },
    ],
  },
  { path: '/sitedetail', name: 'sitedetail', component: () => import('./sites/SiteHome.vue') },
  { path: '/sitedetailchart', name: 'sitedetailchart', component: unbuilt('Power') },
  {
    path: '/siteinvlist',
    name: '/Siteinvlist',
    meta: { keepAlive: true },
    component: () => import('./inverters/InverterList.vue'),
  },
  { path: '/battery', name: 'Battery', component: unbuilt('Battery') },
  { path: '/batterydetail', name: 'batteryDetail', component: unbuilt('Battery') },
  { path: '/BatteryDetailHis', name: 'BatteryDetailHis', meta: { keepAlive: true }, component: unbuilt('History') },
  { path: '/inverterdetail', name: 'inverterDetail', component: () => import('./inverters/InverterDetail.vue') },
  { path: '/electricity', name: '/Electricity', component: () => import('./TariffForm.vue') },
  { path: '/gridnookDetail', name: 'gridnookDetail', component: () => import('./devices/GridnookDetail.vue') },
  { path: '/agentsitelist', name: 'agentsitelist', component: unbuilt('siteList') },
  { path: '/agentsitedetail', name: 'agentsitedetail', component: unbuilt('Site') },
  { path: '/agentsitedetailChart', name: 'agentsitedetailChart', component: unbuilt('Power') },
  {
    path: '/agentsiteinvlist',
    name: 'agentsiteinvlist',
    props: { installer: true },
    component: () => import('./inverters/InverterList.vue'),
  },
  {
    path: '/agentinvdetail',
    name: 'agentinvdetail',
    props: { installer: true },
    component: () => import('./inverters/InverterDetail.vue'),
  },
  { path: '/agentbattery', name: 'agentbattery', component: unbuilt('Battery') },
  { path: '/agentbatterydetail', name: 'agentbatterydetail', component: unbuilt('Battery') },
  {
    path: '/agentchargerlist',
    name: '/agentchargerlist',
    props: { installer: true },
    component: () => import('@/charger/ChargerList.vue'),
  },
  {
    path: '/agentchargerdetail',
    name: '/agentchargerdetail',
    props: { installer: true },
    component: () => import('@/charger/ChargerDetail.vue'),
  },
  {
    path: '/agentchargerdetailchart',
    name: '/agentchargerdetailchart',
    props: { installer: true },
    component: () => import('@/charger/ChargeHistory.vue'),
  },
]
