import { onScopeDispose, ref } from 'vue'

/** Draws the eye to figures that have just changed: `isbreath` stays true for two seconds after `breathe()`. */
export function useBreath() {
  const isbreath = ref(false)
  let timer: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(timer))

  function breathe() {
    isbreath.value = true
    clearTimeout(timer)
    timer = setTimeout(() => {
      isbreath.value = false
    }, 2000)
  }
  return { isbreath, breathe }
}
