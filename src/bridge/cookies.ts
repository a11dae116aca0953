/** Forgets every cookie of the app; in a browser those that a page may see. Only the cloud service sets any. */
export async function clearCookies(): Promise<void> {
  const { CapacitorCookies } = await import('@capacitor/core')
  await CapacitorCookies.clearAllCookies()
}
