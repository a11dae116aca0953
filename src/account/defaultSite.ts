import pLimit from 'p-limit'
import { API, type SiteCard } from '@/services/api'
import { region, signedInUser } from '@/services/presentSite'

/** Of two choices on their way at once the service could take the first one last. */
const inTurn = pLimit(1)

/** Whether the service now shows this site first. */
export function makeDefault({ ids: siteId }: SiteCard): Promise<boolean> {
  const request = { siteId, userId: signedInUser() }
  return inTurn(async () => (await API.mysiteShowAsFirst(region(), request)).success === true)
}
