import { endUnanswered } from './act'
import { confirmNetwork } from './dongleNetwork'
import { loginAgain } from './feedback'
import type { AddressFlag } from './http'
import type { DongleDevice } from './presentDevice'
import { type LocalRequest, type RealTimeReply, SETAPI } from './setapi'

// All dongles have the same addresses, and phones change their Wi-Fi unasked: another one may answer now, with another
// device behind it. So whatever is for one dongle alone goes this way, and is sent only while that one answers.

/** A dongle that has no password yet. The phone is in its own network. */
export interface NewDongle {
  address: AddressFlag
  registrationNumber: string
}

/** These keep it busy. */
const slowKinds = ['ssidAndPwd', 'SelfTestRequest']

/** Asks or tells a dongle something; the one signed in to gets its password along. Rejects when another one answers. */
export async function askDongle<Kind extends string>(
  dongle: DongleDevice | NewDongle,
  request: LocalRequest<Kind>,
  signal?: AbortSignal,
) {
  const isNew = 'registrationNumber' in dongle
  await (isNew ? confirmNetwork(dongle.registrationNumber) : confirmDevice(dongle))
  signal?.throwIfAborted()
  const send = slowKinds.includes(request.optType) ? SETAPI.SafetyTest : SETAPI.LocalIn
  return send(isNew ? request : { ...request, pwd: dongle.pwd }, dongle.address, signal)
}

/**
 * What the device measures, which also says who answers. Rejects when that is another one, or when it is silent; the user
 * then knows.
 */
export async function confirmDevice(device: DongleDevice, noAnswer = 'InvNoResponse'): Promise<Partial<RealTimeReply>> {
  const reply = await SETAPI.LocalIn({ optType: 'ReadRealTimeData', pwd: device.pwd }, device.address)
  const serial = serialIn(reply)
  const isIt = device.serial === undefined || serial === device.serial
  if (serial && isIt) return reply as Partial<RealTimeReply>
  if (!serial) endUnanswered(noAnswer)
  loginAgain('AnotherDevice')
  throw new Error('Another device answers')
}

/** The serial of the device that answers; none when the dongle can't reach it, or wants another password. */
export function serialIn(reply: Partial<RealTimeReply> | string | null): string | undefined {
  const serial = typeof reply === 'object' && (reply?.SN || reply?.sn)
  return typeof serial === 'string' ? serial : undefined
}
