import type { RouteRecordRaw } from 'vue-router'
import { unbuilt } from '@/app/unbuilt'

export const accountRoutes: RouteRecordRaw[] = [
  { path: '/login', name: 'Login', component: () => import('./LoginPage.vue') },
  { path: '/signup', name: '/Signup', component: () => import('./SignUpPage.vue') },
  { path: '/register', name: '/register', component: () => import('./TermsPage.vue') },
  { path: '/activateemail', name: '/activateemail', component: () => import('./ActivationPage.vue') },
  { path: '/forget', name: '/Forget', component: () => import('./ForgetPage.vue') },
  { path: '/forgetaccount', name: 'forgetaccount', component: () => import('./AccountChoicePage.vue') },
  { path: '/resetpwd', name: '/Resetpwd', component: () => import('./ResetPage.vue') },
  { path: '/deleteAccount', name: 'deleteAccount', component: () => import('./DeletionPage.vue') },
  { path: '/scan', name: 'scan', component: () => import('./ScanPage.vue') },
  { path: '/bindsn', name: 'bindsn', component: () => import('./BindPage.vue') },
  { path: '/camera', name: 'camera', component: () => import('./CameraPage.vue') },
  { path: '/addSN', name: 'addSN', props: { picture: true }, component: () => import('./ScanPage.vue') },
  { path: '/addSite', name: 'addSite', component: () => import('./site/AddSitePage.vue') },
  {
    path: '/addsiteinfo',
    name: 'addsiteinfo',
    meta: { keepAlive: true },
    component: () => import('./site/SiteInfoPage.vue'),
  },
  { path: '/sitecurrentwifi', name: 'sitecurrentwifi', component: unbuilt('WIFINetwork') },
  { path: '/networkconfig', name: 'networkconfig', component: unbuilt('DeviceNetworkConfigure') },
  { path: '/wifi', name: 'wifi', component: unbuilt('WifiConnection') },
  { path: '/currentwifi', name: 'currentwifi', component: unbuilt('WIFINetwork') },
  { path: '/wificonn', name: 'wificonn', component: unbuilt('WifiConnection') },
]
