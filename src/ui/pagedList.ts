import { onScopeDispose, shallowReactive } from 'vue'
import { loadingShow } from '@/services/feedback'
import { type PageResult, records } from '@/services/replies'

const size = 10

/** Rows that come page by page. `rows` is a new array after every reply, an empty page too: watch it to follow them. */
export interface PagedList<Row> {
  rows: Row[]
  loading: boolean
  finished: boolean
  /** The last page failed; `loadMore` asks for it again. */
  error: boolean
  loadMore: () => Promise<void>
  /** Starts over at the first page. The rows stay until it comes, but never under another search text. */
  restart: (search: string) => Promise<void>
  /** Asks again for every page loaded so far, and shows them in place of the old ones. */
  reload: () => Promise<void>
}

interface Options<Row> {
  /** Asks for a page and takes it out of its envelope; the fields of `page` go with the request as they are. */
  ask: (page: { current: number; size: number }, search: string) => Promise<PageResult<Row> | null | undefined>
  /** What tells a row from the others: a row that comes again then takes its old place. Left out, it is added. */
  identity?: (row: Row) => unknown
}

/** To be called while the screen is set up, and shown with `<paged-list :list>`, which asks for the first page. */
export function usePagedList<Row>({ ask, identity }: Options<Row>): PagedList<Row> {
  let search = ''
  let next = 1
  // One load at a time: a new one overtakes the last, whose reply is dropped.
  let latest = 0

  const list: PagedList<Row> = shallowReactive({
    rows: [],
    loading: false,
    finished: false,
    error: false,
    loadMore: async () => {
      if (!list.loading && !list.finished) await load(next, next, list.rows)
    },
    restart: text => {
      if (text !== search) {
        search = text
        next = 1
        list.rows = []
      }
      return load(1, 1, [])
    },
    reload: () => load(1, Math.max(next - 1, 1), []),
  })

  async function load(first: number, last: number, rows: readonly Row[]) {
    const own = ++latest
    Object.assign(list, { loading: true, finished: false, error: false })
    try {
      loadingShow()
      const numbers = Array.from({ length: last - first + 1 }, (_, index) => first + index)
      const pages = await Promise.all(numbers.map(current => ask({ current, size }, search)))
      if (own !== latest) return
      const arrived = pages.flatMap(page => records<Row>(page?.rows ?? []) ?? [])
      next = last + 1
      const finished = (pages.at(-1)?.rows?.length ?? 0) < size
      Object.assign(list, { rows: joined(rows, arrived), loading: false, finished })
    } catch {
      if (own === latest) Object.assign(list, { loading: false, error: true })
    }
  }

  function joined(rows: readonly Row[], arrived: readonly Row[]): Row[] {
    if (!identity) return [...rows, ...arrived]
    return [...new Map([...rows, ...arrived].map(row => [identity(row), row])).values()]
  }

  onScopeDispose(() => latest++)
  return list
}
