import { localeName, timeZoneName } from '@/bridge/device'
import { findPosition } from '@/bridge/position'
import { configuration } from '@/configuration'
import type { WhileShown } from '@/navigation/whileShown'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import type { Region } from '@/services/http'
import { language } from '@/services/presentSite'
import { china, type SiteDraft, setNation, setTimeZone } from './siteDraft'

// What the user chose while the answer was on its way stays.

export async function detectTimeZone(site: SiteDraft): Promise<void> {
  const { timeZone } = site
  const zones = await API.selectTimeZone(1, { lang: language(), timeZoneId: timeZoneName() })
  const zone = Array.isArray(zones) && zones[0]
  if (zone && site.timeZone === timeZone) setTimeZone(site, zone)
}

/** Takes the country of the phone's language. Tells whether there is one. */
export async function detectNation(site: SiteDraft): Promise<boolean> {
  const { nation } = site
  const [, code] = (await localeName()).split('-')
  const countries = await API.selectCountry(1, {})
  const country = Array.isArray(countries) && countries.find(({ enShort }) => enShort === code)
  if (country && site.nation === nation) setNation(site, country.enName)
  return Boolean(country)
}

/** Asks the phone where it is. */
export async function locate(site: SiteDraft, whileShown: WhileShown): Promise<void> {
  const answer = findPosition(5_000).then(
    position => {
      site.position = position
      site.isLocated = true
    },
    () => {
      site.isLocated = false
    },
  )
  await whileShown(answer)
  if (!site.isLocated) tipsShow('OpenGeolocation')
}

/** Fills in the Chinese address of the position. */
export async function findAddress(site: SiteDraft): Promise<void> {
  const { area, town, position } = site
  if (!position) return
  const { result } = await API.getAddress({
    location: `${position.latitude},${position.longitude}`,
    output: 'json',
    ak: configuration.geocoderAccessKey,
  })
  const address = result?.addressComponent
  if (!address || site.area !== area || site.town !== town) return
  site.area = [address.province, address.city, address.district].join('-')
  site.town = address.street ?? ''
}

/** Where the phone wasn't found, the postcode tells the place. False when the service doesn't know it. */
export async function findPostcode(region: Region, site: SiteDraft): Promise<boolean> {
  site.postcodePosition = undefined
  if (site.isLocated || site.nation === china) return true
  const reply = await API.getAddr(region, { zipCode: `${site.nation},${site.postcode}` })
  if (!reply.success) return false
  const { lng: longitude, lat: latitude } = reply.result
  site.postcodePosition = { latitude, longitude }
  return true
}
