import { API, type SiteCard } from './api'
import { persistent } from './stored'

/** The sites of the signed-in user, the default one first. */
export async function allSites(): Promise<SiteCard[]> {
  const reply = await API.siteList(persistent.get('domain'), {
    tokenId: persistent.get('tokenId'),
    current: 1,
    size: 1000,
    siteName: '',
  })
  return (reply.success && reply.result.rows) || []
}
