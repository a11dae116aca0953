import { tipsShow } from '@/services/feedback'
import { perLaunch } from '@/services/stored'
import { roadsTo } from '@/settings/devices'

const aMoment = () => new Promise(resolve => setTimeout(resolve, 1000))

/**
 * Once after each sign-in the charger gets the phone's time zone, in hours from UTC with their fractions, and then the
 * time, unless it is in its offline mode.
 */
export async function syncClock(inOfflineMode: boolean): Promise<void> {
  if (perLaunch.get('startSetTime') !== 'startSetTime') return
  perLaunch.remove('startSetTime')
  const charger = roadsTo.charger.dongle()
  try {
    const hours = -new Date().getTimezoneOffset() / 60
    if (!(await charger.send({ registers: [{ reg: 20, val: hours }] }))) tipsShow('TimeCalibrationFailed')
    if (inOfflineMode) return
    await aMoment()
    const now = new Date()
    const date = [now.getFullYear(), now.getMonth() + 1, now.getDate()] as const
    // In place of the seconds the charger wants this number.
    await charger.send({ clock: [...date, now.getHours(), now.getMinutes(), 88] })
  } catch {
    tipsShow('TimeCalibrationFailed')
  }
}
