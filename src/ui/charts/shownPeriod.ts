import { computed, shallowRef } from 'vue'
import { useLoading, useWhileShown } from '@/navigation/whileShown'

/**
 * The period that a chart shows, and what the service told of it: both change together, once it has answered. `ask`
 * resolves with nothing when it refuses; the chart then stays as it was. To be called while the screen is set up.
 */
export function useShownPeriod<Period, Reply>(first: Period, ask: (period: Period) => Promise<Reply | undefined>) {
  const whileShown = useWhileShown()
  const shown = shallowRef<{ period: Period; reply?: Reply }>({ period: first })
  let asked = first
  let loads = 0

  const load = useLoading(async () => {
    const [own, period] = [++loads, asked]
    const isLatest = () => own === loads
    try {
      const reply = await whileShown(ask(period))
      if (isLatest() && reply !== undefined) shown.value = { period, reply }
      return !isLatest() || reply !== undefined
    } finally {
      if (isLatest()) asked = shown.value.period
    }
  })

  /** For the picker: what is chosen there shows when its figures do. */
  const period = computed({
    get: () => shown.value.period,
    set: choice => {
      asked = choice
      load()
    },
  })
  return { shown, period, load }
}
