import { type Ref, ref } from 'vue'
import { useLoading, useWhileShown } from '@/navigation/whileShown'
import { records } from '@/services/replies'

/**
 * Rows that come all at once. `ask` resolves with nothing when the service refuses: the rows shown then stay. To be
 * called while the screen is set up. A kept screen names what its rows belong to: another site's are never shown.
 */
export function useLoadedList<Row>(ask: () => Promise<readonly Row[] | undefined>, belongsTo = () => '') {
  const whileShown = useWhileShown()
  /** Nothing until the first answer. */
  const rows: Ref<readonly Row[] | undefined> = ref()
  let owner = belongsTo()

  const load = useLoading(async () => {
    const asked = belongsTo()
    if (asked !== owner) rows.value = undefined
    owner = asked
    try {
      const arrived = records<Row>(await whileShown(ask()))
      if (asked === owner) rows.value = arrived ?? rows.value
      return asked !== owner || arrived !== undefined
    } finally {
      if (asked === owner) rows.value ??= []
    }
  })
  return { rows, load }
}
