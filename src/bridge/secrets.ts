type SecretKey = 'password'

/** In a browser secrets last as long as the page. */
const memory = new Map<SecretKey, string>()

/** The phone's protected store; undefined in a browser, whose own stores anybody can read. */
async function phoneStore() {
  const { Capacitor } = await import('@capacitor/core')
  return Capacitor.isNativePlatform() ? import('@aparajita/capacitor-secure-storage') : undefined
}

/** Texts that must never be stored in the clear: where the protected store can't be opened, none is remembered. */
export const secrets = {
  async get(key: SecretKey): Promise<string | undefined> {
    const phone = await phoneStore()
    if (!phone) return memory.get(key)
    const kept = await phone.SecureStorage.getItem(key).catch(() => null)
    return kept ?? undefined
  },

  /** Rejects when the store can't be opened. */
  async set(key: SecretKey, value: string): Promise<void> {
    const phone = await phoneStore()
    if (phone) await phone.SecureStorage.setItem(key, value)
    else memory.set(key, value)
  },

  async remove(key: SecretKey): Promise<void> {
    const phone = await phoneStore()
    if (phone) await phone.SecureStorage.removeItem(key)
    else memory.delete(key)
  },
}
