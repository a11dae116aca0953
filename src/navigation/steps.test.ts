import { expect, test, vi } from 'vitest'
import { router } from './router'
import { startOver } from './steps'

test('a sign-in gets through though the web view takes no step back', async () => {
  for (const path of ['/login', '/forget', '/siteList']) router.addRoute({ path, component: { render: () => null } })
  await router.push('/forget')
  await router.push('/login')
  vi.spyOn(history, 'go').mockReturnValue()
  vi.useFakeTimers()
  startOver('/siteList')
  await vi.runAllTimersAsync()
  expect(router.currentRoute.value.path).toBe('/siteList')
})
