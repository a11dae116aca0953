import { beforeEach, expect, test, vi } from 'vitest'
import { API } from '@/services/api'
import * as feedback from '@/services/feedback'
import { perLaunch, persistent } from '@/services/stored'
import { isStrong, startRecovery } from './recovery'

const getUserAccounts = vi.spyOn(API, 'getUserAccounts')
const forget = vi.spyOn(API as { forget: (...request: unknown[]) => Promise<unknown> }, 'forget')
const tipsShow = vi.spyOn(feedback, 'tipsShow')

beforeEach(() => {
  vi.clearAllMocks()
  persistent.clear()
  persistent.set('lan', 'pt_BR')
})

const sent = { exception: '成功!', result: 7 }
const toReset = { path: '/resetpwd', query: { userId: 7 } }

test.each([
  { codes: [0], mail: sent, next: toReset, domain: '1' },
  { codes: [2, 0], mail: sent, next: toReset, domain: '0' },
  { codes: [2, 1], next: '/forgetaccount', domain: '0' },
  { codes: [2, 2], tip: 'UserNotExist', domain: null },
  { codes: [500], tip: 'SystemException', domain: null },
  { codes: [0], mail: { exception: 2 }, tip: 'EmailEmpty', domain: '1' },
  { codes: [0], mail: { success: false, result: 'tokenId不合法!登陆过期!' }, tip: 'SystemException', domain: '1' },
])('regions answer $codes, the mail $mail', async ({ codes, mail, next, tip, domain }) => {
  for (const code of codes) getUserAccounts.mockResolvedValueOnce({ code, result: ['silva-casa', 'silva-praia'] })
  if (mail) forget.mockResolvedValueOnce(mail)

  expect(await startRecovery('silva', reply => reply)).toEqual(next)

  expect(getUserAccounts.mock.calls.map(([region]) => region)).toEqual([1, 0].slice(0, codes.length))
  expect(forget.mock.calls).toEqual(mail ? [[domain, { loginName: 'silva', lang: 'pt_BR' }]] : [])
  expect(tipsShow.mock.calls.flat()).toEqual(tip ? [tip] : [])
  expect(persistent.get('domain')).toBe(domain)
  if (next === '/forgetaccount') expect(perLaunch.get('accountArr')).toBe('silva-casa,silva-praia')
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
