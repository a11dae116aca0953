import { beforeEach, expect, test, vi } from 'vitest'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { perLaunch, persistent } from '@/services/stored'
import { isStrong, startRecovery } from './recovery'

vi.mock('@/services/feedback')

const getUserAccounts = vi.spyOn(API, 'getUserAccounts')
const forget = vi.spyOn(API as { forget: (...request: unknown[]) => Promise<unknown> }, 'forget')

beforeEach(() => {
  vi.clearAllMocks()
  persistent.clear()
  persistent.set('lan', 'pt_BR')
  persistent.set('domain', 1)
})

const sent = { exception: '成功!', result: 7 }
const toReset = (region: number) => ({ path: '/resetpwd', query: { region, userId: 7 } })

test.each([
  { codes: [0], mail: sent, next: toReset(1) },
  { codes: [2, 0], mail: sent, next: toReset(0) },
  { codes: [2, 1], next: { path: '/forgetaccount', query: { region: 0 } } },
  { codes: [2, 2], tip: 'UserNotExist' },
  { codes: [500], tip: 'SystemException' },
  { codes: [0], mail: { exception: 2 }, tip: 'EmailEmpty' },
  { codes: [0], mail: { success: false, result: 'tokenId不合法!登陆过期!' }, tip: 'SystemException' },
])('regions answer $codes, the mail $mail', async ({ codes, mail, next, tip }) => {
  for (const code of codes) getUserAccounts.mockResolvedValueOnce({ code, result: ['silva-casa', 'silva-praia'] })
  if (mail) forget.mockResolvedValueOnce(mail)

  expect(await startRecovery('silva', reply => reply)).toEqual(next)

  expect(getUserAccounts.mock.calls.map(([region]) => region)).toEqual([1, 0].slice(0, codes.length))
  expect(forget.mock.calls).toEqual(mail ? [[2 - codes.length, { loginName: 'silva', lang: 'pt_BR' }]] : [])
  expect(vi.mocked(tipsShow).mock.calls.flat()).toEqual(tip ? [tip] : [])
  expect(persistent.get('domain'), 'whoever is signed in stays so').toBe('1')
  if (codes.includes(1)) expect(perLaunch.get('accountArr')).toBe('silva-casa,silva-praia')
})

test.each([
  ['abcdeF1', true],
  ['abc_12', true],
  ['abcdef12', false],
  ['abcDEF', false],
  ['aB1-5', false],
  [`aB1${'x'.repeat(29)}`, true],
  [`aB1${'x'.repeat(30)}`, false],
  ['abcDEF1,', false],
  ['abcDEF 1', false],
])('the password %s', (password, strong) => expect(isStrong(password)).toBe(strong))
