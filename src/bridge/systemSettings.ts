import { simulatedPhone } from './simulatedPhone'

/** Opens the phone's page of Wi-Fi networks; in a browser the page that controls the simulated phone. */
export async function openWifiSettings(): Promise<void> {
  if (simulatedPhone) {
    open(new URL('.', location.origin + simulatedPhone))
    return
  }
  const { Capacitor } = await import('@capacitor/core')
  const { AndroidSettingsPage, SettingsLauncher } = await import('@capawesome/capacitor-settings-launcher')
  // On iPhones an app may open the settings only at its own page.
  if (Capacitor.getPlatform() === 'ios') await SettingsLauncher.openAppSettings()
  else await SettingsLauncher.openAndroidSettings({ page: AndroidSettingsPage.Wifi })
}
