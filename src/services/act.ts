import type { MessageKey } from '@/messages'
import { connectionLost, showProgress, tipsShow } from './feedback'

type Work<Outcome> = () => Promise<Outcome>

const longest = 15_000
const acts = new Set<symbol>()
const loads = new Set<symbol>()
const tell = () => showProgress({ isLoading: acts.size + loads.size > 0, isHeld: acts.size > 0 })

/** Counts the work as one of these for as long as it lasts. */
async function countIn<Outcome>(underWay: Set<symbol>, work: Work<Outcome>): Promise<Outcome> {
  const own = Symbol()
  const end = () => underWay.delete(own) && tell()
  const patience = setTimeout(end, longest)
  underWay.add(own)
  tell()
  try {
    return await work()
  } finally {
    clearTimeout(patience)
    end()
  }
}

/**
 * What the user sets off is one thing, however many requests it takes: a save, an order, the reading of a settings page.
 * Until the work given has said its outcome the screen takes no tap but the one on its way back; for 15 s at most, and
 * no longer than the user stays. Of a lost connection or a silent device the user hears here, wherever he is by then.
 */
export const act = <Outcome>(work: Work<Outcome>): Promise<Outcome> =>
  countIn(acts, work).catch(error => {
    // What was told of another request since the last touch says nothing of this.
    if (isConnectionLost(error) || error instanceof NoAnswer) tipsShow(failureOf(error))
    throw error
  })

/** For what a screen loads to show it: the user sees that it loads, and may go on. */
export const showLoading = <Outcome>(work: Work<Outcome>): Promise<Outcome> => countIn(loads, work)

export const isConnectionLost = (error: unknown): boolean =>
  (error as { isAxiosError?: boolean } | undefined)?.isAxiosError === true

/** Why nothing came. */
export const refused = 'OperateFailed'
export function failureOf(error: unknown): MessageKey {
  if (error instanceof NoAnswer) return error.key
  return isConnectionLost(error) ? 'timeOut' : refused
}

/** A device is silent, though not the connection. */
export class NoAnswer extends Error {
  constructor(readonly key: MessageKey) {
    super(key)
  }
}

/** Says so, and ends what waited for the device. */
export function endUnanswered(key: MessageKey = 'InvNoResponse'): never {
  connectionLost(key)
  throw new NoAnswer(key)
}

let screen = 0
/** Grows with every change of screen. */
export const screenNumber = (): number => screen

/** What the last screen waited for doesn't hold the next one. */
export function leaveScreen(): void {
  screen++
  acts.clear()
  loads.clear()
  tell()
}

// The kit keeps taps from a screen that is held, but not the keyboard.
for (const type of ['click', 'keydown', 'beforeinput', 'submit']) {
  document.addEventListener(
    type,
    event => {
      if (!acts.size || (event.target as Element).closest('.way-out')) return
      event.preventDefault()
      event.stopPropagation()
    },
    { capture: true },
  )
}
