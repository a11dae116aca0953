import { simulatedPhone } from './simulatedPhone'

/** Android's back key goes one step back, as in a browser, and from the first screen to the phone's own. */
export async function heedBackKey(): Promise<void> {
  if (simulatedPhone) return
  const { App } = await import('@capacitor/app')
  await App.addListener('backButton', ({ canGoBack }) => (canGoBack ? history.back() : App.minimizeApp()))
}
