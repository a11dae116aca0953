import { ref } from 'vue'
import type { Channel } from '../kit/channels'
import { useSettings } from '../kit/useSettings'
import { byTime, type Period, type PeriodsPage, periodRegisters, periodsOf } from './periods'

/** A device's list of periods at work, which it takes and tells as a whole. To be called while the page is set up. */
export function usePeriods(page: PeriodsPage, channel: Channel) {
  const table = page.periods
  const atDongle = channel.road === 'dongle' ? table.atDongle : undefined

  /** Unknown until the device has told them; until then there is nothing to change or to save. */
  const periods = ref<Period[]>()
  /** Whether the user is asked before he leaves them. */
  const isChanged = ref(false)
  const present = () => JSON.stringify(periods.value)
  /** How they stood when the device was asked: what the user has changed since stays. */
  let asked: string | undefined

  function show(): boolean {
    if (present() !== asked) return true
    periods.value = periodsOf(state, table)
    if (table.isSorted) periods.value?.sort(byTime)
    isChanged.value = false
    return periods.value !== undefined
  }
  const { state, send, failure, refresh, goBack } = useSettings(page, channel, show)

  function load() {
    asked = present()
    return refresh()
  }

  /** The user has them in hand: a reading still on its way doesn't replace them. */
  function hold() {
    asked = undefined
  }

  async function save() {
    if (!periods.value) return
    if (table.isSorted) periods.value.sort(byTime)
    const sent = present()
    // Who leaves now hears how it went.
    isChanged.value = false
    if (!(await send(atDongle?.(periods.value) ?? periodRegisters(periods.value, table)))) isChanged.value = true
    // The charger numbers them itself.
    else if (atDongle && present() === sent) load()
  }

  function remove(index: number) {
    periods.value?.splice(index, 1)
    isChanged.value = true
    if (!periods.value?.length && !atDongle) save()
  }

  return { state, periods, isChanged, failure, load, hold, save, remove, goBack }
}
