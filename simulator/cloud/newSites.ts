/*
 * Lets customers and installers set up a new site, from the lists of countries and time zones to
 * the creation itself. Both ways of adding one end in createSite, which looks up the devices
 * behind the registration numbers and ties them to the site. An installer's registration first
 * creates the customer's account, because the site needs its owner's id, and takes it back when
 * the site can't be made.
 */
import { type Account, emailedCode, site, type World } from '../world.ts'
import { conflict, createAccount } from './account.ts'
import type { CloudEndpoints, Fields } from './endpoints.ts'
import { nations, timeZones } from './places.ts'
import { newDongle } from './registration.ts'

/** Texts of a new site arrive encoded once more than the form does it. */
const decoded = (text = '') => decodeURIComponent(text)

/** Creates a site with its devices; false when one of them isn't to be had. */
function createSite(world: World, ownerId: number, numbers: string, fields: Fields): boolean {
  // One list of devices for each number; an empty list means that the number can't be used.
  const devices = numbers.split(',').map(number => newDongle(world, number))
  const kilowatts = Number(fields.capacity)
  // Written as a negation so that a capacity that isn't a number, NaN, is turned down too. Both
  // checks come before the site is added, so a refusal leaves no half-made site.
  if (!devices.every(({ length }) => length) || !(kilowatts > 0)) return false
  // One above the highest id in use, which needs at least one site to exist already.
  const ids = Math.max(...world.sites.map(({ ids }) => ids)) + 1
  world.sites.push({ ...site(ids, ownerId, decoded(fields.siteName), kilowatts, 10_000), capacity: kilowatts })
  for (const device of devices.flat()) device.siteId = ids
  return true
}

const sitesOf = (world: World, { userId }: Account) => world.sites.filter(({ ownerId }) => ownerId === userId)

export const newSites: CloudEndpoints = {
  open: {
    '/area/selectCountry.do': () => nations(),
    '/timezone/getList': ({ timeZoneId }) => timeZones(timeZoneId),
    /** Any place with a plausible postcode lies in São Paulo. */
    '/map/getCoordByZipCode.do': ({ zipCode = '' }) =>
      /,(?!0+$)[\d -]{4,}$/.test(zipCode)
        ? { success: true, result: { lng: -46.6388, lat: -23.5489 } }
        : { success: false },
    '/pdtsite/checkNmi': ({ nmi = '' }) => ({ success: /^\w{10,11}$/.test(nmi) }),
  },

  signedIn: {
    '/mysite/wifiSnIslegalNew': ({ wifiSn }, world) => {
      if (!newDongle(world, wifiSn).length) return { exception: '注册号无效' }
      // A valid number can still be offline: a dongle without a network, or one not found, gives
      // code 1 with no exception.
      const isOnline = world.dongles.find(({ registrationNumber }) => registrationNumber === wifiSn)?.network
      return { exception: 0, code: isOnline ? 0 : 1 }
    },

    '/login/validateUnbindCode': ({ unbindCode }) => ({ success: unbindCode === emailedCode }),

    '/mysite/getUserSiteNum': ({ siteName }, world, account) =>
      sitesOf(world, account).filter(site => siteName === undefined || site.siteName === siteName).length,

    '/pdtsite/addSiteWithNmi': (fields, world, { userId }) => ({
      success: createSite(world, userId, fields.wifiSn ?? '', fields),
    }),

    '/loginnew/agRegUser': (fields, world, { region }) => {
      const { loginName = '', password = '', wifiSN = '' } = fields
      // Checked first, so a name already taken creates nothing.
      const taken = conflict(world, region, loginName)
      if (taken) return { code: taken === 1 ? 1 : 7 }
      const { userId } = createAccount(world, region, loginName, password)
      if (createSite(world, userId, wifiSN, fields)) return { code: 0 }
      // Removes the last account, which must still be the one just created; createSite adds none.
      world.accounts.pop()
      return { code: 2 }
    },
  },
}
