import type { MessageKey } from '@/messages'
import { dropCachedScreens } from '@/navigation/session'
import type { WhileShown } from '@/navigation/whileShown'
import { addressOfDongle } from '@/services/dongleNetwork'
import { tipsShow, tipsShowLong } from '@/services/feedback'
import { endLocalSession, isCharger, localSession } from '@/services/localSession'
import { accepted, SETAPI } from '@/services/setapi'
import { perLaunch } from '@/services/stored'
import { meetDevice } from './localInverter'

/**
 * Signs in to the dongle whose network the phone has joined. Resolves with the home page of the device behind it, or,
 * having told the user why, with nothing. Rejects when the dongle can't be reached.
 */
export async function signIn(password: string, whileShown: WhileShown): Promise<string | undefined> {
  // The dongle takes fields as they come: behind one of these another would begin.
  if (/[&\r\n]/.test(password)) return refuse('LoginFailed')

  const address = await whileShown(addressOfDongle().catch(() => undefined))
  if (address === undefined) return refuse('LocalTipMsgWifiSet', tipsShowLong)
  perLaunch.set('LocalDomain', address)
  const check = { optType: 'newParaSetting', subOption: 'pwd', Value: password } as const
  if (!accepted(await whileShown(SETAPI.LocalIn(check, address)))) return refuse('LoginFailed')
  endLocalSession()
  localSession.password = password
  dropCachedScreens()

  await whileShown(new Promise(resolve => setTimeout(resolve, 1000)))
  const reply = await whileShown(SETAPI.LocalIn({ optType: 'ReadRealTimeData', pwd: password }, address))
  if (reply === null) return refuse('InvNoResponse')
  if (typeof reply === 'object') meetDevice(reply)
  if (!isCharger(localSession.device?.sn)) return '/local/localflow'
  perLaunch.set('startSetTime', 'startSetTime')
  return '/evlocal/localflow'
}

function refuse(reason: MessageKey, tell = tipsShow): undefined {
  tell(reason)
}
