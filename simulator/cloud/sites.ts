/*
 * Lists the sites of one owner, a page at a time, each with its owner's login name and its number
 * of inverters.
 */
import type { Site, World } from '../world.ts'
import { type CloudEndpoints, page } from './endpoints.ts'
import { invertersOf } from './siteView.ts'

const siteRow = (world: World, site: Site) => ({
  ids: site.ids,
  siteName: site.siteName,
  ratedPower: site.ratedPower,
  capacity: site.capacity,
  loginName: world.accounts.find(({ userId }) => userId === site.ownerId)?.loginName,
  inverterInlineNum: invertersOf(world, site).length,
})

export const sites: CloudEndpoints = {
  signedIn: {
    '/mysite/getPage2': (fields, world, account) => {
      const ownerId = Number(fields.userId) || account.userId
      // Without a siteName every site of the owner stays. Case counts here, unlike in the portal's
      // search.
      const rows = world.sites
        .filter(site => site.ownerId === ownerId && site.siteName.includes(fields.siteName ?? ''))
        .map(site => siteRow(world, site))
      return { success: true, result: page(rows, fields) }
    },
  },
}
