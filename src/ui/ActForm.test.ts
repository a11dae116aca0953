/*
 * Mounts a form whose one field has a slow check, and follows taps through check and submission on
 * a fake clock. The delays are longer than the pauses between taps, so that each tap lands in a
 * known phase.
 */
import Field from 'vant/es/field'
import { afterEach, expect, test, vi } from 'vitest'
import { createApp, h } from 'vue'
import { leaveScreen } from '@/services/act'
import { showText } from '@/services/feedback'
import ActForm from './ActForm.vue'

vi.mock('@/services/feedback')

afterEach(() => {
  leaveScreen()
  vi.useRealTimers()
})

const later = <Answer>(answer: Answer, seconds: number) =>
  new Promise<Answer>(resolve => setTimeout(resolve, seconds * 1_000, answer))

/** A form with a number that the service checks. */
function open(submit: () => unknown, isFree: () => Promise<boolean>) {
  const place = document.body.appendChild(document.createElement('div'))
  const field = () => h(Field, { modelValue: 'SWNEW24001', rules: [{ validator: isFree, message: 'SNinvalid' }] })
  const app = createApp({ render: () => h(ActForm, { submit }, field) })
  app.mount(place)
  const tap = () => place.querySelector('form')!.dispatchEvent(new Event('submit', { cancelable: true }))
  return { tap, leave: () => app.unmount() }
}

test('taps while the fields are checked, or the first still lasts, submit a form once', async () => {
  vi.useFakeTimers()
  const submit = vi.fn(() => later(undefined, 10))
  const isFree = vi.fn(() => later(true, 8))
  const { tap } = open(submit, isFree)

  // The check runs from 0 to 8 s and the submission from 8 to 18 s. The taps at 7 s and 16 s fall
  // into one each and must do nothing.
  tap()
  await vi.advanceTimersByTimeAsync(7_000)
  tap()
  // The screen is free again.
  await vi.advanceTimersByTimeAsync(9_000)
  tap()
  await vi.advanceTimersByTimeAsync(20_000)
  expect([isFree.mock.calls.length, submit.mock.calls.length]).toEqual([1, 1])
  // By now, at 36 s, the first round is over, so this tap starts a new check and 8 s later a
  // second submission.
  tap()
  await vi.advanceTimersByTimeAsync(8_000)
  expect(submit).toHaveBeenCalledTimes(2)
})

test('what a check refuses is said to who has left', async () => {
  vi.useFakeTimers()
  const submit = vi.fn()
  const { tap, leave } = open(submit, () => later(false, 8))
  tap()
  // Unmounted while the check still runs: its refusal must be shown all the same, and nothing
  // submitted.
  leave()
  await vi.advanceTimersByTimeAsync(8_000)
  expect([submit.mock.calls, vi.mocked(showText).mock.calls]).toEqual([[], [['SNinvalid']]])
})
