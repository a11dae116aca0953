import { confirmDevice } from '@/services/dongle'
import { presentDevice } from '@/services/presentDevice'
import { region } from '@/services/presentSite'
import type { Code } from '@/services/replies'
import { SETAPI } from '@/services/setapi'
import { persistent } from '@/services/stored'
import { toNumber } from '@/services/validators'
import type { MenuRoad } from '../kit/roads'

/** What a relay does at this moment, as far as it is known. */
export interface LiveRelay {
  status?: Code | null
  /** W */
  power?: number | null
  /** kWh */
  energy?: number | null
  /** How the pairing went: 0 is well, 9 and 10 are a warning. */
  answer?: Code | null
}

export function pairing({ answer }: LiveRelay): 'paired' | 'doubtful' | 'unpaired' {
  const code = toNumber(answer)
  if (code === 0) return 'paired'
  return code === 9 || code === 10 ? 'doubtful' : 'unpaired'
}

/** Undefined when the reply is none of an inverter's: then what was known still holds. */
export const readRelay: Record<MenuRoad, (relay: 1 | 2) => Promise<LiveRelay | undefined>> = {
  async cloud(relay) {
    const reply = await SETAPI.setRfRevealData(region(), {
      tokenId: persistent.get('tokenId'),
      sn: persistent.get('sn'),
      wifiSn: persistent.get('wifiSN'),
    })
    const live = reply?.result
    return {
      status: live?.[`relay${relay}Status`],
      power: live?.[`relay${relay}Power`],
      energy: live?.[`relay${relay}Energy`],
      answer: live?.[`relay${relay}answer`],
    }
  },
  async dongle(relay) {
    const { Data } = await confirmDevice(presentDevice.behindDongle())
    if (!Array.isArray(Data)) return undefined
    const [status, power, energy, , answer] = Data.slice(relay === 1 ? 58 : 63)
    return { status, power, energy, answer }
  },
}
