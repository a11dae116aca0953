/*
 * Checks how the service's numeric codes become a boolean and a toast while an account is made:
 * asking whether a name is free, registering it, and activating it. The API methods are spied on,
 * so a code goes in and the request and message keys come out.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { persistent } from '@/services/stored'
import { activateAccount } from './activation'
import { createAccount, isFree } from './signUp'

vi.mock('@/services/feedback')

beforeEach(() => {
  vi.clearAllMocks()
  // Of the last sign-in; a new account always belongs to region 1.
  persistent.set('domain', 0)
})

// Each row holds the code, whether the name counts as free, and the toasts. An unexpected code
// such as 500 leaves the name free, because registration decides in the end.
test.each([
  [0, true, []],
  // The field itself says that the name is taken.
  [1, false, []],
  [2, false, ['Email_error_message_tip1']],
  [500, true, ['SystemException']],
])('the question whether a name is free answers %i', async (code, free, tips) => {
  const existUser = vi.spyOn(API, 'existUser').mockResolvedValue({ code })
  expect(await isFree('ana@example.com')).toBe(free)
  expect(existUser).toHaveBeenCalledWith(1, { loginName: 'ana@example.com' })
  expect(vi.mocked(tipsShow).mock.calls.flat()).toEqual(tips)
})

// Only 0 means success; a code without an entry in `refusals`, here 500, falls back to
// `SystemException`.
test.each([
  [0, []],
  [1, ['UserAndPwdExist']],
  [2, ['FailedToAddUser']],
  [4, ['VerificationCodeError']],
  [7, ['Email_error_message_tip1']],
  [500, ['SystemException']],
])('the request for a new account answers %i', async (code, tips) => {
  const register = vi.spyOn(API, 'registerUserNew').mockResolvedValue({ code })
  expect(await createAccount('ana@example.com', '123456', 'secret')).toBe(code === 0)
  // The region is 1 although the stored domain is 0, and the password is sent as its MD5 hash.
  expect(register).toHaveBeenCalledWith(1, {
    loginName: 'ana@example.com',
    websiteType: 2,
    regCode: '123456',
    password: '5ebe2294ecd0e0f08eab7690d2a6ee69',
    agreementFlag: 1,
  })
  expect(vi.mocked(tipsShow).mock.calls.flat()).toEqual(tips)
})

test('the owner decides whether installers may see and maintain the site', async () => {
  const activeUser = vi.spyOn(API, 'activeUser').mockResolvedValue({ code: 0 })
  await activateAccount('ana', '123456', false)
  await activateAccount('ana', '123456', true)
  // The one consent sets both flags together; the first argument of the request is skipped.
  expect(activeUser.mock.calls.map(([, fields]) => [fields.authorizeFlag, fields.visiable])).toEqual([
    [0, 0],
    [1, 1],
  ])
})
