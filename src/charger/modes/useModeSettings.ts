import { onScopeDispose, type ShallowRef, shallowRef } from 'vue'
import { act } from '@/services/act'
import { showOutcome, tipsShow } from '@/services/feedback'
import { localSession } from '@/services/localSession'
import { persistent } from '@/services/stored'
import { roadsTo } from '@/settings/devices'
import { type Channel, inTurn } from '@/settings/kit/channels'
import { type ModeSettings, modeSettings, registersOf } from './modeSettings'

const unread = modeSettings([])

/** The serial of the charger that a road leads to. */
const serials = { cloud: () => persistent.get('pileSn'), dongle: () => localSession.device?.sn }

/** The quick settings of the charger chosen last, or of that at the dongle. To be called while the popup is set up. */
export function useModeSettings(road: keyof typeof serials = 'cloud'): {
  /** As last read, and changed since by what the charger took. */
  settings: ShallowRef<ModeSettings>
  read: () => Promise<void>
  /** Drops a reply that is still to come, and takes no order until the next reading. */
  leave: () => void
  /** Sends an order, and tells the user how it went wherever he is by then. Answers whether the charger took it. */
  write: (order: ModeSettings) => Promise<boolean>
} {
  const settings = shallowRef(unread)
  let present: string | null | undefined
  let readings = 0
  /** Nothing until it has answered: what an earlier reading gave could undo what somebody has changed since. */
  let charger: Channel | undefined

  function leave() {
    readings++
    charger = undefined
  }
  onScopeDispose(leave)

  async function read() {
    leave()
    const own = readings
    const serial = serials[road]()
    if (present !== serial) settings.value = unread
    present = serial
    const channel = roadsTo.charger[road]()
    // An order may still be on its way.
    await inTurn(() => {})
    // Of a request that fails the transport tells the user, or the road when another device answers.
    const words = await channel.read().catch(() => null)
    if (own !== readings || words === null) return
    if (!words) return tipsShow('EVChargerNoResponse')
    settings.value = modeSettings(words)
    charger = channel
  }

  async function send(order: ModeSettings) {
    const registers = registersOf(order)
    if (!charger || !registers) {
      tipsShow('EVChargerNoResponse')
      return false
    }
    const own = readings
    const taken = await charger.send({ registers })
    showOutcome(taken)
    if (taken && own === readings) settings.value = { ...settings.value, ...order }
    return taken
  }

  return {
    settings,
    read: () => act(read),
    leave,
    // Of a charger that can't be reached the user has been told.
    write: order => act(() => inTurn(() => send(order))).catch(() => false),
  }
}
