import { settingsPath } from '@/device/models'
import { openFrom } from '@/navigation/returnPath'
import { type ChosenInverter, chooseInverter } from '@/services/presentDevice'

/** Opens an inverter's settings; their back arrow leads to `returnPath`. */
export function openInverterSettings(inverter: ChosenInverter, returnPath: string): void {
  chooseInverter(inverter)
  openFrom(returnPath, settingsPath(inverter.inverterType))
}
