import type { WhileShown } from '@/navigation/whileShown'
import { API, type SiteCard } from '@/services/api'
import { tipsShow, toastFail, toastSuccess } from '@/services/feedback'
import { region, signedInUser } from '@/services/presentSite'
import type { Code } from '@/services/replies'
import { perLaunch, persistent } from '@/services/stored'

/** Whether the service takes a dongle's number: before a sign-in, or for a site of the signed-in user. */
async function accepted(sn: string, siteId?: Code): Promise<boolean> {
  const { exception } =
    siteId === undefined
      ? await API.vididateWifiSn(1, { sn })
      : await API.vididateWifiSnAdd(region(), { wifiSn: sn, siteId, userId: signedInUser() })
  if (String(exception) === '0') return true
  tipsShow('SNinvalid')
  return false
}

/** For a new account, or else for a new site. Tells which screen comes next; none when the number is refused. */
export async function takeNumber(sn: string, newAccount: boolean, whileShown: WhileShown): Promise<string | undefined> {
  const siteId = newAccount ? undefined : (persistent.get('siteId') ?? '')
  if (!(await whileShown(accepted(sn, siteId)))) return undefined
  if (newAccount) return '/signup'
  perLaunch.set('newSiteDongle', sn)
  return '/addSite'
}

/** Adds a dongle to a site, and says how it went. */
export async function bindToSite(sn: string, { ids: siteId, siteName }: SiteCard): Promise<void> {
  if (!(await accepted(sn, siteId))) return
  const { success } = await API.BindSn(region(), {
    tokenId: persistent.get('tokenId'),
    userId: signedInUser(),
    siteId,
    siteName: encodeURI(siteName),
    userName: encodeURI(persistent.get('accountName') ?? ''),
    wifiSns: sn,
    packageIds: '',
  })
  if (success === true) toastSuccess('BindSuccess')
  else toastFail('BindFaild')
}
