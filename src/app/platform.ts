import { osVersion } from '@/bridge/device'
import { perLaunch } from '@/services/stored'

const iosAgent = /\(i[^;]+;( U;)? CPU.+Mac OS X/

/** Notes the phone's platform, on which the ways to join a Wi-Fi network depend. */
export async function recordPlatform(): Promise<void> {
  if (iosAgent.test(navigator.userAgent)) {
    takeTextSize()
    return perLaunch.set('isIos', true)
  }
  perLaunch.set('androidVer', 13)
  const version = await osVersion()
  if (version) perLaunch.set('androidVer', version.split('.', 1)[0]!)
}

/** Androids enlarge the app's text as their user wishes; on an iPhone only a text in the system's own font tells the wish. */
function takeTextSize(): void {
  // A browser that only plays an iPhone has no such font.
  if (!CSS.supports('font', '-apple-system-body')) return
  const text = document.createElement('span')
  text.style.font = '-apple-system-body'
  document.body.append(text)
  // Unless the user wishes otherwise, it measures 17 pixels.
  const size = Number.parseFloat(getComputedStyle(text).fontSize) / 17
  text.remove()
  document.body.style.setProperty('-webkit-text-size-adjust', `${100 * size}%`)
}
