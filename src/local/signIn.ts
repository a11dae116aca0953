import { dropCachedScreens } from '@/navigation/session'
import type { WhileShown } from '@/navigation/whileShown'
import { serialIn } from '@/services/dongle'
import { addressOfDongle } from '@/services/dongleNetwork'
import { tipsShow } from '@/services/feedback'
import { isCharger, localSession } from '@/services/localSession'
import { accepted, type RealTimeReply, SETAPI } from '@/services/setapi'
import { perLaunch, persistent } from '@/services/stored'
import { hasReading, selectInverter } from './localInverter'

/**
 * Signs in to the dongle whose network the phone has joined. Resolves with the home page of the device behind it, or,
 * having told the user why, with nothing. Rejects when the phone has no address or the dongle can't be reached.
 */
export async function signIn(password: string, whileShown: WhileShown): Promise<string | undefined> {
  // The dongle takes fields as they come: behind one of these another would begin.
  if (/[&\r\n]/.test(password)) return refuse('LoginFailed')

  const address = await whileShown(addressOfDongle())
  perLaunch.set('LocalDomain', address)
  const check = { optType: 'newParaSetting', subOption: 'pwd', Value: password } as const
  if (!accepted(await whileShown(SETAPI.LocalIn(check, address)))) return refuse('LoginFailed')
  localSession.password = password
  forgetLastInverter()

  await whileShown(new Promise(resolve => setTimeout(resolve, 1000)))
  const reply = await whileShown(SETAPI.LocalIn({ optType: 'ReadRealTimeData', pwd: password }, address))
  return reply === null ? refuse('InvNoResponse') : homeOf(reply)
}

function refuse(reason: string): undefined {
  tipsShow(reason)
}

/** Its pages and settings would write the registers of one family into an inverter of another. */
function forgetLastInverter() {
  dropCachedScreens()
  localSession.serial = undefined
  persistent.remove('inverterType', 'transportType', 'sn', 'wifiSN')
}

function homeOf(reply: RealTimeReply | string): string {
  if (typeof reply === 'object') {
    localSession.serial = serialIn(reply)
    if (localSession.serial && isCharger(localSession.serial)) {
      persistent.set('sn', localSession.serial)
      perLaunch.set('startSetTime', 'startSetTime')
      return '/evlocal/localflow'
    }
    if (hasReading(reply)) selectInverter(reply)
  }
  return '/local/localflow'
}
