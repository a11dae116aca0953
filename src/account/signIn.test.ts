/*
 * Checks signing in from the service's replies to what is stored, opened or said in a toast.
 * Replies are queued on a spied `API.loginIn`, the router is stubbed, and storage is emptied
 * before each case. A second test goes on to account deletion, which depends on what signing in
 * has stored.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { router } from '@/navigation/router'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { persistent } from '@/services/stored'
import { sendDeletionCode } from './deletion'
import { rememberAccount, signIn } from './signIn'

vi.mock('@/services/feedback')

const loginIn = vi.spyOn(API, 'loginIn')
const push = vi.spyOn(router, 'push').mockResolvedValue(undefined)
const replace = vi.spyOn(router, 'replace').mockResolvedValue(undefined)

const account = {
  tokenId: 'token',
  userId: 7,
  userName: 'Marina',
  email: 'marina@example.com',
  loginName: 'marina',
  activeFlag: 1,
  userType: 5,
}
const accepted = (fields: Partial<typeof account> = {}) => ({ exception: '成功!', result: { ...account, ...fields } })
/**
 * Exception 0 sends `findAccount` on to region 0; any other failure, such as `refused`, ends the
 * search after one request.
 */
const absent = { exception: 0 }
const refused = { exception: '用户名或密码错误' }

beforeEach(() => {
  vi.clearAllMocks()
  persistent.clear()
})

test.each([
  { replies: [accepted()], opens: '/siteList', domain: '1', role: '5' },
  { replies: [absent, accepted()], opens: '/siteList', domain: '0', role: '5' },
  { replies: [absent, absent], tip: 'LoginError', domain: null, role: null },
  { replies: [refused], tip: 'LoginError', domain: null, role: null },
  {
    replies: [accepted({ activeFlag: 0 })],
    opens: { path: '/activateemail', query: { email: 'marina@example.com', loginName: 'marina' } },
    domain: '1',
    role: null,
  },
  {
    replies: [accepted({ userType: 3 })],
    tip: 'Please_log_in_to_your_end_user_account',
    domain: '1',
    role: '3',
  },
])('replies $replies', async ({ replies, opens, tip, domain, role }) => {
  for (const reply of replies) loginIn.mockResolvedValueOnce(reply)
  await signIn('marina', 'secret', reply => reply)
  // Exactly one navigation may happen, by `push` for the activation page or by `replace` for the
  // site list.
  await vi.waitFor(() => expect([...push.mock.calls, ...replace.mock.calls]).toEqual(opens ? [[opens]] : []))
  // Region 1 is asked first, then 0, hence `1 - index`; the password travels as its MD5 hash.
  expect(loginIn.mock.calls).toEqual(
    replies.map((_, index) => [1 - index, { userName: 'marina', password: '5ebe2294ecd0e0f08eab7690d2a6ee69' }]),
  )
  expect(vi.mocked(tipsShow).mock.calls).toEqual(tip ? [[tip]] : [])
  // The region is stored before the account's state is looked at, so an account awaiting
  // activation has a domain but no role.
  expect([persistent.get('domain'), persistent.get('role')]).toEqual([domain, role])
})

test('the account to be deleted is the one that signed in, and not one that was only tried', async () => {
  const emailVerification = vi.spyOn(API, 'emailVerification').mockResolvedValue({ code: 0 })
  loginIn.mockResolvedValueOnce(accepted()).mockResolvedValueOnce(refused)
  // The refused attempt still overwrites `userName` with "joana", while `loginName` is stored only
  // after a success and stays "marina".
  for (const userName of ['marina', 'joana']) {
    await rememberAccount(userName, 'secret', false)
    await signIn(userName, 'secret', reply => reply)
  }
  await sendDeletionCode()
  expect(emailVerification.mock.lastCall?.[1]).toMatchObject({ id: '7', loginName: 'marina' })
})
