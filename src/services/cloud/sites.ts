import { type Fields, post } from '../endpoint'
import { geocoderGet } from '../http'
import type { Code, Coded, Exception, Ids, List, Names, Result, Success, Texts } from '../replies'

/** Names and addresses come URI-encoded from the screens: the service decodes them twice. */
export type NewSite =
  | ('siteName' | 'nation' | 'timeZone' | 'capacity' | 'postcode' | 'longitude' | 'latitude')
  | ('province' | 'city' | 'county' | 'town' | 'summerStartTime' | 'summerEndTime')

export type Country = Names<'enShort' | 'enName'>
export type TimeZone = Names<'timeZoneValue'> & Texts<'summerStartTime' | 'summerEndTime'>
export interface GeocoderResult {
  addressComponent?: Texts<'province' | 'city' | 'district' | 'street'>
}

/** Where a registration number is checked, `exception` 0 means valid. */
export const sites = {
  vididateWifiSn: post<'sn', Exception>('/login/vididateWifiSn.do'),
  vididateWifiSnAdd: post<'wifiSn' | 'siteId' | 'userId', Exception>('/mysite/wifiSnIslegal.do'),
  /** `code` 1: this dongle still needs its Wi-Fi set up. */
  vididateWifiSnAddNew: post<'wifiSn' | 'userId?', Exception & Partial<Coded>>('/mysite/wifiSnIslegalNew'),
  BindSn: post<'tokenId' | 'userId' | 'siteId' | 'siteName' | 'userName' | 'wifiSns' | 'packageIds', Success>(
    '/mysite/addWifi',
  ),
  selectCountry: post<never, List<Country>>('/area/selectCountry.do'),
  selectTimeZone: post<'lang' | 'timeZoneId?', List<TimeZone>>('/timezone/getList'),
  /** `zipCode` is the country's name, "," and the postcode. */
  getAddr: post<'zipCode', Success<Ids<'lng' | 'lat'>>>('/map/getCoordByZipCode.do'),
  checkNmi: post<'nmi', Success>('/pdtsite/checkNmi'),
  validateUnbindCode: post<'unbindCode', Success>('/login/validateUnbindCode'),
  /** How many sites the user has, with that name when one is given. */
  getUserSiteNum: post<'tokenId' | 'siteName?', Code>('/mysite/getUserSiteNum'),
  addSite: post<
    | ('userId' | NewSite | 'authorizeFlag' | 'wifiSn')
    | ('tokenId?' | 'address?' | 'visiable?' | 'nmi?' | 'matchNmi?' | 'unbindCode?' | 'optType?'),
    Success
  >('/pdtsite/addSiteWithNmi'),
  existSite: post<'tokenId', Success>('/pdtsite/exist'),
  mysiteShowAsFirst: post<'siteId' | 'userId', Success>('/mysite/showAsFirst'),
  /** The public geocoder: `location` is the latitude, "," and the longitude. */
  getAddress: (query: Fields<'location' | 'output' | 'ak'>) => geocoderGet<Result<GeocoderResult>>(query),
}
