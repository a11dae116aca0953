import { expect, test } from 'vitest'
import { persistent } from '@/services/stored'
import { startPath } from './routes'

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
