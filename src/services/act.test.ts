import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { act, leaveScreen, showLoading } from './act'
import { tipsShow } from './feedback'

vi.mock('./feedback', () => ({
  tipsShow: vi.fn(),
  showProgress: vi.fn(({ isHeld }) => {
    isBlocked = isHeld
  }),
}))
let isBlocked = false

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  leaveScreen()
  vi.useRealTimers()
})

/** Something of several requests, each of which takes a second. */
async function requests(count: number) {
  for (let request = 0; request < count; request++) await new Promise(resolve => setTimeout(resolve, 1_000))
}

test('the screen is held from the tap until all that was set off is over, and not by what only loads', async () => {
  const button = document.body.appendChild(document.createElement('button'))
  const pressed = vi.fn()
  button.addEventListener('click', pressed)
  act(() => requests(3))
  act(() => requests(1))
  showLoading(() => requests(9))
  await vi.advanceTimersByTimeAsync(2_999)
  button.click()
  expect([isBlocked, pressed.mock.calls]).toEqual([true, []])
  await vi.advanceTimersByTimeAsync(1)
  button.click()
  expect([isBlocked, pressed.mock.calls.length]).toEqual([false, 1])
})

test('it is held for 15 s at most, and no longer than the user stays', async () => {
  act(() => requests(20))
  await vi.advanceTimersByTimeAsync(14_999)
  expect(isBlocked).toBe(true)
  await vi.advanceTimersByTimeAsync(1)
  expect(isBlocked).toBe(false)

  act(() => requests(2))
  leaveScreen()
  expect(isBlocked).toBe(false)
})

test('of a lost connection the user hears wherever he is', async () => {
  const lost = Object.assign(new Error('no answer'), { isAxiosError: true })
  const saving = act(() => requests(1).then(() => Promise.reject(lost))).catch(() => 'told')
  leaveScreen()
  await vi.advanceTimersByTimeAsync(1_000)
  expect([await saving, vi.mocked(tipsShow).mock.calls.length]).toEqual(['told', 1])
})
