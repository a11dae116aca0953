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
  const isChanged = ref(false)
  /** How they stand, to see later whether the user has changed any meanwhile: what he changes stays. */
  const present = () => JSON.stringify(periods.value)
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

  /** A reading still on its way doesn't replace what the user is asked about. */
  function keepChanges() {
    asked = undefined
  }

  async function save() {
    if (!periods.value) return
    if (table.isSorted) periods.value.sort(byTime)
    const sent = present()
    if (!(await send(atDongle?.(periods.value) ?? periodRegisters(periods.value, table)))) return
    if (present() !== sent) return
    isChanged.value = false
    // The charger numbers them itself.
    if (atDongle) load()
  }

  function remove(index: number) {
    periods.value?.splice(index, 1)
    isChanged.value = true
    if (!periods.value?.length && !atDongle) save()
  }

  return { state, periods, isChanged, failure, load, keepChanges, save, remove, goBack }
}
