import { type InjectionKey, inject, onMounted, onUnmounted, provide, reactive, ref } from 'vue'
import { useRouter } from 'vue-router'
import type { MessageKey } from '@/messages'
import { act, isConnectionLost } from '@/services/act'
import { tipsShow } from '@/services/feedback'
import { perLaunch, persistent } from '@/services/stored'
import { type Channel, inTurn, tell } from './channels'
import { now, type SettingsPage, type Write } from './page'
import { PageState, type SavingRow } from './pageState'
import { pathOn } from './roads'

export interface Settings {
  state: PageState
  channel: Channel
  /** Sends a write and tells the user how it went; true when the device took it. */
  send: (write: Write) => Promise<boolean>
  /** Sends what a row holds, or says why nothing can be sent; true when the device took it. */
  save: (row: SavingRow) => Promise<boolean>
}
const key: InjectionKey<Settings> = Symbol('settings')

/** The page that a row stands on. */
export const usePage = (): Settings => inject(key)!

const stored = (text: string | null): number | undefined => (text ? Number(text) : undefined)
const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

/**
 * A settings page at work: it reads the device, saves one row at a time and forgets late replies. To be called while the
 * page is set up. `show` runs after each reading, and answers whether that told all that the page needs.
 */
export function useSettings(page: SettingsPage, channel: Channel, show = () => true) {
  const router = useRouter()
  const inverter = persistent.get('sn')
  const state = reactive(
    new PageState(page, channel.road, {
      inverterType: stored(persistent.get('inverterType')),
      unlockLevel: stored(perLaunch.get('setOption')),
      gridCode: stored(perLaunch.get('safety')),
    }),
  ) as PageState
  /** Why the page shows nothing new; none while it reads and after it has read. */
  const failure = ref<MessageKey>()
  let closed = false
  let reads = 0
  let saves = 0

  /** Answers whether the page now shows what the device holds. */
  async function read(delay = 0): Promise<boolean> {
    const asked = ++reads
    const isLate = () => closed || asked !== reads
    failure.value = undefined
    if (delay) await pause(delay)
    // Who leaves during a save and comes back is to read what it has changed.
    await inTurn(channel, () => {})
    if (isLate()) return false
    const savesBefore = saves
    const words = await channel
      .read(facts => isLate() || state.learn(facts))
      .catch(error => {
        if (!isLate()) failure.value = isConnectionLost(error) ? 'timeOut' : channel.noAnswer
        return null
      })
    if (words === null || isLate()) return false
    // A block from before the last save would show the old value again.
    if (savesBefore !== saves) return read()
    if (!words) {
      failure.value = channel.noAnswer
      return false
    }
    state.receive(words)
    keepGridCode()
    if (show()) return true
    failure.value = channel.noAnswer
    return false
  }

  /** For the pages opened next, unless they are another inverter's by now. */
  function keepGridCode(): void {
    if (!page.gridCode || state.gridCode === undefined || persistent.get('sn') !== inverter) return
    perLaunch.set('safety', state.gridCode)
  }

  async function write(change: Write): Promise<boolean> {
    const taken = await tell(channel, change)
    if (taken) saves++
    return taken
  }

  // Of a device that can't be reached the user has been told.
  const send = (change: Write) => act(() => inTurn(channel, () => write(change))).catch(() => false)

  /** What is saved follows from what the last save has changed: each waits for its turn. */
  const save = (row: SavingRow) =>
    act(() =>
      inTurn(channel, async () => {
        const result = state.save(row)
        if ('notice' in result) tipsShow(channel.noAnswer)
        // Of a problem its field tells.
        if (!('write' in result) || !(await write(result.write))) return false
        state.confirm(result)
        if ('safety' in result.brings) keepGridCode()
        return true
      }),
    ).catch(() => false)

  function refresh() {
    state.refresh()
    return act(read)
  }

  provide(key, { state, channel, send, save })

  onMounted(() => act(() => read(page.firstReadDelay ?? channel.firstReadDelay)))
  onUnmounted(() => {
    closed = true
  })

  return {
    state,
    send,
    save,
    failure,
    refresh,
    goBack() {
      const back = now(page.back, state)
      router.push(back === 'setFrom' ? channel.opener() : pathOn(channel.road, back))
    },
  }
}
