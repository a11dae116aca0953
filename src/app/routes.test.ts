import { expect, test } from 'vitest'
import { persistent } from '@/services/stored'
import { keepAccountsApart, startPath } from './routes'

test.each([
  { role: 5, remember: 'true', path: '/siteList' },
  { role: 3, remember: 'true', path: '/agentIndex/news' },
  { role: 5, remember: '', path: '/login' },
  { role: undefined, remember: 'true', path: '/login' },
])('the app starts at $path with role $role and remember "$remember"', ({ role, remember, path }) => {
  persistent.clear()
  if (role) persistent.set('role', role)
  persistent.set('remember', remember)
  expect(startPath()).toBe(path)
})

test.each([
  { role: 5, path: '/agentHome/sites', opens: '/siteList' },
  { role: undefined, path: '/agentsitedetail', opens: '/login' },
  { role: 3, path: '/agentHome/sites', opens: true },
  { role: 5, path: '/main/device', opens: true },
  { role: undefined, path: '/main/device', opens: '/login' },
  { role: undefined, path: '/addSite', opens: true },
])('with role $role, $path opens: $opens', ({ role, path, opens }) => {
  persistent.clear()
  if (role) {
    persistent.set('role', role)
    persistent.set('tokenId', 'T')
  }
  expect(keepAccountsApart({ path })).toEqual(opens === true || { path: opens, replace: true })
})
