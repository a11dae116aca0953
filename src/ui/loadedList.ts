import { shallowReactive } from 'vue'
import { type Load, useRetries, useWhileShown } from '@/navigation/whileShown'
import { showLoading } from '@/services/act'
import { records } from '@/services/replies'

export interface LoadedList<Row> {
  /** Nothing until they have come. */
  rows?: readonly Row[]
  load: Load
}

/**
 * Rows that come all at once, shown with `<loaded-list :list>`. `ask` resolves with nothing when the service refuses: the
 * rows shown then stay. To be called while the screen is set up. A kept screen names what its rows belong to: another
 * site's are never shown.
 */
export function useLoadedList<Row>(
  ask: () => Promise<readonly Row[] | undefined>,
  belongsTo = () => '',
): LoadedList<Row> {
  const whileShown = useWhileShown()
  let owner = belongsTo()

  const load = useRetries(async () => {
    const asked = belongsTo()
    if (asked !== owner) list.rows = undefined
    owner = asked
    const arrived = records<Row>(await whileShown(ask()))
    if (asked === owner) list.rows = arrived ?? list.rows
    return arrived !== undefined
  })

  const list: LoadedList<Row> = shallowReactive({
    rows: undefined,
    // Where there are no rows yet, their place says that they load.
    load: Object.assign(() => (list.rows ? showLoading(load) : load()), { failure: load.failure }),
  })
  return list
}
