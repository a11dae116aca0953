import { presentDevice } from './presentDevice'
import { SETAPI } from './setapi'

/** Asks the device behind the dongle: the one signed in to, unless another is given. */
export const askDongle = <Kind extends string>(
  optType: Kind,
  { address, pwd } = presentDevice.behindDongle(),
  signal?: AbortSignal,
) => SETAPI.LocalIn({ optType, pwd }, address, signal)
