import { afterEach, expect, test, vi } from 'vitest'
import { createApp, effectScope, h, KeepAlive, nextTick, ref } from 'vue'
import { tipsShow } from '@/services/feedback'
import { openScreen } from './testScreen'
import { reloadRegularly, useNextRun, useRetries, useWhileShown } from './whileShown'

vi.mock('@/services/feedback')

afterEach(() => {
  vi.useRealTimers()
})

test('a reply or failure that comes after the screen is left does nothing', async () => {
  const screen = effectScope()
  const whileShown = screen.run(useWhileShown)!
  const heard: string[] = []
  const listen = (request: Promise<string>) =>
    whileShown(request).then(
      reply => heard.push(reply),
      () => heard.push('failure'),
    )
  listen(Promise.resolve('in time'))
  listen(Promise.reject(new Error()))
  await vi.waitFor(() => expect(heard).toEqual(['in time', 'failure']))

  listen(Promise.resolve('late'))
  listen(Promise.reject(new Error()))
  screen.stop()
  await new Promise(resolve => setTimeout(resolve))
  expect(heard).toHaveLength(2)
})

test('figures are 15 minutes old at most, also for who comes back after a night', async () => {
  vi.useFakeTimers()
  const load = vi.fn()
  const Figures = {
    setup() {
      reloadRegularly(load)
      return () => h('p')
    },
  }
  const shown = ref(true)
  const app = createApp(() => h(KeepAlive, () => (shown.value ? h(Figures) : undefined)))
  app.mount(document.createElement('div'))
  const loads = async (act: () => unknown) => {
    load.mockClear()
    act()
    await vi.advanceTimersByTimeAsync(0)
    return load.mock.calls.length
  }
  /** Meanwhile the timers of the phone stand still. */
  const sleep = (hours: number) => {
    vi.setSystemTime(Date.now() + hours * 3_600_000)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  expect(await loads(() => vi.advanceTimersByTime(2 * 900_000))).toBe(2)
  expect(await loads(() => sleep(0.1))).toBe(0)
  expect(await loads(() => sleep(8))).toBe(1)

  shown.value = false
  await nextTick()
  expect(await loads(() => sleep(8)), 'a kept screen that another one covers').toBe(0)
  expect(await loads(() => (shown.value = true)), 'and that comes back').toBe(1)
  app.unmount()
  expect(await loads(() => sleep(8))).toBe(0)
})

test('what failed is asked again after growing pauses, until it succeeds or the screen is left', async () => {
  vi.useFakeTimers()
  const ask = vi.fn().mockResolvedValue(false).mockRejectedValueOnce(new Error('time-out'))
  const [load, leave] = openScreen(() => useRetries(ask))
  // Asked twice at once, it still tries again once.
  await Promise.all([load(), load()])
  const triesAfter = async (seconds: number) => {
    ask.mockClear()
    await vi.advanceTimersByTimeAsync(seconds * 1000)
    return ask.mock.calls.length
  }
  expect(await triesAfter(5)).toBe(1)
  expect(await triesAfter(9)).toBe(0)
  expect(await triesAfter(1)).toBe(1)
  expect(tipsShow).toHaveBeenCalledTimes(1)

  ask.mockResolvedValueOnce(true)
  expect(await triesAfter(3600)).toBe(1)

  await load()
  leave()
  expect(await triesAfter(3600)).toBe(0)
})

test('a list in whose place a kept screen comes back with another one runs nothing any more', async () => {
  vi.useFakeTimers()
  const runs: unknown[] = []
  const List = {
    props: ['name'],
    setup({ name }: { name?: string }) {
      useNextRun(() => runs.push(name))(5_000)
      return () => h('p')
    },
  }
  const shown = ref<string | undefined>('inverters')
  const Lists = { setup: () => () => h(List, { name: shown.value, key: shown.value }) }
  const app = createApp(() => h(KeepAlive, () => (shown.value ? h(Lists) : undefined)))
  app.mount(document.createElement('div'))
  shown.value = undefined
  await nextTick()
  shown.value = 'sites'
  await vi.advanceTimersByTimeAsync(60_000)
  expect(runs).toEqual(['sites'])
  app.unmount()
})
