import dayjs from 'dayjs'
import pLimit from 'p-limit'
import { onScopeDispose, reactive } from 'vue'
import { API, type SiteCard, type SiteTotals } from '@/services/api'
import { region } from '@/services/presentSite'
import { persistent } from '@/services/stored'

/**
 * The energy that each site made, by its id. An account can have hundreds of sites and each costs a request, so a site
 * is asked for when its card comes into view, and never more than three at a time.
 */
export function useSiteYields() {
  const totals = reactive(new Map<SiteCard['ids'], SiteTotals>())
  const queue = pLimit(3)
  onScopeDispose(() => queue.clearQueue())

  async function ask(siteId: SiteCard['ids']) {
    const request = {
      tokenId: persistent.get('tokenId'),
      siteId,
      currentTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
    }
    const reply = await API.siteTopData(region(), request)
    if (reply.success) totals.set(siteId, reply.result)
    return reply.success === true
  }
  /** Answers whether the service told. */
  return { totals, ask: (siteId: SiteCard['ids']) => queue(() => ask(siteId)) }
}
