import { type InjectionKey, inject, onMounted, onUnmounted, provide, reactive } from 'vue'
import { useRouter } from 'vue-router'
import { loadingShow, showOutcome, tipsShow } from '@/services/feedback'
import { perLaunch, persistent } from '@/services/stored'
import type { Channel } from './channels'
import { now, type SettingsPage, type Write } from './page'
import { PageState, type SavingRow } from './pageState'
import { pathOn } from './roads'

export interface Settings {
  state: PageState
  channel: Channel
  /** Sends a write unless another is under way, and tells the user how it went; true when the device took it. */
  send: (write: Write) => Promise<boolean>
  /** Sends what a row holds; gives the message that its field shows when nothing can be sent. */
  save: (row: SavingRow) => Promise<{ field: string; problem: string } | undefined>
}
const key: InjectionKey<Settings> = Symbol('settings')

/** The page that a row stands on. */
export const usePage = (): Settings => inject(key)!

/** What any page has sent last. Who leaves during a save and comes back is to read what it has changed. */
let lastWrite: Promise<unknown> = Promise.resolve()

const stored = (text: string | null): number | undefined => (text ? Number(text) : undefined)

/**
 * A settings page at work: it reads the device, saves one row at a time and forgets late replies. To be called while the
 * page is set up. `hasRead` runs after each reading.
 */
export function useSettings(page: SettingsPage, channel: Channel, hasRead = () => {}) {
  const router = useRouter()
  const state = reactive(
    new PageState(page, channel.road, {
      inverterType: stored(persistent.get('inverterType')),
      unlockLevel: stored(perLaunch.get('setOption')),
      gridCode: stored(perLaunch.get('safety')),
    }),
  ) as PageState
  let closed = false
  let saving = false
  let reads = 0
  let saves = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  /** Answers whether the page now shows what the device holds. */
  async function read(): Promise<boolean> {
    const asked = ++reads
    const isLate = () => closed || asked !== reads
    await lastWrite
    if (isLate()) return false
    const savesBefore = saves
    loadingShow()
    const words = await channel.read(facts => isLate() || state.learn(facts)).catch(() => null)
    if (words === null || isLate()) return false
    // A block from before the last save would show the old value again.
    if (savesBefore !== saves) return read()
    if (!words) {
      tipsShow(channel.noAnswer)
      return false
    }
    state.receive(words)
    hasRead()
    keepGridCode()
    return true
  }

  function keepGridCode(): void {
    if (page.gridCode && state.gridCode !== undefined) perLaunch.set('safety', state.gridCode)
  }

  async function send(write: Write): Promise<boolean> {
    if (saving) return false
    saving = true
    loadingShow()
    try {
      const answer = channel.send(write)
      lastWrite = Promise.allSettled([answer])
      const taken = await answer
      if (closed) return false
      if (taken) saves++
      showOutcome(taken)
      return taken
    } catch {
      return false // The transport has said that the device can't be reached.
    } finally {
      saving = false
    }
  }

  async function save(row: SavingRow) {
    const result = state.save(row)
    if ('problem' in result) return result
    if ('notice' in result) tipsShow(channel.noAnswer)
    else if (await send(result.write)) {
      state.confirm(result)
      if ('safety' in result.brings) keepGridCode()
    }
    return undefined
  }

  provide(key, { state, channel, send, save })

  onMounted(() => {
    const delay = page.firstReadDelay ?? channel.firstReadDelay
    if (delay) timer = setTimeout(read, delay)
    else read()
  })
  onUnmounted(() => {
    closed = true
    clearTimeout(timer)
  })

  return {
    state,
    send,
    save,
    refresh() {
      clearTimeout(timer)
      state.refresh()
      return read()
    },
    goBack() {
      const back = now(page.back, state)
      router.push(back === 'setFrom' ? channel.opener() : pathOn(channel.road, back))
    },
  }
}
