import { API } from '@/services/api'
import { tipsShow, toastFail } from '@/services/feedback'
import { region, signedInUser } from '@/services/presentSite'
import { perLaunch } from '@/services/stored'
import { findPostcode } from './detection'
import type { SeasonalTime } from './seasonalTime'
import { china, placeFields, positionFields, type SiteDraft, seasonalFields } from './siteDraft'

/** Whether the position is known, or needn't be; else a toast has said so. */
export async function isPlaced(site: SiteDraft): Promise<boolean> {
  const isFound = await findPostcode(region(), site)
  if (!isFound) tipsShow('UnableGetLocation')
  return isFound
}

/** Creates a site with a dongle. True when there is one; else a toast has said why not. */
export async function addSite(
  site: SiteDraft,
  wifiSn: string,
  seasonal: SeasonalTime,
  authorized: boolean,
): Promise<boolean> {
  const isChinese = site.nation === china
  const { success } = await API.addSite(region(), {
    userId: signedInUser(),
    ...placeFields(site),
    // This request wants the time zone encoded for China only, and no postcode there.
    timeZone: isChinese ? encodeURI(site.timeZone) : site.timeZone,
    postcode: isChinese ? '' : site.postcode,
    ...positionFields(site),
    authorizeFlag: authorized ? 1 : 0,
    ...seasonalFields(seasonal),
    wifiSn,
  })
  if (success === true) perLaunch.remove('newSiteDongle')
  else toastFail('AddFaild')
  return success === true
}
