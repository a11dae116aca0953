import { onScopeDispose, type ShallowRef, shallowRef } from 'vue'
import { loadingShow, showOutcome, tipsShow } from '@/services/feedback'
import { presentDevice } from '@/services/presentDevice'
import { type Channel, channels } from '@/settings/kit/channels'
import { type QuickSettings, quickSettings, registersOf } from './quickSettings'

const unread = quickSettings([])

/** The quick settings of the charger chosen last. To be called while the popup is set up. */
export function useQuickSettings(): {
  /** As last read; a new object with every reading. */
  settings: ShallowRef<QuickSettings>
  read: () => Promise<void>
  /** Drops a reply that is still to come, and takes no order until the next reading. */
  leave: () => void
  /** False when nothing was sent, because the charger hasn't answered yet. */
  write: (order: QuickSettings) => boolean
} {
  const settings = shallowRef(unread)
  let pileSn: string | null = null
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
    const device = presentDevice.charger()
    if (pileSn !== device.address.inverterSn) settings.value = unread
    pileSn = device.address.inverterSn
    const channel = channels.cloud(device)
    loadingShow()
    const words = await channel.read()
    if (own !== readings) return
    if (!words) return tipsShow('EVChargerNoResponse')
    settings.value = quickSettings(words)
    charger = channel
  }

  function write(order: QuickSettings) {
    const registers = registersOf(order)
    if (!charger || !registers) {
      tipsShow('EVChargerNoResponse')
      return false
    }
    loadingShow()
    // Of a request that fails the transport tells the user.
    charger.send({ registers }).then(showOutcome, () => undefined)
    return true
  }

  return { settings, read, leave, write }
}
