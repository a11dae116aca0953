import type { MessageKey } from '@/messages'
import type { DeviceSource } from '@/monitor/devices/deviceEntry'
import { type UpgradableList, type UpgradeWatch, useUpgradeWatch } from '@/monitor/devices/upgradeWatch'
import { useHubWatch } from '../upgrade/hubWatch'
import { agents, endUsers, sites } from './customerLists'
import { chargers, gridnooks, inverters, inverterUpgrades, thermlets } from './deviceLists'

export type ListName = 'agent' | 'user' | 'inverter' | 'inverterUp' | 'sites' | 'EVCharger' | 'Thermlet' | 'Gridnook'

interface InstallerList {
  /** What its search goes by. */
  searchHint: MessageKey
  source: DeviceSource
  follow?: (list: UpgradableList) => UpgradeWatch
}

/** Here the ring of a download stays until the end of the upgrade is known. */
const follow: InstallerList['follow'] = list => useUpgradeWatch(list, true)

/** By the end of their path. */
export const installerLists: Readonly<Record<ListName, InstallerList>> = {
  agent: { searchHint: 'AgentName', source: agents },
  user: { searchHint: 'Username', source: endUsers },
  inverter: { searchHint: 'RegistrationNo', source: inverters },
  inverterUp: { searchHint: 'InverterSN', source: inverterUpgrades },
  sites: { searchHint: 'SiteName', source: sites },
  EVCharger: { searchHint: 'SN', source: chargers, follow },
  Thermlet: { searchHint: 'RegistrationNo', source: thermlets, follow },
  Gridnook: { searchHint: 'RegistrationNo', source: gridnooks, follow: useHubWatch },
}

/** Paths match in any letters. */
export const listAt = (path: string): ListName | undefined =>
  (Object.keys(installerLists) as ListName[]).find(name => `/agenthome/${name}`.toLowerCase() === path.toLowerCase())
