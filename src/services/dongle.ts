import { presentDevice } from './presentDevice'
import { type RealTimeReply, SETAPI } from './setapi'

/** Asks the device behind the dongle: the one signed in to, unless another is given. */
export const askDongle = <Kind extends string>(
  optType: Kind,
  { address, pwd } = presentDevice.behindDongle(),
  signal?: AbortSignal,
) => SETAPI.LocalIn({ optType, pwd }, address, signal)

/** The serial of the device that answers; none when the dongle can't reach it, or wants another password. */
export function serialIn(reply: Partial<RealTimeReply> | string | null): string | undefined {
  const serial = typeof reply === 'object' && (reply?.SN || reply?.sn)
  return typeof serial === 'string' ? serial : undefined
}
