import { type CloudEndpoints, page } from './endpoints.ts'

export const sites: CloudEndpoints = {
  signedIn: {
    '/mysite/getPage2': (fields, world, account) => {
      const ownerId = Number(fields.userId) || account.userId
      const rows = world.sites
        .filter(site => site.ownerId === ownerId && site.siteName.includes(fields.siteName ?? ''))
        .map(({ ids, siteName, ratedPower, capacity }) => ({ ids, siteName, ratedPower, capacity }))
      return { success: true, result: page(rows, fields) }
    },
  },
}
