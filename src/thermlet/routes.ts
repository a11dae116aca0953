import type { RouteRecordRaw } from 'vue-router'
import { unbuilt } from '@/ui/unbuilt'

export const thermletRoutes: RouteRecordRaw[] = [
  { path: '/adapterDetail', name: 'adapterDetail', component: unbuilt('Thermlet.Thermlet') },
  { path: '/adaptermain', name: 'adaptermain', component: unbuilt('Thermlet.Thermlet') },
  { path: '/adaptersettings', name: 'adaptersettings', component: unbuilt('Thermlet.Settings') },
  { path: '/adapterstepsetting', name: 'adapterstepsetting', component: unbuilt('Thermlet.StepSetting') },
  { path: '/adapterschedule', name: 'adapterschedule', component: unbuilt('Thermlet.Schedule') },
  { path: '/bdadaptermain', name: 'bdadaptermain', component: unbuilt('Thermlet.Thermlet') },
  { path: '/bdadaptersettings', name: 'bdadaptersettings', component: unbuilt('Thermlet.Settings') },
  { path: '/bdadapterstepsetting', name: 'bdadapterstepsetting', component: unbuilt('Thermlet.StepSetting') },
  { path: '/bdadapterschedule', name: 'bdadapterschedule', component: unbuilt('Thermlet.Schedule') },
]
