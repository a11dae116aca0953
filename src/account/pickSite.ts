import type { SiteCard } from '@/services/api'
import { pickFrom } from '@/ui/picker'

/** One of the sites by its name; undefined when the user cancels. */
export async function pickSite(sites: readonly SiteCard[], present?: SiteCard): Promise<SiteCard | undefined> {
  const options = sites.map(({ ids, siteName }) => ({ text: siteName, value: ids }))
  const picked = await pickFrom(options, present?.ids)
  return sites.find(site => site.ids === picked)
}
