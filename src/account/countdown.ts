import { onScopeDispose, ref } from 'vue'

/** Counts the seconds down to 0. To be called while a screen is set up; the timer ends with the screen. */
export function useCountdown(seconds: number) {
  const left = ref(0)
  let timer: ReturnType<typeof setInterval>

  function start() {
    const end = Date.now() + seconds * 1000
    left.value = seconds
    timer = setInterval(() => {
      // By the clock: a phone halts the timers while its user reads the e-mail.
      left.value = Math.max(0, Math.round((end - Date.now()) / 1000))
      if (!left.value) clearInterval(timer)
    }, 1000)
  }

  onScopeDispose(() => clearInterval(timer))
  return { left, start }
}
