import { md5 } from 'js-md5'
import { prepare } from '@/account/site/deviceSite'
import {
  meterFields,
  placeFields,
  positionFields,
  type SiteDraft,
  seasonalFields,
  seasonalOf,
} from '@/account/site/siteDraft'
import type { MessageKey } from '@/messages'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { region } from '@/services/presentSite'
import { persistent } from '@/services/stored'

/** Whether a new end user can have this address. */
export async function isFree(loginName: string): Promise<boolean> {
  const { code } = await API.existUser(region(), { loginName })
  if (code === 2) tipsShow('Email_error_message_tip1')
  return code === 0
}

const refusals: Record<number, MessageKey> = {
  1: 'UserAndPwdExist',
  2: 'SNinvalid',
  3: 'SNinvalid',
  4: 'FailedToAddUser',
  5: 'FailedToAddUser',
  7: 'Email_error_message_tip1',
}

export interface EndUser {
  email: string
  password: string
}

/** Creates the account with its first site. True when they exist; else a toast has said why not. */
export async function addEndUser({ email, password }: EndUser, site: SiteDraft, wifiSN: string): Promise<boolean> {
  if (!(await prepare(site))) return false
  const place = placeFields(site)
  const { code } = await API.agRegUser(region(), {
    websiteType: 2,
    loginName: email,
    password: md5(password),
    tokenId: persistent.get('tokenId'),
    ...place,
    address: place.town,
    ...positionFields(site),
    ...seasonalFields(seasonalOf(site)),
    wifiSN,
    ...meterFields(site),
    optType: 1,
  })
  if (code === 0) return true
  tipsShow(refusals[code] ?? 'SystemException')
  return false
}
