import { persistent } from './stored'

/** The region of the account's cloud service. */
export const region = () => persistent.get('domain')

/** What nearly every request about the site in view carries. */
export const presentSite = () => ({ tokenId: persistent.get('tokenId'), siteId: persistent.get('siteId') })
