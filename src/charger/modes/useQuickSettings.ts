import { onScopeDispose, type ShallowRef, shallowRef } from 'vue'
import { loadingShow, setEVDataPT, tipsShow } from '@/services/comm'
import { SETAPI } from '@/services/setapi'
import { persistent } from '@/services/stored'
import { currentDevice } from '@/services/writeRequests'
import { settingsBlock } from '@/settings/kit/channels'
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
  // What an earlier reading gave could undo what somebody has changed since.
  let hasAnswered = false

  function leave() {
    readings++
    hasAnswered = false
  }
  onScopeDispose(leave)

  async function read() {
    leave()
    const own = readings
    if (pileSn !== persistent.get('pileSn')) settings.value = unread
    pileSn = persistent.get('pileSn')
    loadingShow()
    const reply = await SETAPI.setGetDataPT(persistent.get('domain'), currentDevice.charger())
    if (own !== readings) return
    const words = settingsBlock(reply?.result)
    if (!words) return tipsShow('EVChargerNoResponse')
    settings.value = quickSettings(words)
    hasAnswered = true
  }

  function write(order: QuickSettings) {
    const registers = registersOf(order)
    if (!hasAnswered || !registers) {
      tipsShow('EVChargerNoResponse')
      return false
    }
    setEVDataPT(registers.length, registers)
    return true
  }

  return { settings, read, leave, write }
}
