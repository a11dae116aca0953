import { type Fields, type Page, post } from '../endpoint'
import { cloudGet, type Region } from '../http'
import type { Code, Codes, Figures, Ids, List, Names, PageResult, Result, ReturnList, Success, Texts } from '../replies'

// Power is in W (off-grid power in VA), energy in kWh, a battery's charge in %.

export type SiteCard = Ids<'ids'> &
  Names<'siteName'> &
  Texts<'loginName'> &
  Figures<'ratedPower' | 'capacity' | 'inverterInlineNum'>
export type SiteTotals = Figures<'dailyEnergy' | 'monthlyEnergy' | 'totalEnergy' | 'CO2Reduction'>
export type SitePower = Figures<'inverterPower' | 'pvPower' | 'gridPower'>
export type SiteIncome = Texts<'currency'> & Figures<'price'>
export type SitePvInfo = Figures<'systemSize' | 'realtimepower'>
export type SiteGridInfo = Figures<'realtimepower' | 'consumeenergy' | 'feedinenergy'>
export type SiteLoadInfo = Codes<'meter2ComState'> &
  Figures<'todayConsumpiton' | 'thisMonthConsumption' | 'load' | 'power' | 'generation' | 'consumption'>
export type MeterComState = Codes<'meter1ComState' | 'meter2ComState'>

export type YieldPoint = Names<'time'> & Figures<'yieldtoday' | 'feedinenergy' | 'consumeenergy' | 'epsEnergy'>
export type PowerPoint = Names<'uploadTimeValue'> &
  Figures<'powerdc1' | 'powerdc2' | 'powerdc3' | 'powerdc4' | 'gridpower' | 'relayPower' | 'feedinpower'> &
  Figures<'epspower' | 'batPower1' | 'batteryCapacity' | 'totalChargePower'>
/** `batPower1` is positive while the battery charges, `feedinpower` while the site exports. */
export type FlowSnapshot = Figures<'powerdc1' | 'powerdc2' | 'powerdc3' | 'powerdc4' | 'gridpower' | 'batPower1'> &
  Figures<'feedinpower' | 'feedinenergy' | 'consumeenergy' | 'feedinPowerMeter2'>

export type SiteInverterRow = Names<'inverterSN' | 'wifiSN'> &
  Ids<'inverterType' | 'transportType'> &
  Codes<'enableFlag' | 'authorizeFlag' | 'batteryFlag'> &
  Figures<'todayYield' | 'batteryCapacity' | 'gridPower'>
export type InverterCard = Names<'sn' | 'wifiSN'> &
  Ids<'siteIds' | 'inverterType' | 'transportType'> &
  Texts<'siteName'> &
  Codes<'enableFlag' | 'batteryFlag'> &
  Figures<'yieldToday' | 'gridPower' | 'batteryCapacity'>
export type InverterDayPoint = Names<'uploadTimeValue'> & Figures<'powerdc' | 'gridpower' | 'epsPower'>
export type InverterYieldPoint = Names<'time'> & Figures<'yieldtoday' | 'epsEnergy'>

export type BatteryRow = Names<'inverterSn' | 'wsn'> &
  Ids<'inverterType'> &
  Codes<'batteryType'> &
  Figures<'batteryCapacity' | 'batPower1'>
export type BatteryPoint = Names<'time'> &
  Figures<'batVoltage1' | 'current' | 'batPower1' | 'temperature' | 'batteryCapacity'>
export type BatteryInfo = Figures<'batteryCapacity' | 'voltage' | 'current' | 'power' | 'temperature'> &
  Figures<'batterySlaveNum'> &
  Texts<'lastUpdateTimes' | 'masterSN' | 'slave1_2SN' | 'slave3_4SN' | 'slave5_6SN' | 'slave7_8SN'> &
  Codes<'batteryMasterVer' | `batterySlaveVer${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`>

export type AlarmRow = Names<'inverterSn' | 'errorMessage'> &
  Ids<'deviceType'> &
  Texts<'wsn' | 'timeStringVal' | 'recoveryTime' | 'siteName'>
