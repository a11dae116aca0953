import { onActivated, onDeactivated, onScopeDispose } from 'vue'

const quarterOfAnHour = 900_000

/** Runs `load` every 15 minutes for as long as the screen exists. To be called while the screen is set up. */
export function reloadRegularly(load: () => unknown): void {
  const timer = setInterval(load, quarterOfAnHour)
  onScopeDispose(() => clearInterval(timer))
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
export function useWhileInView(): WhileShown {
  let isInView = true
  onActivated(() => {
    isInView = true
  })
  onDeactivated(() => {
    isInView = false
  })
  return repliesWhile(() => isInView)
}

/**
 * Ignores calls while the last one is at work, so that two taps create one site. What was under way when the user left
 * a kept screen no longer counts.
 */
export function useOneAtATime(work: () => Promise<unknown>): () => Promise<void> {
  let isAtWork = false
  onDeactivated(() => {
    isAtWork = false
  })
  return async () => {
    if (isAtWork) return
    isAtWork = true
    try {
      await work()
    } finally {
      isAtWork = false
    }
  }
}

const repliesWhile =
  (isShown: () => boolean): WhileShown =>
  <Reply>(request: Promise<Reply>) =>
    new Promise<Reply>((resolve, reject) => {
      request.then(
        reply => isShown() && resolve(reply),
        error => isShown() && reject(error),
      )
    })
