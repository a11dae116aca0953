import { md5 } from 'js-md5'
import { secrets } from '@/bridge/secrets'
import { router } from '@/navigation/router'
import { forgetAccount, home } from '@/navigation/session'
import { startOver } from '@/navigation/steps'
import type { WhileShown } from '@/navigation/whileShown'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { roles } from '@/services/presentSite'
import { persistent } from '@/services/stored'

/** Fills in the form at the next start: with the name typed, and with the password only when asked to. */
export function rememberAccount(userName: string, password: string, remember: boolean): Promise<void> {
  persistent.set('userName', userName)
  persistent.set('remember', remember ? 'true' : '')
  return remember ? secrets.set('password', password) : secrets.remove('password')
}

/** The second region is asked only when the first doesn't hold the account. */
async function findAccount(userName: string, password: string, whileShown: WhileShown) {
  for (const region of [1, 0]) {
    const { exception, result } = await whileShown(API.loginIn(region, { userName, password: md5(password) }))
    if (exception === '成功!' && result) return { ...result, region }
    if (String(exception) !== '0') return undefined
  }
  return undefined
}

/** Signs in and opens the account; or the user stays, and a toast has said why. */
export async function signIn(userName: string, password: string, whileShown: WhileShown): Promise<void> {
  const account = await findAccount(userName, password, whileShown)
  if (!account) return tipsShow('LoginError')
  forgetAccount()
  persistent.set('loginName', userName)
  persistent.set('domain', account.region)
  persistent.set('tokenId', account.tokenId)
  persistent.set('userId', account.userId)
  persistent.set('accountName', account.userName)

  const { email, loginName } = account
  if (Number(account.activeFlag) === 0) {
    router.push({ path: '/activateemail', query: { email, loginName } })
  } else if (Number(account.userType) === roles.owner) {
    persistent.set('role', roles.owner)
    startOver(home())
  } else {
    persistent.set('role', roles.installer)
    tipsShow('Please_log_in_to_your_end_user_account')
  }
}
