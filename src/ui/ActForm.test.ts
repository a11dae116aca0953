import Field from 'vant/es/field'
import { afterEach, expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import ActForm from './ActForm.vue'

vi.mock('@/services/feedback')

afterEach(() => {
  vi.useRealTimers()
})

test('taps while the fields are checked, or the first still lasts, submit a form once', async () => {
  vi.useFakeTimers()
  const later = <Answer>(answer: Answer, seconds: number) =>
    new Promise<Answer>(resolve => setTimeout(resolve, seconds * 1_000, answer))
  const submit = vi.fn(() => later(undefined, 10))
  const isFree = vi.fn(() => later(true, 8))
  const place = document.body.appendChild(document.createElement('div'))
  const field = () => h(Field, { modelValue: 'SWNEW24001', rules: [{ validator: isFree }] })
  createApp({ render: () => h(ActForm, { submit }, field) }).mount(place)
  const tap = () => place.querySelector('form')!.dispatchEvent(new Event('submit', { cancelable: true }))

  tap()
  await vi.advanceTimersByTimeAsync(7_000)
  tap()
  // The screen is free again.
  await vi.advanceTimersByTimeAsync(9_000)
  tap()
  await vi.advanceTimersByTimeAsync(20_000)
  expect([isFree.mock.calls.length, submit.mock.calls.length]).toEqual([1, 1])
  tap()
  await vi.advanceTimersByTimeAsync(8_000)
  expect(submit).toHaveBeenCalledTimes(2)
})
