import { osVersion } from '@/bridge/device'
import { perLaunch } from '@/services/stored'

const iosAgent = /\(i[^;]+;( U;)? CPU.+Mac OS X/

/** Notes the phone's platform, on which the ways to join a Wi-Fi network depend. */
export async function recordPlatform(): Promise<void> {
  if (iosAgent.test(navigator.userAgent)) return perLaunch.set('isIos', true)
  perLaunch.set('androidVer', 13)
  const version = await osVersion()
  if (version) perLaunch.set('androidVer', version.split('.', 1)[0]!)
}
