/** The phone's OS version, such as "12.1"; a browser reports none. */
export async function osVersion(): Promise<string | undefined> {
  const { Capacitor } = await import('@capacitor/core')
  if (!Capacitor.isNativePlatform()) return undefined
  const { Device } = await import('@capacitor/device')
  return (await Device.getInfo()).osVersion
}
