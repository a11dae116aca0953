import { onScopeDispose, type Ref, ref, type ShallowRef, shallowRef } from 'vue'
import type { MessageKey } from '@/messages'
import { act, failureOf } from '@/services/act'
import { tipsShow } from '@/services/feedback'
import { roadsTo } from '@/settings/devices'
import { type Channel, inTurn, tell } from '@/settings/kit/channels'
import type { MenuRoad } from '@/settings/kit/roads'
import { type ModeSettings, modeSettings, registersOf } from './modeSettings'

const unread = modeSettings([])

/** The quick settings of the charger chosen last, or of that at the dongle. To be called while the popup is set up. */
export function useModeSettings(road: MenuRoad = 'cloud'): {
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
  /** The serial of the charger to which they belong. */
  let owner: Channel['device']
  let readings = 0
  /** Nothing until it has answered: what an earlier reading gave could undo what somebody has changed since. */
  let charger: Channel | undefined
  let giveUp = () => {}

  function leave() {
    readings++
    charger = undefined
    giveUp()
  }
  onScopeDispose(leave)

  async function read() {
    leave()
    failure.value = undefined
    const own = readings
    const channel = roadsTo.charger[road]()
    if (owner !== channel.device) settings.value = unread
    owner = channel.device
    // An order may still be on its way.
    await inTurn(channel, () => {})
    const reply = await channel.read().catch(failureOf)
    if (own !== readings) return
    if (!reply || typeof reply === 'string') {
      failure.value = reply ?? channel.noAnswer
      return
    }
    settings.value = modeSettings(reply)
    charger = channel
  }

  async function write(order: ModeSettings) {
    const [channel, own, registers] = [charger, readings, registersOf(order)]
    if (!channel || !registers) {
      tipsShow('EVChargerNoResponse')
      return false
    }
    const taken = await inTurn(channel, () => tell(channel, { registers }))
    if (taken && own === readings) settings.value = { ...settings.value, ...order }
    return taken
  }

  return {
    settings,
    failure,
    // Nobody waits for it once the popup is closed.
    read: () => act(() => Promise.race([read(), new Promise<void>(resolve => (giveUp = resolve))])),
    leave,
    // Of a charger that can't be reached the user has been told.
    write: order => act(() => write(order)).catch(() => false),
  }
}
