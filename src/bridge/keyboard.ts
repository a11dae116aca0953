import { simulatedPhone } from './simulatedPhone'

/** Tells when the phone's keyboard comes and goes; the function returned ends that. */
export function watchKeyboard(onChange: (shown: boolean) => void): () => void {
  const show = () => onChange(true)
  const hide = () => onChange(false)
  if (simulatedPhone) return watchFields(show, hide)

  const listeners = import('@capacitor/keyboard').then(({ Keyboard }) =>
    Promise.all([Keyboard.addListener('keyboardWillShow', show), Keyboard.addListener('keyboardWillHide', hide)]),
  )
  return async () => {
    for (const listener of await listeners) listener.remove()
  }
}

/** A simulated phone shows its keyboard while a field is filled in. */
function watchFields(show: () => void, hide: () => void) {
  const onFocus = ({ target }: Event) => target instanceof HTMLInputElement && show()
  document.addEventListener('focusin', onFocus)
  document.addEventListener('focusout', hide)
  return () => {
    document.removeEventListener('focusin', onFocus)
    document.removeEventListener('focusout', hide)
  }
}
