import { onScopeDispose, type Ref, ref, type ShallowRef, shallowRef } from 'vue'
import type { MessageKey } from '@/messages'
import { act, failureOf } from '@/services/act'
import { showOutcome, tipsShow, withdraw } from '@/services/feedback'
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
  /** Why the last reading brought nothing. */
  failure: Ref<MessageKey | undefined>
  read: () => Promise<void>
  /** Drops a reply that is still to come, and takes no order until the next reading. */
  leave: () => void
  /** Sends an order, and tells the user how it went wherever he is by then. Answers whether the charger took it. */
  write: (order: ModeSettings) => Promise<boolean>
} {
  const settings = shallowRef(unread)
  const failure = ref<MessageKey>()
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
    failure.value = undefined
    const own = readings
    const serial = serials[road]()
    if (present !== serial) settings.value = unread
    present = serial
    const channel = roadsTo.charger[road]()
    // An order may still be on its way.
    await inTurn(() => {})
    const reply = await channel.read().catch(failureOf)
    if (own !== readings) return
    if (!reply || typeof reply === 'string') {
      failure.value = reply ?? channel.noAnswer
      return
    }
    settings.value = modeSettings(reply)
    charger = channel
  }

  async function send(order: ModeSettings) {
    const registers = registersOf(order)
    if (!charger || !registers) {
      tipsShow('EVChargerNoResponse')
      return false
    }
    const own = readings
    // What still stands there of the last order isn't said of this one.
    withdraw('SetSuccess')
    const taken = await charger.send({ registers })
    showOutcome(taken)
    if (taken && own === readings) settings.value = { ...settings.value, ...order }
    return taken
  }

  return {
    settings,
    failure,
    read: () => act(read),
    leave,
    // Of a charger that can't be reached the user has been told.
    write: order => act(() => inTurn(() => send(order))).catch(() => false),
  }
}
