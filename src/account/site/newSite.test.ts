/*
 * Follows a site draft from its form values to the request that creates it, by both routes:
 * `addSite` for a single dongle and `createSite` for several. API replies are stubbed, and the
 * tests read the fields of the last `addSite` request. They cover number input, encoding,
 * position, seasonal time, meter and name checks, and answers that arrive late.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { API } from '@/services/api'
import { persistent } from '@/services/stored'
import { addSite, isPlaced } from './addSite'
import { findAddress } from './detection'
import { prepare } from './deviceSite'
import { noSeasonalTime } from './seasonalTime'
import { decimal, newSiteDraft, positionFields, setNation, setTimeZone } from './siteDraft'
import { createSite } from './siteInfo'

vi.mock('@/services/feedback')

const add = vi.spyOn(API, 'addSite').mockResolvedValue({ success: true, result: null })
const namesakes = vi.spyOn(API, 'getUserSiteNum').mockResolvedValue(0)
/**
 * By default the postcode isn't found, which `createSite` tolerates but `isPlaced` doesn't.
 */
const findPostcode = vi.spyOn(API, 'getAddr').mockResolvedValue({ success: false })
const checkMeter = vi.spyOn(API, 'checkNmi').mockResolvedValue({ success: true, result: null })
const sent = () => add.mock.lastCall?.[1]

/**
 * With only one of its two times given, the zone counts as having no seasonal time, so the user's
 * own can apply.
 */
const brasilia = { timeZoneValue: '(GMT-03:00) Brasília', summerStartTime: '10;+3;7;00:00', summerEndTime: null }
const sydney = { timeZoneValue: 'Sydney', summerStartTime: '10;+1;7;02:00', summerEndTime: '4;+1;7;03:00' }

function draft() {
  const site = {
    ...newSiteDraft(),
    siteName: 'My Site',
    capacity: '8.2',
    postcode: '04101-000',
    area: '北京市-北京市-东城区',
    town: '东华门',
  }
  setTimeZone(site, brasilia)
  setNation(site, 'BRAZIL')
  return site
}

beforeEach(() => {
  // Clears the recorded calls but keeps the default replies set above.
  vi.clearAllMocks()
  persistent.set('domain', 1)
})

test.each([
  ['8,2', '8.2'],
  ['8.25', '8.25'],
  ['1.234,5', '1234.5'],
  ['1.234.567,8 kW', '1234567.8'],
])('the size typed as %s is %s', (typed, size) => {
  // Typing feeds each result back in: "1.234" stays as it is until the comma arrives, then
  // "1.234," becomes "1234." and the next key gives "1234.5". Pasting the whole text must end the
  // same.
  expect([...typed].reduce((shown, key) => decimal(shown + key), '')).toBe(size)
  expect(decimal(typed)).toBe(size)
})

test('a site has either a postcode or a Chinese address, whose texts travel encoded once more', async () => {
  const site = draft()
  await addSite(site, 'SW1', noSeasonalTime, true)
  expect(sent()).toMatchObject({ siteName: 'My%20Site', timeZone: '(GMT-03:00) Brasília', postcode: '04101-000' })
  // The draft does hold a Chinese area and town, but they must stay out of a request for another
  // country.
  expect(sent()).toMatchObject({ province: '', county: '', town: '', longitude: '', wifiSn: 'SW1' })

  setNation(site, '中国')
  await addSite(site, 'SW1', noSeasonalTime, false)
  // Only for China does `addSite` encode the time zone; `placeFields` always does, and `addSite`
  // overrides it.
  expect(sent()).toMatchObject({ timeZone: '(GMT-03:00)%20Bras%C3%ADlia', postcode: '', authorizeFlag: 0 })
  expect(sent()).toMatchObject({ province: '%E5%8C%97%E4%BA%AC%E5%B8%82', county: '%E4%B8%9C%E5%9F%8E%E5%8C%BA' })
})

test('without a position the postcode tells the place; only a site with several devices does without either', async () => {
  const site = draft()
  findPostcode.mockResolvedValueOnce({ success: false })
  expect(await isPlaced(site)).toBe(false)
  // `prepare` catches a failed lookup and carries on, so the position fields are just empty.
  findPostcode.mockRejectedValueOnce(new Error('time-out'))
  await prepare(site)
  expect(positionFields(site)).toEqual({ longitude: '', latitude: '' })

  findPostcode.mockResolvedValueOnce({ success: true, result: { lng: -46.6, lat: -23.5 } })
  expect(await isPlaced(site)).toBe(true)
  expect(findPostcode).toHaveBeenLastCalledWith('1', { zipCode: 'BRAZIL,04101-000' })
  expect(positionFields(site)).toEqual({ longitude: -46.6, latitude: -23.5 })

  // `findPostcode` drops the earlier coordinates before it returns early for China; otherwise the
  // Brazilian ones would be sent with a Chinese address.
  setNation(site, '中国')
  expect(await isPlaced(site)).toBe(true)
  expect(positionFields(site)).toEqual({ longitude: '', latitude: '' })
})

test('a site takes the seasonal time of its zone, and the one given where the zone has none', async () => {
  const site = { ...draft(), useSeasonal: true, seasonal: ['1;+1;1;08:30', '2;+1;1;08:30'] as const }
  const consents = { authorized: true, visible: false }
  await createSite(site, 'SW1,SW2', consents)
  expect(sent()).toMatchObject({ summerStartTime: '1;+1;1;08:30', nmi: '', matchNmi: false })

  // Sydney has both times, so they win although `useSeasonal` is still set.
  setTimeZone(site, sydney)
  setNation(site, 'AUSTRALIA')
  await createSite({ ...site, nmi: '4102345678' }, 'SW1,SW2', consents)
  expect(sent()).toMatchObject({ summerStartTime: '10;+1;7;02:00', nmi: '4102345678', matchNmi: true })

  checkMeter.mockResolvedValueOnce({ success: false })
  expect(await createSite({ ...site, nmi: '4102345678' }, 'SW1', consents)).toBe(false)
  // The refused meter stops `createSite` before its request, so the count stays at the two sites
  // created above.
  expect(add).toHaveBeenCalledTimes(2)
})

test('a name that is in use, or not known to be free, creates no site', async () => {
  const consents = { authorized: true, visible: true }
  namesakes.mockResolvedValueOnce(1)
  expect(await createSite(draft(), 'SW1', consents)).toBe(false)
  // A reply that isn't a count must not pass for zero namesakes.
  namesakes.mockResolvedValueOnce('<html>')
  expect(await createSite(draft(), 'SW1', consents)).toBe(false)
  expect(add).not.toHaveBeenCalled()
})

test('the address of the position replaces no address that was chosen meanwhile', async () => {
  const site = { ...draft(), position: { latitude: 39.9, longitude: 116.4 } }
  const place = { province: '北京市', city: '北京市', district: '朝阳区', street: '建国门外大街' }
  vi.spyOn(API, 'getAddress').mockResolvedValue({ result: { addressComponent: place } })
  const answer = findAddress(site)
  // `findAddress` has noted the old area before its first wait, so this change falls within the
  // request and makes it discard the answer.
  site.area = '河北省-石家庄市-长安区'
  await answer
  expect(site.area).toBe('河北省-石家庄市-长安区')
  // Nothing changes during this second request, so the found address replaces even the chosen one.
  await findAddress(site)
  expect(site).toMatchObject({ area: '北京市-北京市-朝阳区', town: '建国门外大街' })
})
