import type { RouteRecordRaw } from 'vue-router'
import { unbuilt } from '@/app/unbuilt'

export const accountRoutes: RouteRecordRaw[] = [
  { path: '/login', name: 'Login', component: () => import('./LoginPage.vue') },
  { path: '/signup', name: '/Signup', component: unbuilt('CreatAccount') },
  { path: '/register', name: '/register', component: unbuilt('terms_and_Conditions') },
  { path: '/activateemail', name: '/activateemail', component: unbuilt('ActivationEmail') },
  { path: '/forget', name: '/Forget', component: unbuilt('Fpassword') },
  { path: '/forgetaccount', name: 'forgetaccount', component: unbuilt('SelectAccount') },
  { path: '/resetpwd', name: '/Resetpwd', component: unbuilt('NewPassword') },
  { path: '/deleteAccount', name: 'deleteAccount', component: unbuilt('deleteAccount') },
  { path: '/scan', name: 'scan', component: unbuilt('Scanning') },
  { path: '/bindsn', name: 'bindsn', component: unbuilt('BindNo.') },
  { path: '/camera', name: 'camera', component: unbuilt('QRScan') },
  { path: '/addSN', name: 'addSN', component: unbuilt('AddDevice') },
  { path: '/addSite', name: 'addSite', component: unbuilt('AddSite') },
  { path: '/addsiteinfo', name: 'addsiteinfo', meta: { keepAlive: true }, component: unbuilt('SiteInfo') },
  { path: '/sitecurrentwifi', name: 'sitecurrentwifi', component: unbuilt('WIFINetwork') },
  { path: '/networkconfig', name: 'networkconfig', component: unbuilt('DeviceNetworkConfigure') },
  { path: '/wifi', name: 'wifi', component: unbuilt('WifiConnection') },
  { path: '/currentwifi', name: 'currentwifi', component: unbuilt('WIFINetwork') },
  { path: '/wificonn', name: 'wificonn', component: unbuilt('WifiConnection') },
]
