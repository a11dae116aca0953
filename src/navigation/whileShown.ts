import { getCurrentScope, onActivated, onDeactivated, onScopeDispose, type Ref, ref } from 'vue'
import { watchForeground } from '@/bridge/foreground'
import type { MessageKey } from '@/messages'
import { failureOf, refused, showLoading } from '@/services/act'
import { tipsShow } from '@/services/feedback'

const quarterOfAnHour = 900_000
const firstPause = 5_000

/**
 * Runs `load` whenever 15 minutes have passed and the screen is in view. What is returned runs it now, and the minutes
 * count from then. To be called while the screen is set up.
 */
export function reloadRegularly<Outcome>(load: () => Outcome): () => Outcome {
  const reloadIn = useNextRun(reload)
  function reload() {
    reloadIn(quarterOfAnHour)
    return load()
  }
  reloadIn(quarterOfAnHour)
  return reload
}

/**
 * Runs `work` whenever the kept screen comes back into view, for as long as the caller exists: a list in whose place the
 * screen comes back with another one is called all the same.
 */
export function onReturn(work: () => unknown): void {
  const caller = getCurrentScope()!
  onActivated(() => {
    if (caller.active) work()
  })
}

/** Whether the screen is in view; a kept one isn't while others show. `changed` runs with each change. */
export function useInView(changed = () => {}): () => boolean {
  let isInView = true
  const turn = (inView: boolean) => () => {
    isInView = inView
    changed()
  }
  onReturn(turn(true))
  onDeactivated(turn(false))
  onScopeDispose(turn(false))
  return () => isInView
}

/**
 * Gives what plans the next run of `work`, in milliseconds from now, in place of the one planned before; 0 plans none.
 * One that falls due while the screen is out of view, or the phone asleep, waits until the user is back. To be called
 * while the screen is set up.
 */
export function useNextRun(work: () => unknown): (pause: number) => void {
  let due = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  const isInView = useInView(wait)
  // While a phone sleeps its timers stand still.
  onScopeDispose(watchForeground(wait))

  function wait() {
    clearTimeout(timer)
    if (due && isInView()) timer = setTimeout(run, due - Date.now())
  }
  function run() {
    due = 0
    work()
  }
  return pause => {
    due = pause && Date.now() + pause
    wait()
  }
}

/** Loads something that a screen shows, and answers whether it came. */
export interface Load {
  (): Promise<boolean>
  /** Why it didn't come the last time, for `load-failed`. */
  readonly failure: Readonly<Ref<MessageKey | undefined>>
}

/**
 * For what a screen shows: a load that fails is tried again by itself, after pauses that grow, until one succeeds or the
 * user leaves. To be called while the screen is set up. `load` answers false when the service refused, which the user
 * reads here; of a request that failed the transport has told.
 */
export function useRetries(load: () => Promise<boolean>): Load {
  const isInView = useInView()
  const gone = new Promise<false>(resolve => onScopeDispose(() => resolve(false)))
  const failure = ref<MessageKey>()
  let latest = 0
  let pause = firstPause
  const tryIn = useNextRun(() => attempt(Math.min(2 * pause, quarterOfAnHour)))

  async function attempt(pauseAfterFailure: number): Promise<boolean> {
    const own = ++latest
    tryIn(0)
    const reason = await load().then(came => (came ? undefined : refused), failureOf)
    if (own === latest) {
      pause = pauseAfterFailure
      tryIn(reason ? pause : 0)
      if (reason === refused && failure.value !== refused && isInView()) tipsShow(refused)
      failure.value = reason
    }
    return !reason
  }

  function ask() {
    failure.value = undefined
    return Promise.race([attempt(firstPause), gone])
  }
  return Object.assign(ask, { failure })
}

/** The same for what the user waits for: he sees that it loads. */
export function useLoading(load: () => Promise<boolean>): Load {
  const ask = useRetries(load)
  return Object.assign(() => showLoading(ask), { failure: ask.failure })
}

export type WhileShown = <Reply>(request: Promise<Reply>) => Promise<Reply>

/**
 * For replies that may come after the user has left. To be called while the screen is set up; what stands behind
 * `await whileShown(request)` then runs only as long as the screen exists.
 */
export function useWhileShown(): WhileShown {
  const screen = getCurrentScope()!
  return repliesWhile(() => screen.active)
}

/** The same for a kept screen whose replies are of no use while another screen shows. */
export const useWhileInView = (): WhileShown => repliesWhile(useInView())

const repliesWhile =
  (isShown: () => boolean): WhileShown =>
  <Reply>(request: Promise<Reply>) =>
    new Promise<Reply>((resolve, reject) => {
      request.then(
        reply => isShown() && resolve(reply),
        error => isShown() && reject(error),
      )
    })
