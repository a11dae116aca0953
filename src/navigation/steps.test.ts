import { expect, test, vi } from 'vitest'
import { router } from './router'
import { returnTo, startOver } from './steps'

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

test('a form that is over does not come back, though the screen after it was never open', async () => {
  for (const path of ['/first', '/form', '/sites']) router.addRoute({ path, component })
  startOver('/first')
  await vi.waitFor(() => expect(router.currentRoute.value.path).toBe('/first'))
  await router.push('/form')
  await returnTo('/sites')
  expect([router.currentRoute.value.path, history.state.back]).toEqual(['/sites', null])
  await router.push('/first')
  await returnTo('/first')
  expect(history.state.back, 'who is there already keeps what is behind').toBe('/sites')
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
