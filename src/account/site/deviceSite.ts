import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { region } from '@/services/presentSite'
import { findPostcode } from './detection'
import type { SiteDraft } from './siteDraft'

/** A row of the form, with what tells it from rows that hold the same number. */
export interface DeviceNumber {
  key: symbol
  sn: string
}

export const newDeviceNumber = (): DeviceNumber => ({ key: Symbol(), sn: '' })

/** Whether a new site can have the device. Notes a dongle that isn't in its home network yet. */
export async function isFree(sn: string, offline: Set<string>, owner?: { userId: string | null }): Promise<boolean> {
  const reply = await API.vididateWifiSnAddNew(region(), { wifiSn: sn, ...owner })
  if (String(reply.exception) !== '0') return false
  if (Number(reply.code) === 1) offline.add(sn)
  return true
}

/** Whether the site can have its meter identifier, or needs none; else a toast has said so. */
async function isMeterFree(site: SiteDraft): Promise<boolean> {
  if (!site.matchNmi) return true
  const { success } = await API.checkNmi(1, { nmi: site.nmi })
  if (success === true) site.unbindCode = ''
  else tipsShow('NMIError')
  return success === true
}

/** Looks up what its creation needs besides the form. False when a toast has said what is wrong. */
export async function prepare(site: SiteDraft): Promise<boolean> {
  if (!(await isMeterFree(site))) return false
  // A site can do without a position, too.
  await findPostcode(0, site).catch(() => tipsShow('OpenGeolocation'))
  return true
}
