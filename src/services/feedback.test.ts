import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as feedback from './feedback'

const goOn = vi.fn()
feedback.afterExpiry(goOn)

beforeEach(() => {
  vi.useFakeTimers()
})

afterEach(async () => {
  await vi.advanceTimersByTimeAsync(15_000)
  vi.useRealTimers()
  goOn.mockClear()
})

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

test('one toast shows at a time, and only the loading toast blocks the screen', async () => {
  const isBlocked = () => document.body.classList.contains('van-toast--unclickable')
  const form = document.body.appendChild(document.createElement('form'))
  const sendForm = () => form.dispatchEvent(new Event('submit', { cancelable: true }))
  feedback.loadingShow()
  expect(await toasts()).toEqual(['Loading'])
  expect([isBlocked(), sendForm()]).toEqual([true, false])
  feedback.tipsShow('PwdNotEmpty')
  feedback.toastFail()
  expect(await toasts()).toEqual(['SetFaild'])
  expect([isBlocked(), sendForm()]).toEqual([false, true])
})

test('a message stays until it is read, whatever loads and answers meanwhile', async () => {
  feedback.tipsShow('timeOut')
  feedback.loadingShow()
  feedback.toastHide()
  feedback.loadingShow()
  expect(await toasts()).toEqual(['timeOut'])
  await vi.advanceTimersByTimeAsync(2_000)
  expect(await toasts()).toEqual(['Loading'])
  feedback.toastHide()
  expect(await toasts()).toEqual([])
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

test('the loading toast gives the screen free after 15 s, counted from its last showing', async () => {
  feedback.loadingShow()
  await vi.advanceTimersByTimeAsync(10_000)
  feedback.loadingShow()
  await vi.advanceTimersByTimeAsync(14_000)
  expect(await toasts()).toEqual(['Loading'])
  await vi.advanceTimersByTimeAsync(1_000)
  expect(await toasts()).toEqual([])
})

test('several reports of an expired sign-in give one alert, and the app goes on once it is read', async () => {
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

test('who leaves the page of a question has not agreed', async () => {
  const answer = feedback.confirm('ConfirmToDelete')
  expect(await dialogs()).toHaveLength(1)
  window.dispatchEvent(new Event('hashchange'))
  expect(await answer).toBe(false)
  expect(await dialogs()).toEqual([])
})
