import { simulatedPhone } from './simulatedPhone'

/** Opens the phone's page of Wi-Fi networks; in a browser the page that controls the simulated phone. */
export async function openWifiSettings(): Promise<void> {
  if (simulatedPhone) {
    open(new URL('.', location.origin + simulatedPhone))
    return
  }
  const { AndroidSettings, IOSSettings, NativeSettings } = await import('capacitor-native-settings')
  // On iPhones an app may open the settings only at its own page.
  await NativeSettings.open({ optionAndroid: AndroidSettings.Wifi, optionIOS: IOSSettings.App })
}
