import { type Page, post } from '../endpoint'
import { type Region, type RequestFields, webHostGet } from '../http'
import type { Codes, Figures, Ids, Names, PageResult, Result, Success, Texts } from '../replies'

export type AgentCounts = Figures<'agent' | 'user' | 'dev' | 'site'>
export type TimeYield = Figures<'monthYield' | 'yearYield' | 'totalYield'>
export type AgentYieldPoint = Names<'time'> & Figures<'yieldtoday'>
export type SalesTotals = Figures<'month' | 'year' | 'total'>
export type SalesPoint = Names<'time'> & Figures<'sum'>

/** `type` 3 is an agent, any other an installer. */
export type AgentFirmRow = Names<'firmName'> &
  Codes<'type'> &
  Texts<'relation' | 'telphone' | 'email' | 'createTimeStr'>
export type AgentSiteRow = Ids<'ids' | 'userIds'> &
  Names<'siteName'> &
  Texts<'userName'> &
  Figures<'countInverterNum' | 'ratedPower'>
export type AgentUserRow = Ids<'ids'> &
  Names<'userName'> &
  Texts<'loginName'> &
  Figures<'countSiteNum' | 'countInverterNum'>
export type AgentInverterRow = Names<'deviceSN' | 'wifiSN'> &
  Ids<'siteIds' | 'inverterType' | 'transportType'> &
  Texts<'siteName' | 'userName'> &
  Codes<'enableFlag' | 'authorizeFlag'> &
  Figures<'todayYield' | 'totalYield' | 'ratedPower'>

export const installer = {
  getCountInfo: post<'tokenId', Result<AgentCounts>>('/index/getCountInfo'),
  getTimeYield: post<'tokenId' | 'currentTime', Result<TimeYield>>('/index/getTimeYield'),
  /** `reportType` 1: a day; 2: a month; 3: a year; 4: all years. */
  agentGetYield: post<'tokenId' | 'reportType' | 'day' | 'month' | 'year' | 'webTime', Success<AgentYieldPoint[]>>(
    '/index/getYield',
  ),
  saleStatistics: post<'tokenId' | 'currentTime', Result<SalesTotals>>('/indexnew/saleStatistics.do'),
  /** `timeType` 0: a month; 1: a year; 2: all years. */
  saleStatisticsByTime: post<'tokenId' | 'currentTime' | 'timeType', Success<SalesPoint[]>>(
    '/index/saleStatisticsByTime',
  ),
  /** `success`: the account may upgrade firmware. */
  updateCheck: post<'tokenId', Success>('/update/check'),

  getAgentPage: post<Page | 'firmName', Result<PageResult<AgentFirmRow>>>('/firm/getAgentPage'),
  getPageMySite: post<Page | 'siteName', Result<PageResult<AgentSiteRow>>>('/mysite/getPage'),
  getUserPage: post<Page | 'userName', Result<PageResult<AgentUserRow>>>('/login/getUserPage'),
  getDevWifiPage: post<Page | 'wifiSN' | 'updateTime', Result<PageResult<AgentInverterRow>>>('/devwifi/getPage'),

  /** A page of the web host, as text. */
  GETHTML: (region: Region, path: string, query: RequestFields = {}) => webHostGet<string>(region, path, query),
  getVisit: post<'id', unknown>('/dissmanage/setViewNum', null, ''),
}
