import { familyOf, settingsPath, speaksRegisters } from '@/device/models'
import { home } from '@/navigation/session'
import { isCharger, localSession } from '@/services/localSession'
import { isConnected, selectedInverter } from '@/services/presentDevice'
import { perLaunch, persistent } from '@/services/stored'
import type { Protocol } from './kit/page'
import { type MenuRoad, pathOn } from './kit/roads'
import type { Opened, OpenedPage } from './pages'

/** 1 user, 2 installer, 3 manufacturer. What a password has opened holds until another inverter is chosen. */
export const unlockedLevel = (): number => Number(perLaunch.get('setOption'))
export const unlock = (level: 1 | 2 | 3): void => perLaunch.set('setOption', level)

/** In which the chosen inverter takes its settings. */
export const presentProtocol = (): Protocol => (speaksRegisters(selectedInverter()) ? 'register' : 'older')

/** Whether there is an EV charger or a Thermlet whose page could open, whichever inverter is in view. */
const isChosen: Readonly<Record<NonNullable<Opened['device']>, Readonly<Record<MenuRoad, () => boolean>>>> = {
  charger: {
    cloud: () => Boolean(persistent.get('pileWifiSn')),
    dongle: () => isCharger(localSession.device?.sn),
  },
  thermlet: {
    cloud: () => Boolean(persistent.get('adapterWifiSn')),
    // Its serials say nothing, but it has no inverter type.
    dongle: () => {
      const { sn, inverterType } = localSession.device ?? {}
      return Boolean(sn) && !isCharger(sn) && !familyOf(inverterType)
    },
  },
}

/**
 * Where a settings path leads in place of its page when that isn't for the inverter in view, or still locked for it: the
 * phone's back key brings old paths back at any time.
 */
export function detour({
  device,
  road,
  families,
  level,
  page,
}: Omit<Opened, 'screen'> & Partial<OpenedPage>): string | undefined {
  const inverterType = persistent.get('inverterType')
  const family = familyOf(inverterType)
  const isUnlocked = family !== undefined && families.includes(family) && level <= unlockedLevel()
  if (road === 'bluetooth') {
    if (!isConnected()) return '/bluetoothlist'
    return isUnlocked ? undefined : '/bluetoothsetting'
  }
  if (device) return isChosen[device][road]() ? undefined : road === 'dongle' ? '/localin' : home()
  if (!family) return road === 'dongle' ? '/local/localflow' : home()
  // An inverter that was chosen at its dongle can't be reached through the cloud.
  if (road === 'cloud' && !persistent.get('wifiSN')) return home()
  const isUnderstood = !page || (page.protocol ?? 'register') === presentProtocol()
  if (isUnlocked && isUnderstood) return undefined
  return pathOn(road, settingsPath(inverterType))
}
