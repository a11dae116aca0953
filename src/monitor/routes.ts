import type { RouteRecordRaw } from 'vue-router'

export const monitorRoutes: RouteRecordRaw[] = [
  { path: '/siteList', name: 'siteList', component: () => import('./sites/SiteList.vue') },
  {
    path: '/main',
    name: 'main',
    redirect: '/main/sitedetail',
    component: () => import('@/navigation/InnerOutlet.vue'),
    children: [
      { path: '/main/sitedetail', name: 'Sitedetail', component: () => import('./sites/SiteHome.vue') },
      {
        path: '/main/device',
        name: 'device',
        meta: { keepAlive: true },
        component: () => import('./devices/DeviceTab.vue'),
      },
      {
        path: '/main/alarm',
        name: 'alarm',
        meta: { keepAlive: true },
        component: () => import('./alarms/AlarmList.vue'),
      },
      { path: '/main/user', name: 'user', meta: { keepAlive: true }, component: () => import('@/account/UserTab.vue') },
    ],
  },
  { path: '/sitedetail', name: 'sitedetail', component: () => import('./sites/SiteHome.vue') },
  {
    path: '/sitedetailchart',
    name: 'sitedetailchart',
    props: { back: '/main/sitedetail' },
    component: () => import('./charts/SiteCharts.vue'),
  },
  {
    path: '/siteinvlist',
    name: '/Siteinvlist',
    meta: { keepAlive: true },
    component: () => import('./inverters/InverterList.vue'),
  },
  { path: '/battery', name: 'Battery', component: () => import('./batteries/BatteryList.vue') },
  { path: '/batterydetail', name: 'batteryDetail', component: () => import('./batteries/BatteryDetail.vue') },
  {
    path: '/BatteryDetailHis',
    name: 'BatteryDetailHis',
    meta: { keepAlive: true },
    component: () => import('./batteries/BatteryHistory.vue'),
  },
  { path: '/inverterdetail', name: 'inverterDetail', component: () => import('./inverters/InverterDetail.vue') },
  { path: '/electricity', name: '/Electricity', component: () => import('./sites/TariffForm.vue') },
  { path: '/gridnookDetail', name: 'gridnookDetail', component: () => import('./devices/GridnookDetail.vue') },
  { path: '/agentsitelist', name: 'agentsitelist', component: () => import('./sites/CustomerSites.vue') },
  { path: '/agentsitedetail', name: 'agentsitedetail', component: () => import('./sites/SiteOverview.vue') },
  {
    path: '/agentsitedetailChart',
    name: 'agentsitedetailChart',
    props: { back: '/agentsitedetail' },
    component: () => import('./charts/SiteCharts.vue'),
  },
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
  {
    path: '/agentbattery',
    name: 'agentbattery',
    props: { installer: true },
    component: () => import('./batteries/BatteryList.vue'),
  },
  {
    path: '/agentbatterydetail',
    name: 'agentbatterydetail',
    component: () => import('./batteries/CustomerBattery.vue'),
  },
]
