import { settingsPath } from '@/device/models'
import { openFrom } from '@/navigation/returnPath'
import type { Code } from '@/services/replies'
import { persistent } from '@/services/stored'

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

/** Opens an inverter's settings; their back arrow leads to `returnPath`. */
export function openInverterSettings(inverter: InverterSelection & { transportType: Code }, returnPath: string): void {
  selectInverter(inverter)
  persistent.set('transportType', inverter.transportType)
  openFrom(returnPath, settingsPath(inverter.inverterType))
}
