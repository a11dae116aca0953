import { API } from '@/services/api'
import * as comm from '@/services/comm'
import { persistent } from '@/services/stored'
import { mailLanguage } from './emailedCode'
import { forgetAccount } from './signOut'

const account = () => ({
  id: persistent.get('userId'),
  lang: mailLanguage(),
  loginName: persistent.get('userName'),
})

export async function sendDeletionCode(): Promise<void> {
  const { code } = await API.emailVerification(persistent.get('domain'), account())
  if (code === 500) comm.tipsShow('SystemException')
}

const refusals: Record<number, string> = { 1: 'VerificationCodeError', 2: 'deleAccountError' }

/** Says how it went; when the account is gone, the sign-in opens and nothing of the account stays on the phone. */
export async function deleteAccount(delCode: string): Promise<void> {
  if (!comm.fixedSixNum(delCode)) return comm.tipsShow('VerificationCodeError')
  comm.loadingShow()
  const { code } = await API.delAccount(persistent.get('domain'), { ...account(), websiteType: 2, delCode })
  if (code !== 0) return comm.tipsShow(refusals[code] ?? 'SystemException')
  comm.tipsShow('deleAccountSucc')
  await forgetAccount()
}
