import { type Page, post } from '../endpoint'
import type {
  Codes,
  DictEntry,
  Figures,
  Ids,
  List,
  Names,
  PageResult,
  Result,
  ReturnList,
  Success,
  Texts,
} from '../replies'
import type { AgentInverterRow } from './installer'

/** `progress` is the percentage of a download; 101 marks an upgrade that has just been ordered. */
export type UpgradeState = Codes<'updateFlag' | 'updateStatusFlag' | 'progress'>

export type ChargerRow = Names<'pileSn' | 'wifiSn'> &
  Ids<'id' | 'pileType' | 'typePower' | 'typePhase'> &
  Codes<'onLineStatus' | 'siteIds' | 'siteId' | 'wifiSNId' | 'typeCharger' | 'ocppOfflineMode'> &
  Codes<'version' | 'wifiVersion' | 'plugStatus'> &
  Texts<'deviceStateStr' | 'siteName' | 'loginName'> &
  Figures<'chargeEnergy'> &
  UpgradeState
export type ChargerFlow = Figures<'systemPower' | 'feedInPower' | 'loadPower' | 'chargePower' | 'chargeEnergy'> &
  Texts<'chargeStatusStr' | 'chargeDuration'> &
  Codes<'chargeMode' | 'cpState'>
export type ChargeRecord = Figures<'electric' | 'durationHour' | 'durationMinute'> & Texts<'startTimeStr'>
/** The day view has `timeStringVal` and `power`, the others `abscissa` and `yield`. */
export type ChargerYieldPoint = Texts<'timeStringVal' | 'abscissa'> & Figures<'power' | 'yield'>

export type ThermletRow = Names<'wifiSn' | 'wsn'> &
  Ids<'id'> &
  Codes<'onLineStatus' | 'wifiId' | 'version' | `dryContact${1 | 2 | 3 | 4}` | 'step'> &
  Texts<'siteName' | 'loginName'> &
  Figures<'pwmDuty'> &
  UpgradeState

export type GridnookRow = Names<'wifiSn'> &
  Ids<'id'> &
  Codes<'onLineStatus' | 'updateFlag' | 'progress' | 'moduleVersion' | 'configVersion'> &
  Codes<`${'deviceType' | 'deviceNum' | 'onlineNum'}${1 | 2 | 3 | 4}`> &
  Texts<'siteName' | 'loginName'>

export type InverterUpgradeRow = AgentInverterRow &
  Ids<'id'> &
  Codes<'wifiVersion' | 'armVersion' | 'inverterVersion' | 'batteryMasterVer' | 'biVersion' | 'blockFlag'> &
  Texts<'loginName'> &
  UpgradeState

export type UpgradeVersion = Names<'longVersion'> & Ids<'taskId'>
/** `name` is a registration number, `value` the percentage. */
export type UpgradeProgress = Names<'name'> & Codes<'value' | 'successFlag'>
export type DataLoggerConfig = Names<'version'> & Ids<'id'>
export type DataLoggerStatus = Codes<'result' | 'progress'>
/** Keyed by dictionary code. */
export type DictionaryBatch = Partial<Record<string, DictEntry[]>>

export const devices = {
  getChargerPage: post<'tokenId' | 'userId' | 'lang', List<ChargerRow>>('/devchargepile/getPage'),
  getEVdetailChar: post<'tokenId' | 'siteId' | 'pileSn' | 'lang', ChargerFlow>('/devchargepile/getFlowChartData'),
  getChargerecord: post<Page | 'pileSn', PageResult<ChargeRecord>>('/devchargerecord/getPage'),
  /** `reportType` 1: a day; 2: a month; 3: a year; 4: all years. */
  getChargerYield: post<
    'tokenId' | 'siteId' | 'pileSn' | 'reportType' | 'year' | 'month' | 'day?' | 'webTime',
    ReturnList<ChargerYieldPoint>
  >('/devchargeindex/getYield'),
  getChargerAlarm: post<'tokenId' | 'pileSn', List<unknown>>('/devchargealarm/getAlarmData'),

  getUpdateInvPage: post<Page | 'deviceSN', Result<PageResult<InverterUpgradeRow> & Texts<'roleCode'>>>(
    '/update/getUpdatePage',
  ),
  getUpdateBatPage: post<Page | 'wifiSn', PageResult<ChargerRow>>('/devchargepile/getUpdatePage'),
  getUpdateAdapPage: post<Page | 'wsn' | 'upFunctionFlag?', PageResult<ThermletRow>>('/devheatpump/getUpdatePage'),
  getUpdateDataPage: post<Page | 'dataLoggerSn' | 'upFunctionFlag' | 'websiteType', PageResult<GridnookRow>>(
    '/devdatalogger/page',
  ),

  getUpVersion: post<
    | ('wifiSN' | 'type' | 'websiteType' | 'tokenId')
    | ('inverterType?' | 'brand?' | 'scope?' | 'tableName?' | 'upFunctionFlag?' | 'pileType?'),
    List<UpgradeVersion>
  >('/update/getUpVersion'),
  /** `wifiSns` is the version's `taskId`, "#" and the device's registration number. */
  updateVersion: post<'tokenId' | 'wifiSns', Success>('/update/updateVersion'),
  /** The JSON text of a list of `UpgradeProgress`; an empty text means none. */
  updateGetUpdateProgressByWifis: post<'wifiSNs', string>('/update/getUpdateProgressByWifis', ''),
  wifiEditEntity: post<'id' | 'updateFlag' | 'updateStatusFlag', unknown>('/devwifi/editEntity', null, ''),
  getDictionaryBatch: post<'dictCodes' | 'lang', DictionaryBatch>('/dictionary/getDictionaryBatch'),

  dataloggerconfigList: post<'wifiSn' | 'type' | 'websiteType' | 'tokenId', List<DataLoggerConfig>>(
    '/devdataloggerconfig/list',
  ),
  devdaUpdateVersion: post<'tokenId' | 'wifiSn' | 'configId', Success>('/devdatalogger/updateDl'),
  updateConfig: post<'tokenId' | 'wifiSn' | 'configId', Success>('/devdatalogger/updateConfig'),
  dataLoggerUpdateStatus: post<'wifiSn', DataLoggerStatus>('/devdatalogger/updateStatus'),
}
