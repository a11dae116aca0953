import { expect, test, vi } from 'vitest'
import { router } from './router'
import { startOver } from './steps'

const component = { render: () => null }

test('a page that is locked by now takes no press of the back key of its own', async () => {
  let isLocked = false
  const beforeEnter = () => (isLocked ? { path: '/menu', replace: true } : true)
  for (const path of ['/list', '/menu', '/device']) router.addRoute({ path, component })
  router.addRoute({ path: '/page', component, beforeEnter })
  for (const path of ['/list', '/menu', '/page', '/device']) await router.push(path)
  isLocked = true
  for (const path of ['/menu', '/list']) {
    history.back()
    await new Promise(resolve => setTimeout(resolve, 50))
    expect(router.currentRoute.value.path).toBe(path)
  }
})

test('a sign-in gets through though the web view takes no step back', async () => {
  for (const path of ['/login', '/forget', '/siteList']) router.addRoute({ path, component })
  await router.push('/forget')
  await router.push('/login')
  vi.spyOn(history, 'go').mockReturnValue()
  vi.useFakeTimers()
  startOver('/siteList')
  await vi.runAllTimersAsync()
  expect(router.currentRoute.value.path).toBe('/siteList')
})
