import { API } from '@/services/api'
import { tipsShow, toastFail } from '@/services/feedback'
import { region, signedInUser } from '@/services/presentSite'
import { persistent } from '@/services/stored'
import { toNumber } from '@/services/validators'
import { prepare } from './deviceSite'
import { meterFields, placeFields, positionFields, type SiteDraft, seasonalFields, seasonalOf } from './siteDraft'

/** How many sites the user has, with that name when one is given; NaN when the service doesn't say. */
async function countSites(name: { siteName?: string } = {}): Promise<number> {
  const tokenId = persistent.get('tokenId')
  return toNumber(await API.getUserSiteNum(region(), { ...name, tokenId }))
}

/** Numbers the sites of a user: "Marina Duarte Site 3". What he has typed meanwhile stays. */
export async function proposeName(site: SiteDraft): Promise<void> {
  const { siteName } = site
  const count = await countSites()
  if (count >= 0 && site.siteName === siteName) site.siteName = `${persistent.get('accountName')} Site ${count + 1}`
}

export interface Consents {
  /** Installers may maintain and set up the site. */
  authorized: boolean
  /** Agents and installers see it. */
  visible: boolean
}

/** Creates a site with several dongles. True when there is one; else a toast has said why not. */
export async function createSite(site: SiteDraft, wifiSn: string, consents: Consents): Promise<boolean> {
  if (!(await prepare(site))) return false
  const namesakes = await countSites({ siteName: site.siteName })
  if (namesakes !== 0) {
    tipsShow(namesakes > 0 ? 'siteNameRepeat' : 'AddFaild')
    return false
  }
  const place = placeFields(site)
  const { success } = await API.addSite(region(), {
    userId: signedInUser(),
    tokenId: persistent.get('tokenId'),
    ...place,
    address: place.town,
    ...positionFields(site),
    visiable: consents.visible ? 1 : 0,
    authorizeFlag: consents.authorized ? 1 : 0,
    ...seasonalFields(seasonalOf(site)),
    wifiSn,
    ...meterFields(site),
    optType: 3,
  })
  if (success !== true) toastFail('AddFaild')
  return success === true
}
