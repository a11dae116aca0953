import type { MessageKey } from '@/messages'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { language, region, signedInUser } from '@/services/presentSite'
import { isRefusal } from '@/services/replies'
import { persistent } from '@/services/stored'
import { fixedSixNum } from '@/services/validators'
import { leaveDeletedAccount } from './signOut'

const account = () => ({
  id: signedInUser(),
  lang: language(),
  loginName: persistent.get('loginName'),
})

export async function sendDeletionCode(): Promise<void> {
  const reply = await API.emailVerification(region(), account())
  if (reply.code === 500 || isRefusal(reply)) tipsShow('SystemException')
}

const refusals: Record<number, MessageKey> = { 1: 'VerificationCodeError', 2: 'deleAccountError' }

/** Says how it went; when the account is gone, the sign-in opens and nothing of the account stays on the phone. */
export async function deleteAccount(delCode: string): Promise<void> {
  if (!fixedSixNum(delCode)) return tipsShow('VerificationCodeError')
  const { code } = await API.delAccount(region(), { ...account(), websiteType: 2, delCode })
  if (code !== 0) return tipsShow(refusals[code] ?? 'SystemException')
  tipsShow('deleAccountSucc')
  await leaveDeletedAccount()
}
