type SecretKey = 'password'

/** In a browser secrets last as long as the page. */
const memory = new Map<SecretKey, string>()

/** The phone's protected store; undefined in a browser, whose own stores anybody can read. */
async function phoneStore() {
  const { Capacitor } = await import('@capacitor/core')
  return Capacitor.isNativePlatform() ? import('capacitor-secure-storage-plugin') : undefined
}

/** Texts that must never be stored in the clear. */
export const secrets = {
  async get(key: SecretKey): Promise<string | undefined> {
    const phone = await phoneStore()
    if (!phone) return memory.get(key)
    const { value: keys } = await phone.SecureStoragePlugin.keys()
    return keys.includes(key) ? (await phone.SecureStoragePlugin.get({ key })).value : undefined
  },

  async set(key: SecretKey, value: string): Promise<void> {
    const phone = await phoneStore()
    if (phone) await phone.SecureStoragePlugin.set({ key, value })
    else memory.set(key, value)
  },

  async remove(key: SecretKey): Promise<void> {
    const phone = await phoneStore()
    if (!phone) {
      memory.delete(key)
      return
    }
    const { value: keys } = await phone.SecureStoragePlugin.keys()
    if (keys.includes(key)) await phone.SecureStoragePlugin.remove({ key })
  },
}
