import { onScopeDispose, type ShallowRef, shallowRef } from 'vue'
import { loadingShow, showOutcome, tipsShow } from '@/services/feedback'
import { localSession } from '@/services/localSession'
import { persistent } from '@/services/stored'
import { roadsTo } from '@/settings/devices'
import type { Channel } from '@/settings/kit/channels'
import { type QuickSettings, quickSettings, registersOf } from './quickSettings'

const unread = quickSettings([])

/** The serial of the charger that a road leads to. */
const serials = { cloud: () => persistent.get('pileSn'), dongle: () => localSession.serial }

/** The quick settings of the charger chosen last, or of that at the dongle. To be called while the popup is set up. */
export function useQuickSettings(road: keyof typeof serials = 'cloud'): {
  /** As last read, and changed since by what the charger took. */
  settings: ShallowRef<QuickSettings>
  read: () => Promise<void>
  /** Drops a reply that is still to come, and takes no order until the next reading. */
  leave: () => void
  /** Sends an order unless another is under way. Answers whether the charger took it. */
  write: (order: QuickSettings) => Promise<boolean>
} {
  const settings = shallowRef(unread)
  let present: string | null | undefined
  let readings = 0
  /** Nothing until it has answered: what an earlier reading gave could undo what somebody has changed since. */
  let charger: Channel | undefined
  let isWriting = false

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
    loadingShow()
    // Of a request that fails the transport tells the user, or the road when another device answers.
    const words = await channel.read().catch(() => null)
    if (own !== readings || words === null) return
    if (!words) return tipsShow('EVChargerNoResponse')
    settings.value = quickSettings(words)
    charger = channel
  }

  async function write(order: QuickSettings) {
    if (isWriting) return false
    const registers = registersOf(order)
    if (!charger || !registers) {
      tipsShow('EVChargerNoResponse')
      return false
    }
    const own = readings
    isWriting = true
    loadingShow()
    try {
      const taken = await charger.send({ registers })
      showOutcome(taken)
      if (taken && own === readings) settings.value = { ...settings.value, ...order }
      return taken
    } catch {
      return false // The transport has said that the service can't be reached.
    } finally {
      isWriting = false
    }
  }

  return { settings, read, leave, write }
}
