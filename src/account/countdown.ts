import { onScopeDispose, ref } from 'vue'

/** Tells every second how many are left, down to 0. The function returned ends that. */
export function countDown(seconds: number, tell: (left: number) => void): () => void {
  const end = Date.now() + seconds * 1000
  const timer = setInterval(() => {
    // By the clock: a phone halts the timers while its user reads the e-mail.
    const left = Math.max(0, Math.round((end - Date.now()) / 1000))
    if (!left) clearInterval(timer)
    tell(left)
  }, 1000)
  tell(seconds)
  return () => clearInterval(timer)
}

/** To be called while a screen is set up; the countdown ends with the screen. */
export function useCountdown(seconds: number) {
  const left = ref(0)
  let stop = () => {}

  function start() {
    stop()
    stop = countDown(seconds, rest => {
      left.value = rest
    })
  }

  onScopeDispose(() => stop())
  return { left, start }
}
