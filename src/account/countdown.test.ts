import { afterEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useCountdown } from './countdown'

afterEach(() => {
  vi.useRealTimers()
})

test('counts by the clock, also while the phone halts the timers, and ends with the screen', () => {
  vi.useFakeTimers({ now: 0 })
  const screen = effectScope()
  const { left, start } = screen.run(() => useCountdown(61))!

  start()
  vi.advanceTimersByTime(1000)
  expect(left.value).toBe(60)
  vi.setSystemTime(50_000)
  vi.advanceTimersByTime(1000)
  expect(left.value).toBe(10)
  vi.advanceTimersByTime(10_000)
  expect([left.value, vi.getTimerCount()]).toEqual([0, 0])

  start()
  screen.stop()
  expect(vi.getTimerCount()).toBe(0)
})
