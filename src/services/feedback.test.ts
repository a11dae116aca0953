/*
 * Drives the kit's real toast and dialog under fake timers and reads from the page what a user
 * would see. The module under test keeps its message, its dialog queue and its flags from test to
 * test, so a test has to answer the dialogs it opens, and the clean-up lets toasts run out.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { act } from './act'
import * as feedback from './feedback'
import { overlays } from './overlays'

const goOn = vi.fn()
feedback.afterExpiry(goOn)

beforeEach(() => {
  vi.useFakeTimers()
})

afterEach(async () => {
  // Outlasts the longest toast, 6 seconds, and comes before the real timers return: a faked
  // timeout would not fire afterwards, and its message would stand into the next test.
  await vi.advanceTimersByTimeAsync(15_000)
  vi.useRealTimers()
  goOn.mockClear()
})

/**
 * Stays under the 200 ms after which loading shows, so a check right after `loading(true)` finds
 * no toast.
 */
const settle = () => vi.advanceTimersByTimeAsync(100)

async function shown(selector: string): Promise<string[]> {
  await settle()
  return [...document.querySelectorAll<HTMLElement>(selector)]
    .filter(element => element.style.display !== 'none')
    .map(element => element.textContent)
}
const toasts = () => shown('.van-toast')
const dialogs = () => shown('.van-dialog')

async function press(button: 'confirm' | 'cancel') {
  document.querySelector<HTMLElement>(`.van-dialog__${button}`)?.click()
  await settle()
}

test('a message stays until it is read, is spoken, and loading waits behind it', async () => {
  const loading = (isLoading: boolean) => feedback.showProgress({ isLoading, isHeld: false })
  feedback.tipsShow('PwdNotEmpty')
  feedback.toastFail()
  loading(true)
  expect([await toasts(), document.querySelector('[role=status]')?.textContent]).toEqual([['SetFaild'], 'SetFaild'])
  // 2,000 ms after `toastFail` the message clears and uncovers loading, whose own 200 ms have long
  // passed.
  await vi.advanceTimersByTimeAsync(2_000)
  expect(await toasts()).toEqual(['Loading'])
  loading(false)
  expect(await toasts()).toEqual([])
  // What takes no time needs no word.
  loading(true)
  expect(await toasts()).toEqual([])
  loading(false)
})

test('a lost connection is said once, and again when the user has tried something', async () => {
  feedback.connectionLost()
  expect(await toasts()).toEqual(['timeOut'])
  await vi.advanceTimersByTimeAsync(2_000)
  feedback.connectionLost()
  expect(await toasts()).toEqual([])
  dispatchEvent(new Event('pointerdown'))
  feedback.connectionLost()
  expect(await toasts()).toEqual(['timeOut'])
})

test('a save that gets no answer is told of, though another request has failed since the last touch', async () => {
  feedback.connectionLost()
  await vi.advanceTimersByTimeAsync(3_000)
  await act(() => Promise.reject({ isAxiosError: true })).catch(() => {})
  expect(await toasts()).toEqual(['timeOut'])
})

test('several reports of an expired sign-in give one alert, and the app goes on once it is read', async () => {
  // The first report raises the flag that turns away the other two and the failure toast.
  for (let report = 0; report < 3; report++) feedback.loginAgain()
  feedback.toastFail()
  expect(await toasts()).toEqual([])
  expect(await dialogs()).toEqual(['TipLoginExpiredOK'])
  expect(goOn).not.toHaveBeenCalled()
  await press('confirm')
  expect(await dialogs()).toEqual([])
  expect(goOn).toHaveBeenCalledOnce()

  feedback.loginAgain()
  expect(await dialogs()).toHaveLength(1)
  // Later dialogs queue behind this one: left open, it would block the tests that follow.
  await press('confirm')
})

test('dialogs wait for each other and hand over the answer', async () => {
  const answers = [feedback.confirm('ConfirmToDelete'), feedback.confirm('ExitBeforeSave')]
  const read = feedback.alert('RegisterSuccess').then(goOn)
  expect(await dialogs()).toEqual(['TipConfirmToDeleteCancelOK'])
  await press('cancel')
  await press('confirm')
  expect(await Promise.all(answers)).toEqual([false, true])
  expect(await dialogs()).toEqual(['TipRegisterSuccessOK'])
  await press('confirm')
  await read
  expect(goOn).toHaveBeenCalledOnce()
})

test('who steps back from a question has not answered it', async () => {
  const answer = feedback.confirm('ConfirmToDelete')
  expect(await dialogs()).toHaveLength(1)
  // A question is listed here while it is open, an alert is not. `back` resolves with undefined,
  // unlike Cancel, which gives false.
  for (const question of overlays) question.back()
  expect([await answer, overlays.size]).toEqual([undefined, 0])
  expect(await dialogs()).toEqual([])
})
