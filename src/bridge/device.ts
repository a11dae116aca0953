/** The phone's OS version, such as "12.1"; a browser reports none. */
export async function osVersion(): Promise<string | undefined> {
  const { Capacitor } = await import('@capacitor/core')
  if (!Capacitor.isNativePlatform()) return undefined
  const { Device } = await import('@capacitor/device')
  return (await Device.getInfo()).osVersion
}

/** Language and country, such as "pt-BR". */
export async function localeName(): Promise<string> {
  const { Device } = await import('@capacitor/device')
  return (await Device.getLanguageTag()).value
}

/** Such as "America/Sao_Paulo"; the web view knows it too. */
export const timeZoneName = (): string => Intl.DateTimeFormat().resolvedOptions().timeZone
