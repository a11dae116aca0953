import { t } from '@/messages'
import type { TimeZone } from '@/services/api'
import type { Code } from '@/services/replies'
import { noSeasonalTime, type SeasonalTime } from './seasonalTime'

/** As the list of countries names it. A site there has an area and a township in place of a postcode. */
export const china = '中国'
/** A site there has a national meter identifier, the NMI. */
export const australia = 'AUSTRALIA'

interface Position {
  latitude: Code
  longitude: Code
}

/** A site to be created, as far as its form is filled in. */
export interface SiteDraft {
  siteName: string
  /** In kW. */
  capacity: string
  timeZone: string
  /** The one of the time zone. Where it has none, the user can give one. */
  zoneSeasonal?: SeasonalTime
  useSeasonal: boolean
  seasonal: SeasonalTime
  nation: string
  postcode: string
  /** Province, city and county, joined by "-". */
  area: string
  town: string
  /** The phone's, as it was last found. */
  position?: Position
  /** Whether the phone was found when it was last asked for. */
  isLocated: boolean
  postcodePosition?: Position
  matchNmi: boolean
  nmi: string
  unbindCode: string
}

export const newSiteDraft = (): SiteDraft => ({
  siteName: t('MySite'),
  capacity: '',
  timeZone: '',
  useSeasonal: false,
  seasonal: noSeasonalTime,
  nation: '',
  postcode: '',
  area: '',
  town: '',
  isLocated: false,
  matchNmi: false,
  nmi: '',
  unbindCode: '',
})

export function setTimeZone(site: SiteDraft, { timeZoneValue, summerStartTime, summerEndTime }: TimeZone): void {
  site.timeZone = timeZoneValue
  const isComplete = typeof summerStartTime === 'string' && typeof summerEndTime === 'string'
  site.zoneSeasonal = isComplete ? [summerStartTime, summerEndTime] : undefined
}

export function setNation(site: SiteDraft, nation: string): void {
  site.nation = nation
  site.matchNmi = nation === australia
}

/** What a number is while it is typed: "1.234,5", as phones set to Portuguese write it, is 1234.5. */
export function decimal(text: string): string {
  const ungrouped = text.replace(/[.,](?=\d{3}[.,])/g, '')
  return /^\d*\.?\d*/.exec(ungrouped.replace(',', '.'))![0]
}

export const isComplete = ({ siteName, capacity, timeZone, nation, area, postcode }: SiteDraft) =>
  [siteName, capacity, timeZone, nation, nation === china ? area : postcode].every(Boolean)

// What follows are the fields of the request. Names and addresses are encoded once more than the form does it.

export function placeFields({ siteName, nation, timeZone, capacity, postcode, area, town }: SiteDraft) {
  const isChinese = nation === china
  const [province = '', city = '', county = ''] = isChinese ? area.split('-').map(encodeURI) : []
  return {
    siteName: encodeURI(siteName),
    nation: encodeURI(nation),
    timeZone: encodeURI(timeZone),
    capacity,
    postcode,
    province,
    city,
    county,
    town: isChinese ? encodeURI(town) : '',
  }
}

export function positionFields({ position, postcodePosition }: SiteDraft) {
  const { longitude, latitude } = postcodePosition ?? position ?? { longitude: '', latitude: '' }
  return { longitude, latitude }
}

export const seasonalFields = ([summerStartTime, summerEndTime]: SeasonalTime) => ({ summerStartTime, summerEndTime })

/** A site takes the seasonal time of its zone, else the user's. */
export const seasonalOf = ({ zoneSeasonal, useSeasonal, seasonal }: SiteDraft): SeasonalTime =>
  zoneSeasonal ?? (useSeasonal ? seasonal : noSeasonalTime)

export function meterFields({ nation, matchNmi, nmi, unbindCode }: SiteDraft) {
  return nation === australia ? { nmi, matchNmi, unbindCode } : { nmi: '', matchNmi: false, unbindCode: '' }
}
