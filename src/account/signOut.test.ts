/*
 * Checks what stays on the phone after signing out and after deleting an account. Each test starts
 * with a full set of stored values, a saved password and a cookie, then looks at what the two ways
 * of leaving have kept.
 */
import { CapacitorCookies } from '@capacitor/core'
import { beforeEach, expect, it, vi } from 'vitest'
import { secrets } from '@/bridge/secrets'
import { router } from '@/navigation/router'
import { cacheNumber, renewCache } from '@/navigation/session'
import { perLaunch, persistent } from '@/services/stored'
import { leaveDeletedAccount, signOut } from './signOut'

const replace = vi.spyOn(router, 'replace').mockResolvedValue(undefined)

beforeEach(async () => {
  localStorage.clear()
  for (const key of ['tokenId', 'userId', 'role', 'siteId', 'siteName', 'userName', 'domain', 'lan'] as const)
    persistent.set(key, 1)
  perLaunch.set('isInApp', 1)
  await secrets.set('password', 'sunshine1')
  await CapacitorCookies.setCookie({ key: 'session', value: '1' })
})

it.each([
  { remember: 'true', password: 'sunshine1' },
  { remember: '', password: undefined },
])('ends the session and keeps the password only when remember is $remember', async ({ remember, password }) => {
  persistent.set('remember', remember)
  const cachesBefore = cacheNumber.value

  await signOut()
  // One sign-out followed by one renewal must raise the cache number by exactly one.
  renewCache()

  // The name and region outlive the session, and so does `remember`, even when it is empty.
  expect(Object.keys(localStorage).sort()).toEqual(['domain', 'lan', 'remember', 'userName'])
  expect(perLaunch.get('isInApp')).toBeNull()
  expect(await secrets.get('password')).toBe(password)
  expect(cacheNumber.value).toBe(cachesBefore + 1)
  await vi.waitFor(() => expect(replace).toHaveBeenLastCalledWith('/login'))
  // `leave` starts clearing the cookies without waiting for it, so they may still be there when
  // `signOut` resolves.
  await vi.waitFor(() => expect(document.cookie).toBe(''))
})

it('leaves nothing of a deleted account', async () => {
  // Even a password that was to be remembered must go with a deleted account.
  persistent.set('remember', 'true')
  await leaveDeletedAccount()
  expect(localStorage).toHaveLength(0)
  expect(await secrets.get('password')).toBeUndefined()
})
