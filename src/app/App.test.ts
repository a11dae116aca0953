import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h, nextTick } from 'vue'
import InnerOutlet from '@/navigation/InnerOutlet.vue'
import { onEntry, router } from '@/navigation/router'
import { dropCachedScreens } from '@/navigation/session'
import App from './App.vue'

const loads: string[] = []

/** A screen that shows how many of its kind were made before it, and loads as kept screens do. */
function screen(name: string) {
  let made = 0
  return defineComponent(() => {
    const number = ++made
    onEntry(isBack => isBack || loads.push(name), ['detail'])
    return () => h('p', `${name} ${number}`)
  })
}

const meta = { keepAlive: true }

beforeAll(async () => {
  Element.prototype.animate = vi.fn()
  router.addRoute({ path: '/kept', component: screen('kept'), meta })
  router.addRoute({ path: '/plain', component: screen('plain') })
  router.addRoute({ path: '/detail', name: 'detail', component: screen('detail') })
  router.addRoute({
    path: '/shell',
    component: InnerOutlet,
    children: [
      { path: '/shell/home', component: screen('home') },
      { path: '/shell/alarm', component: screen('alarm'), meta },
      { path: '/shell/device', component: screen('device'), meta },
    ],
  })
  document.body.innerHTML = '<div id="app"></div>'
  await router.push('/plain')
  createApp(App).use(router).mount('#app')
})

async function visit(path: string) {
  await router.push(path)
  await nextTick()
  return document.querySelector('#app')!.textContent
}

async function visitAll(...paths: string[]) {
  const shown = []
  for (const path of paths) shown.push(await visit(path))
  return shown
}

beforeEach(async () => {
  dropCachedScreens()
  await visit('/detail')
  loads.length = 0
})

test('a kept screen comes back as it was, and loads again unless the user returns from its detail', async () => {
  const [first, , back, , again] = await visitAll('/kept', '/detail', '/kept', '/plain', '/kept')
  expect([back, again]).toEqual([first, first])
  expect(loads.filter(name => name === 'kept')).toHaveLength(2)
})

test('once the cache is dropped, the next user gets new screens', async () => {
  const [first] = await visitAll('/kept', '/plain')
  dropCachedScreens()
  const [second] = await visitAll('/kept')
  expect(second).not.toBe(first)
})

test('the screen in view when the cache is dropped goes too, once it is left', async () => {
  const first = await visit('/kept')
  dropCachedScreens()
  const [, second] = await visitAll('/plain', '/kept')
  expect(second).not.toBe(first)
})

test('a hidden shell keeps the child it showed, also while its other tab shows in the plain outlet', async () => {
  const [alarm, home, back, , device] = await visitAll(
    '/shell/alarm',
    '/shell/home',
    '/shell/alarm',
    '/plain',
    '/shell/device',
  )
  expect(back).toBe(alarm)
  expect(home).toMatch('home')
  expect(device).toMatch('device')
})
