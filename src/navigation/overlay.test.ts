import { afterEach, beforeAll, expect, test, vi } from 'vitest'
import { type EffectScope, effectScope, nextTick, ref } from 'vue'
import { leaveOverlays, useBackKey, useOverlay } from './overlay'
import { router } from './router'

const component = { render: () => null }
let screen: EffectScope

beforeAll(async () => {
  for (const path of ['/list', '/form', '/camera']) router.addRoute({ path, component })
  router.beforeEach(leaveOverlays)
  await router.push('/list')
})

afterEach(() => screen.stop())

/** A form with what can open over it. */
async function openForm<Fields>(setUp: () => Fields): Promise<Fields> {
  await router.push('/form')
  screen = effectScope()
  return screen.run(setUp)!
}

async function pressBackKey() {
  const stepped = new Promise(resolve => addEventListener('popstate', resolve, { once: true }))
  history.back()
  await stepped
  await settle()
}
const settle = () => new Promise(resolve => setTimeout(resolve, 20))
const path = () => router.currentRoute.value.path

function useSheetWithWheel() {
  const [sheet, wheel] = [ref(false), ref(false)]
  useOverlay(sheet)
  useOverlay(wheel)
  return { sheet, wheel }
}

test('the back key closes what opened last over a form, and then leaves the form', async () => {
  const { sheet, wheel } = await openForm(useSheetWithWheel)
  sheet.value = true
  await settle()
  wheel.value = true
  await settle()
  await pressBackKey()
  expect([path(), sheet.value, wheel.value]).toEqual(['/form', true, false])
  await pressBackKey()
  expect([path(), sheet.value]).toEqual(['/form', false])
  await pressBackKey()
  expect(path()).toBe('/list')
})

test('what closes by itself leaves nothing to step back from, also when the next one opens at once', async () => {
  const { sheet, wheel } = await openForm(useSheetWithWheel)
  sheet.value = true
  await settle()
  sheet.value = false
  await nextTick()
  wheel.value = true
  await settle()
  expect(wheel.value).toBe(true)
  wheel.value = false
  await router.push('/camera')
  await pressBackKey()
  expect(path()).toBe('/form')
  await pressBackKey()
  expect(path()).toBe('/list')
})

test('who goes on from an overlay comes back to the bare screen', async () => {
  const { sheet, wheel } = await openForm(useSheetWithWheel)
  sheet.value = true
  wheel.value = true
  await settle()
  await router.push('/camera')
  expect([sheet.value, wheel.value]).toEqual([false, false])
  await pressBackKey()
  expect(path()).toBe('/form')
  await pressBackKey()
  expect(path()).toBe('/list')
})

test('changes that aren’t saved hold the back key for as long as they last', async () => {
  const ask = vi.fn()
  const isChanged = await openForm(() => {
    const changed = ref(false)
    useBackKey(changed, ask)
    return changed
  })
  isChanged.value = true
  await settle()
  await pressBackKey()
  await pressBackKey()
  expect([path(), ask.mock.calls.length]).toEqual(['/form', 2])
  isChanged.value = false
  await settle()
  await pressBackKey()
  expect(path()).toBe('/list')
})
