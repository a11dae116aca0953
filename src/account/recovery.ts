import type { RouteLocationRaw } from 'vue-router'
import type { MessageKey } from '@/messages'
import type { WhileShown } from '@/navigation/whileShown'
import { API } from '@/services/api'
import { tipsShow, toastFail } from '@/services/feedback'
import type { Region } from '@/services/http'
import { language } from '@/services/presentSite'
import { perLaunch } from '@/services/stored'

/**
 * Finds the account by its name or e-mail address and has a code sent to its owner. Tells which screen comes next, and
 * that one the account's region; none when a toast has said what is wrong.
 */
export async function startRecovery(loginName: string, whileShown: WhileShown): Promise<RouteLocationRaw | undefined> {
  // The second region is asked only when the first doesn't hold the account.
  for (const region of [1, 0]) {
    const { code, result } = await whileShown(API.getUserAccounts(region, { loginName }))
    if (code === 2) continue
    if (code !== 0 && code !== 1) {
      tipsShow('SystemException')
      return undefined
    }
    if (code === 0) return sendResetCode(region, loginName)
    perLaunch.set('accountArr', (result ?? []).join())
    return { path: '/forgetaccount', query: { region } }
  }
  tipsShow('UserNotExist')
  return undefined
}

const refusals: Record<string, MessageKey> = {
  0: 'UserNotExist',
  1: 'SystemException',
  2: 'EmailEmpty',
  3: 'EmailSendFaild',
}

/** A service that fails can answer with a text in its place. */
const isId = (result: unknown) => /^[\w-]+$/.test(String(result ?? ''))

export async function sendResetCode(region: Region, loginName: string): Promise<RouteLocationRaw | undefined> {
  const { exception, result } = await API.forget(region, { loginName, lang: language() })
  const refusal = refusals[String(exception)]
  if (!refusal && isId(result)) return { path: '/resetpwd', query: { region, userId: result } }
  tipsShow(refusal ?? 'SystemException')
  return undefined
}

const kinds = [/\d/, /[a-z]/, /[A-Z]/, /[@#$%^&*_+\-.!?]/]

/** Six to 32 characters of at least three of the four kinds, and of no other kind. */
export const isStrong = (password: string): boolean =>
  /^[\w@#$%^&*+\-.!?]{6,32}$/.test(password) && kinds.filter(kind => kind.test(password)).length >= 3

/** True when the password is changed; else a toast has said that it isn't. */
export async function resetPassword(
  region: Region,
  userId: string,
  varifyingCode: string,
  newPwd: string,
): Promise<boolean> {
  const { success } = await API.resetPwd(region, { varifyingCode, newPwd, reNewPwd: newPwd, userId })
  if (success !== true) toastFail()
  return success === true
}