export type AlarmAdvice = Texts<'reason' | 'userSuggestion'>

type Site = 'tokenId' | 'siteId'
/** `reportType` 2: the days of a month; 3: the months of a year; 4: all years. */
type Period = 'reportType' | 'year' | 'month' | 'webTime'

export const monitoring = {
  siteList: post<Page | 'siteName' | 'userId?', Success<PageResult<SiteCard>>>('/mysite/getPage2'),
  siteTopData: post<Site | 'currentTime', Success<SiteTotals>>('/mysite/getSiteInverterInfo.do'),
  homePower: post<Site | 'currentTime', Success<SitePower>>('/inverter/getInverterPowerForUser.do'),
  siteEnergySave: post<Site, Success<SiteIncome>>('/mysite/electricyPriceIncome.do'),
  siteYieldCharts: post<Site | Period, Success<YieldPoint[] | null>>('/mysite/getYield'),
  homePowerCharts: post<Site | 'time', List<PowerPoint>>('/mysite/getSiteTotalPower.do'),
  /** `result` 1: live data can be subscribed. */
  tsinverter: (region: Region, query: Fields<'siteId'>) => cloudGet<Result<Code>>(region, '/tsinverter/se', query),
  /** The first element is the JSON text of a `FlowSnapshot`; an empty list means no data. */
  getFlowChart: post<Site, Success<string[]>>('/mysite/getFlowChart'),
  getSiteBatterys: post<Site, Figures<'avgSoc'>>('/mysite/getSiteBatterys'),
  getSiteCharge: post<Site, Figures<'totalPower' | 'feedinpower'>>('/devchargepile/getSiteCharge'),
  existCharger: post<Site, boolean>('/devchargepile/existPile'),
  getPvData: post<Site | 'today', Success<SitePvInfo>>('/mysitenew/getPvData.do'),
  getGridData: post<Site | 'today', Result<SiteGridInfo>>('/mysitenew/getGridData.do'),
  getLoadData: post<Site | 'today', Result<SiteLoadInfo>>('/mysitenew/getLoadData.do'),
  /** Both states 0: no meter answers. */
  getInverterMeterState: post<Site, Result<MeterComState>>('/inverter/getInverterMeterState'),

  siteInvList: post<Site, Success<SiteInverterRow[]>>('/mysite/getInverterInfo'),
  invList: post<Page | 'SN' | 'currentTime', Result<PageResult<InverterCard>>>('/inverter/getPage'),
  getDailyInfo: post<'tokenId' | 'inverterSn' | 'wifiSn' | 'time' | 'userId', List<InverterDayPoint>>(
    '/inverter/getInverterState.do',
    null,
    '',
  ),
  getYield: post<Site | Period | 'inverterSn' | 'wifiSn', ReturnList<InverterYieldPoint>>('/inverter/getYield.do'),

  getBatteryList: post<Site, Success<BatteryRow[]>>('/mysitenew/getBatteryData.do'),
  getBatteryData: post<Site | 'userId' | 'sn' | 'wifiSN' | 'datestr', Result<BatteryPoint[] | string>>(
    '/battery/getBatteryData',
  ),
  getBatteryInfo: post<Site | 'inverterSn', Success<BatteryInfo[]>>('/mysite/getBatteryInfo'),
  getBatterySlaveInfo: post<'tokenId' | 'inverterSN', List<Codes<'val'>>>('/battery/getBatterySlaveInfo'),
  /** The account's unit of temperature: 0 is Celsius, anything else Fahrenheit. */
  getTempType: post<'tokenId', Code>('/battery/getTempType'),

  alarmList: post<Page | 'inverterSn', Result<PageResult<AlarmRow>>>('/alarm/getAlarmData'),
  alarmGetAlarmMsg: post<'deviceType' | 'alarmName', AlarmAdvice>('/alarm/getAlarmMsgNew.do'),
}
