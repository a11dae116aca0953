/**
 * Calls `onReturn` whenever the user comes back to the app; the function returned ends that. The web view tells it on
 * every platform. A native event would also follow each permission dialog, and a screen that then asks for the same
 * permission again would never stop.
 */
export function watchForeground(onReturn: () => void): () => void {
  const tell = () => document.visibilityState === 'visible' && onReturn()
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}
