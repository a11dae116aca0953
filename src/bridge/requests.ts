interface Answer {
  data: unknown
  headers: Readonly<Record<string, string>>
}

/** What a phone's web view sends its requests through. */
interface Bridge {
  nativePromise(plugin: string, method: string, options?: object): Promise<Answer>
}

/**
 * On a phone the answer `null`, when it is marked as JSON, passes for a lost connection (ionic-team/capacitor issue 6947):
 * the bridge asks for its length. As a text it has one.
 */
export function letNullThrough(): void {
  const bridge: Bridge | undefined = Reflect.get(window, 'Capacitor')
  if (!bridge?.nativePromise) return
  const { nativePromise } = bridge
  bridge.nativePromise = async (plugin, ...call) => {
    const answer = await nativePromise(plugin, ...call)
    return plugin === 'CapacitorHttp' && answer.data === null ? { ...answer, data: 'null', headers: {} } : answer
  }
}
