import { router } from '@/app/router'
import type { Code } from '@/services/replies'
import { perLaunch, persistent } from '@/services/stored'

export interface InverterSelection {
  sn: string
  /** Registration number of its dongle. */
  wifiSN: string
  inverterType: Code
}

/** The detail and settings pages show the inverter chosen last. */
export function selectInverter({ sn, wifiSN, inverterType }: InverterSelection): void {
  persistent.set('sn', sn)
  persistent.set('wifiSN', wifiSN)
  persistent.set('inverterType', inverterType)
}

/** Some families have a page of quick settings in front of their menus. */
const quickSettings: Readonly<Record<string, string>> = {
  14: '/gossamset',
  15: '/fennicset',
  23: '/hollinset',
  24: '/jessopset',
  102: '/lunnetset',
}

/** Where an inverter's settings begin. */
export const settingsPath = (inverterType: Code): string => quickSettings[inverterType] ?? '/setting'

/** Opens an inverter's settings; their back arrow leads to `returnPath`. */
export function openInverterSettings(inverter: InverterSelection & { transportType: Code }, returnPath: string): void {
  selectInverter(inverter)
  persistent.set('transportType', inverter.transportType)
  perLaunch.set('setFrom', returnPath)
  router.push(settingsPath(inverter.inverterType))
}
