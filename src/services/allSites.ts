import { API, type SiteCard } from './api'
import { region } from './presentSite'
import { records } from './replies'
import { persistent } from './stored'

/**
 * The sites of the signed-in user, the default one first. Undefined when the service refuses, which isn't the same as a
 * user without sites.
 */
export async function allSites(): Promise<SiteCard[] | undefined> {
  const reply = await API.siteList(region(), {
    tokenId: persistent.get('tokenId'),
    current: 1,
    size: 1000,
    siteName: '',
  })
  return reply.success ? records<SiteCard>(reply.result?.rows) : undefined
}
