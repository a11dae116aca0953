import type { RouteRecordRaw } from 'vue-router'
import { redirectFrom } from '@/navigation/returnPath'
import { perLaunch } from '@/services/stored'
import LoginPage from './LoginPage.vue'
import { askFirst } from './provisioning/password'

export const accountRoutes: RouteRecordRaw[] = [
  { path: '/login', name: 'Login', component: LoginPage },
  { path: '/signup', name: '/Signup', meta: { keepAlive: true }, component: () => import('./SignUpPage.vue') },
  { path: '/register', name: '/register', component: () => import('./TermsPage.vue') },
  { path: '/activateemail', name: '/activateemail', component: () => import('./ActivationPage.vue') },
  { path: '/forget', name: '/Forget', component: () => import('./ForgetPage.vue') },
  { path: '/forgetaccount', name: 'forgetaccount', component: () => import('./AccountChoicePage.vue') },
  { path: '/resetpwd', name: '/Resetpwd', component: () => import('./ResetPage.vue') },
  { path: '/deleteAccount', name: 'deleteAccount', component: () => import('./DeletionPage.vue') },
  { path: '/scan', name: 'scan', component: () => import('./dongleNumber/ScanPage.vue') },
  { path: '/bindsn', name: 'bindsn', component: () => import('./dongleNumber/BindPage.vue') },
  { path: '/camera', name: 'camera', component: () => import('./dongleNumber/CameraPage.vue') },
  { path: '/addSN', name: 'addSN', props: { picture: true }, component: () => import('./dongleNumber/ScanPage.vue') },
  {
    path: '/addSite',
    name: 'addSite',
    beforeEnter: () => (perLaunch.get('newSiteDongle') ? true : redirectFrom('/siteList', '/scan')),
    component: () => import('./site/AddSitePage.vue'),
  },
  {
    path: '/addsiteinfo',
    name: 'addsiteinfo',
    meta: { keepAlive: true },
    component: () => import('./site/SiteInfoPage.vue'),
  },
  {
    path: '/sitecurrentwifi',
    name: 'sitecurrentwifi',
    props: { next: '/networkconfig', exit: '/main/sitedetail' },
    component: () => import('./provisioning/SiteNetworkPage.vue'),
  },
  {
    path: '/networkconfig',
    name: 'networkconfig',
    props: { exit: '/main/sitedetail' },
    beforeEnter: askFirst('/sitecurrentwifi'),
    component: () => import('./provisioning/BatchPage.vue'),
  },
  { path: '/wifi', name: 'wifi', component: () => import('./provisioning/DonglePage.vue') },
  { path: '/currentwifi', name: 'currentwifi', component: () => import('./provisioning/NetworkPage.vue') },
  {
    path: '/wificonn',
    name: 'wificonn',
    beforeEnter: askFirst('/currentwifi'),
    component: () => import('./provisioning/RunPage.vue'),
  },
]
