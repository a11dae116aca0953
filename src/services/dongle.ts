import type { MessageKey } from '@/messages'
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

/** Asks or tells a dongle something; the one signed in to gets its password along. Rejects when another one answers. */
export async function askDongle<Kind extends string>(
  dongle: DongleDevice | NewDongle,
  request: LocalRequest<Kind>,
  signal?: AbortSignal,
) {
  const isNew = 'registrationNumber' in dongle
  await (isNew ? confirmNetwork(dongle.registrationNumber) : confirmDevice(dongle))
  signal?.throwIfAborted()
  const send = request.optType === 'ssidAndPwd' ? SETAPI.SafetyTest : SETAPI.LocalIn
  return send(isNew ? request : { ...request, pwd: dongle.pwd }, dongle.address, signal)
}

/**
 * How far an inverter has got with its self-test, which keeps it so busy that it may not say who it is. So that is asked
 * afterwards: the results of another one are refused, silence is no objection.
 */
export async function askSelfTest(device: DongleDevice, signal: AbortSignal) {
  const results = await SETAPI.SafetyTest({ optType: 'SelfTestRequest', pwd: device.pwd }, device.address, signal)
  const patience = new AbortController()
  setTimeout(() => patience.abort(), 5_000)
  refuseAnother(device, await readDevice(device, patience.signal).catch(() => null))
  return results
}

/**
 * What the device measures, which also says who answers. Rejects when that is another one, or when it is silent; the user
 * then knows.
 */
export async function confirmDevice(
  device: DongleDevice,
  noAnswer: MessageKey = 'InvNoResponse',
): Promise<Partial<RealTimeReply>> {
  const reply = await readDevice(device)
  if (!serialIn(reply)) endUnanswered(noAnswer)
  refuseAnother(device, reply)
  return reply as Partial<RealTimeReply>
}

const readDevice = ({ address, pwd }: DongleDevice, signal?: AbortSignal) =>
  SETAPI.LocalIn({ optType: 'ReadRealTimeData', pwd }, address, signal)

function refuseAnother({ serial }: DongleDevice, reply: Partial<RealTimeReply> | string | null): void {
  const answering = serialIn(reply)
  if (!answering || serial === undefined || serial === answering) return
  loginAgain('AnotherDevice')
  throw new Error('Another device answers')
}

/** The serial of the device that answers; none when the dongle can't reach it, or wants another password. */
export function serialIn(reply: Partial<RealTimeReply> | string | null): string | undefined {
  const serial = typeof reply === 'object' && (reply?.SN || reply?.sn)
  return typeof serial === 'string' ? serial : undefined
}
