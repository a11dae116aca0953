import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { region, roles } from '@/services/presentSite'
import { persistent } from '@/services/stored'
import { sendAccountCode } from './emailedCode'

export async function sendActivationCode(loginName: string): Promise<void> {
  const { success } = await sendAccountCode(region(), loginName)
  if (success !== true) tipsShow('SystemException')
}

/** True when the account can be used from now on; else a toast has said why not. */
export async function activateAccount(loginName: string, code: string, installerAllowed: boolean): Promise<boolean> {
  const allowed = installerAllowed ? 1 : 0
  const reply = await API.activeUser(region(), {
    tokenId: persistent.get('tokenId'),
    loginName,
    code,
    agreementFlag: 1,
    authorizeFlag: allowed,
    visiable: allowed,
  })
  if (reply.code === 0) {
    persistent.set('role', roles.owner)
    return true
  }
  tipsShow(reply.code === 1 ? 'VerificationCodeError' : 'ActivationFailed')
  return false
}
