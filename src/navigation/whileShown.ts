import { onActivated, onDeactivated, onScopeDispose } from 'vue'
import { showLoading } from '@/services/act'
import { tipsShow } from '@/services/feedback'

const quarterOfAnHour = 900_000
const firstPause = 5_000

/** Runs `load` every 15 minutes for as long as the screen exists. To be called while the screen is set up. */
export function reloadRegularly(load: () => unknown): void {
  const timer = setInterval(load, quarterOfAnHour)
  onScopeDispose(() => clearInterval(timer))
}

/** Whether the screen is in view; a kept one isn't while others show. `changed` runs with each change. */
function useInView(changed = () => {}): () => boolean {
  let isInView = true
  const turn = (inView: boolean) => () => {
    isInView = inView
    changed()
  }
  onActivated(turn(true))
  onDeactivated(turn(false))
  onScopeDispose(turn(false))
  return () => isInView
}

/**
 * Gives what plans the next run of `work`, in milliseconds from now, in place of the one planned before; 0 plans none.
 * It waits while the screen is out of view. To be called while the screen is set up.
 */
export function useNextRun(work: () => unknown): (pause: number) => void {
  let pause = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  const isInView = useInView(wait)

  function wait() {
    clearTimeout(timer)
    if (pause && isInView()) timer = setTimeout(run, pause)
  }
  function run() {
    pause = 0
    work()
  }
  return next => {
    pause = next
    wait()
  }
}

/**
 * For what a screen shows: a load that fails is tried again by itself, after pauses that grow, until one succeeds or the
 * user leaves. To be called while the screen is set up. `load` answers false when the service refused, which the user
 * reads here; of a request that failed the transport has told.
 */
export function useRetries(load: () => Promise<boolean>): () => Promise<boolean> {
  const isInView = useInView()
  const gone = new Promise<undefined>(resolve => onScopeDispose(() => resolve(undefined)))
  let pause = firstPause
  const tryIn = useNextRun(() => attempt(Math.min(2 * pause, quarterOfAnHour)))

  async function attempt(pauseAfterFailure: number) {
    tryIn(0)
    const answer = await load().catch(() => undefined)
    pause = pauseAfterFailure
    tryIn(answer ? 0 : pause)
    return answer
  }

  return async () => {
    const answer = await Promise.race([attempt(firstPause), gone])
    if (answer === false && isInView()) tipsShow('OperateFailed')
    return answer === true
  }
}

/** The same for what the user waits for: he sees that it loads. */
export function useLoading(load: () => Promise<boolean>): () => Promise<boolean> {
  const ask = useRetries(load)
  return () => showLoading(ask)
}

export type WhileShown = <Reply>(request: Promise<Reply>) => Promise<Reply>

/**
 * For replies that may come after the user has left. To be called while the screen is set up; what stands behind
 * `await whileShown(request)` then runs only as long as the screen exists.
 */
export function useWhileShown(): WhileShown {
  let exists = true
  onScopeDispose(() => {
    exists = false
  })
  return repliesWhile(() => exists)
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
