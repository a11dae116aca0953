import { closeDialog, showDialog } from 'vant/es/dialog'
import 'vant/es/dialog/style/index'
import { closeToast, showToast, type ToastOptions } from 'vant/es/toast'
import 'vant/es/toast/style/index'
import { type MessageKey, t } from '@/messages'
import { overlays } from './overlays'

// The kit has one toast, for messages and for loading. A message stands as long as it takes to read, and loading waits
// behind it.
let message: ToastOptions | undefined
let reading: ReturnType<typeof setTimeout>
let isLoading = false
let soon: ReturnType<typeof setTimeout>
let expiryShows = false

/** Where the toast shows: what comes up in a place that was there before is read out. */
const place = document.createElement('div')
place.setAttribute('role', 'status')
document.body.append(place)
/** The kit takes every popup for a dialog. */
const isNoDialog = { role: 'presentation', tabindex: -1 }

function show(): void {
  const shown = message ?? (isLoading && ({ type: 'loading', message: t('Loading') } as const))
  if (shown) showToast({ ...shown, ...isNoDialog, teleport: place, duration: 0, wordBreak: 'break-word' })
  else closeToast()
}

function toast(options: ToastOptions, milliseconds = 2_000): void {
  // The dialog says enough.
  if (expiryShows) return
  message = options
  clearTimeout(reading)
  reading = setTimeout(() => {
    message = undefined
    show()
  }, milliseconds)
  show()
}

/** Takes a message back, for a screen that says the same for as long as it holds. */
export function withdraw(key: MessageKey): void {
  if (message?.message !== t(key)) return
  message = undefined
  show()
}

/** Whether anything is under way, and whether the screen takes no taps meanwhile. For `act.ts` alone. */
export function showProgress(progress: { isLoading: boolean; isHeld: boolean }): void {
  // At once, where the kit would wait for its next rendering: a second tap may be quicker.
  document.body.classList.toggle('van-toast--unclickable', progress.isHeld)
  if (progress.isLoading === isLoading) return
  isLoading = progress.isLoading
  // What takes no time needs no word.
  clearTimeout(soon)
  if (isLoading) soon = setTimeout(show, 200)
  else show()
}

export const showText = (message: string): void => toast({ message, position: 'bottom' })
export const tipsShow = (key: MessageKey): void => showText(t(key))

let isConnectionLost = false
for (const touch of ['pointerdown', 'keydown']) {
  addEventListener(touch, () => (isConnectionLost = false), { capture: true })
}

/**
 * Once is enough, however often a screen tries again, until the user does something. Of a device that is silent behind a
 * connection that holds, the key says it.
 */
export function connectionLost(key: MessageKey = 'timeOut'): void {
  if (isConnectionLost) return
  isConnectionLost = true
  tipsShow(key)
}

/** For a whole sentence: it stays long enough to be read. */
export const tipsShowLong = (key: MessageKey): void => toast({ message: t(key), position: 'bottom' }, 6_000)

export const toastSuccess = (key: MessageKey = 'SetSuccess'): void => toast({ type: 'success', message: t(key) })
export const toastFail = (key: MessageKey = 'SetFaild'): void => toast({ type: 'fail', message: t(key) })
/** How a write went. */
export const showOutcome = (taken: boolean): void => (taken ? toastSuccess() : toastFail())

// The kit has one dialog too: a second would take the place of the first, whose buttons then never came.
let lastDialog: Promise<unknown> = Promise.resolve()

function ask(key: MessageKey, showCancelButton: boolean): Promise<boolean | undefined> {
  const answer = lastDialog.then(() => {
    const dialog = showDialog({
      title: t('Tip'),
      message: t(key),
      confirmButtonText: t('OK'),
      cancelButtonText: t('Cancel'),
      showCancelButton,
      className: 'way-out',
      closeOnPopstate: false,
      ...{ 'aria-label': t(key) },
    }).then(
      () => true,
      () => false,
    )
    return showCancelButton ? Promise.race([dialog, unanswered(dialog)]) : dialog
  })
  lastDialog = answer
  return answer
}

/** The phone's back key closes a question; an alert stays until it is read. */
const unanswered = (dialog: Promise<unknown>) =>
  new Promise<undefined>(resolve => {
    const close = () => {
      closeDialog()
      overlays.delete(question)
      resolve(undefined)
    }
    const question = { back: close, leave: close }
    overlays.add(question)
    dialog.then(() => overlays.delete(question))
  })

/** Asks with OK and Cancel; resolves with true when the user agrees, and with nothing when he steps back from it. */
export const confirm = (key: MessageKey): Promise<boolean | undefined> => ask(key, true)

/** Tells something that must not be missed; resolves when the user has read it. */
export const alert = (key: MessageKey): Promise<unknown> => ask(key, false)

/** What ended a sign-in, to the account or to a dongle, as a message key. */
type EndOfSignIn = 'LoginExpired' | 'AnotherDevice'

let goOn: (end: EndOfSignIn) => void = () => {}

/** What follows when the user has read that a sign-in has ended. The app hands it over at its start. */
export function afterExpiry(next: typeof goOn): void {
  goOn = next
}

/** Several requests in flight can each report the end of the sign-in; the user reads it once. */
export async function loginAgain(end: EndOfSignIn = 'LoginExpired'): Promise<void> {
  if (expiryShows) return
  expiryShows = true
  await alert(end)
  expiryShows = false
  goOn(end)
}
