import { account } from './cloud/account'
import { devices } from './cloud/devices'
import { installer } from './cloud/installer'
import { monitoring } from './cloud/monitoring'
import { sites } from './cloud/sites'
import { post } from './endpoint'
import type { Code, Success } from './replies'

export type * from './cloud/account'
export type * from './cloud/devices'
export type * from './cloud/installer'
export type * from './cloud/monitoring'
export type * from './cloud/sites'

/** The cloud service: a member takes the region of the account and the fields of its request. */
export const API = {
  ...account,
  ...sites,
  ...monitoring,
  ...devices,
  ...installer,

  // What the service offers and no screen asks for.
  getSSIDHide: post<'tokenId' | 'superType' | 'sn', Success<Code[]>>('/devwifi/getSSIDHide'),
  homeYield: post<string, unknown>('/inverter/getInverterInfoForUser.do'),
  homeYieldCharts: post<string, unknown>('/mysite/getDiagramDataForUser.do'),
  getWeather: post<string, unknown>('/weather/getPdtSiteById.do'),
  delectAlarm: post<string, unknown>('/mysitenew/deleteCustomerAlarmById'),
  alarmDetail: post<string, unknown>('/alarm/getAlarmMsg'),
  getCurrentData: post<string, unknown>('/mysitenew/getInverterCurrentData.do'),
  getProductInfo: post<string, unknown>('/dissmanage/getProductInfo'),
  getBannerAndNews: post<string, unknown>('/dissmanage/getPage'),
  getBannerSpeed: post<string, unknown>('/dissmanage/getScrollTime'),
}
