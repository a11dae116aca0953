import { computed, shallowRef } from 'vue'
import { useLoading, useWhileShown } from '@/navigation/whileShown'

/**
 * The period that a chart shows, and what the service told of it: both change together, once it has answered. `ask`
 * resolves with nothing when it refuses; the chart then stays as it was. Until the user chooses one the period is the
 * present one, tomorrow too. To be called while the screen is set up.
 */
export function useShownPeriod<Period, Reply>(
  present: () => Period,
  ask: (period: Period) => Promise<Reply | undefined>,
) {
  const whileShown = useWhileShown()
  const shown = shallowRef<{ period: Period; reply?: Reply; choice?: Period }>({ period: present() })
  let choice: Period | undefined
  let loads = 0

  const load = useLoading(async () => {
    const [own, chosen] = [++loads, choice]
    const period = chosen ?? present()
    const isLatest = () => own === loads
    try {
      const reply = await whileShown(ask(period))
      if (isLatest() && reply !== undefined) shown.value = { period, reply, choice: chosen }
      return !isLatest() || reply !== undefined
    } finally {
      if (isLatest()) choice = shown.value.choice
    }
  })

  /** For the picker: what is chosen there shows when its figures do. */
  const period = computed({
    get: () => shown.value.period,
    set: chosen => {
      choice = chosen
      load()
    },
  })
  return { shown, period, load }
}
