import { md5 } from 'js-md5'
import type { MessageKey } from '@/messages'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { sendAccountCode } from './emailedCode'

/** New accounts belong to the first region. */
const region = 1

/** Whether a new account can have this name; in doubt it can, and the service decides when the account is created. */
export async function isFree(loginName: string): Promise<boolean> {
  const { code } = await API.existUser(region, { loginName })
  if (code === 2) tipsShow('Email_error_message_tip1')
  else if (code !== 0 && code !== 1) tipsShow('SystemException')
  return code !== 1 && code !== 2
}

/** Tells whether the name is still free. */
export async function sendSignUpCode(loginName: string): Promise<boolean> {
  const { code } = await sendAccountCode(region, loginName)
  if (code !== 0 && code !== 1) tipsShow('SystemException')
  return code !== 1
}

const refusals: Record<number, MessageKey> = {
  1: 'UserAndPwdExist',
  2: 'FailedToAddUser',
  4: 'VerificationCodeError',
  7: 'Email_error_message_tip1',
}

/** True when there is a new account; else a toast has said why not. */
export async function createAccount(loginName: string, regCode: string, password: string): Promise<boolean> {
  const { code } = await API.registerUserNew(region, {
    loginName,
    websiteType: 2,
    regCode,
    password: md5(password),
    agreementFlag: 1,
  })
  if (code === 0) return true
  tipsShow(refusals[code] ?? 'SystemException')
  return false
}
