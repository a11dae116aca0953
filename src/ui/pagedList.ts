import { onScopeDispose, shallowReactive } from 'vue'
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
  /** Asks again for the page on which this row came, so that it shows its present state in its old place. */
  renew: (row: Row) => Promise<void>
}

interface Options<Row> {
  /** Asks for a page and takes it out of its envelope; the fields of `page` go with the request as they are. */
  ask: (page: { current: number; size: number }, search: string) => Promise<PageResult<Row> | null | undefined>
  /** What tells a row from the others: a row that comes again then takes its old place. Left out, it is added. */
  identity?: (row: Row) => unknown
}

/** To be called while the screen is set up, and shown with `<paged-list :list>`, which asks for the first page. */
export function usePagedList<Row>({ ask, identity = row => row }: Options<Row>): PagedList<Row> {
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
      if (!list.loading && !list.finished) await load(next)
    },
    restart: text => {
      if (text !== search) {
        search = text
        next = 1
        list.rows = []
      }
      return load(1)
    },
    renew: async row => {
      const place = list.rows.findIndex(other => identity(other) === identity(row))
      if (place < 0) return
      const page = await ask({ current: Math.floor(place / size) + 1, size }, search)
      const present = new Map(rowsOf(page).map(other => [identity(other), other]))
      list.rows = list.rows.map(other => present.get(identity(other)) ?? other)
    },
  })

  async function load(current: number) {
    const own = ++latest
    Object.assign(list, { loading: true, finished: false, error: false })
    try {
      const page = await ask({ current, size }, search)
      if (own !== latest) return
      next = current + 1
      const rows = [...(current === 1 ? [] : list.rows), ...rowsOf(page)]
      Object.assign(list, {
        rows: [...new Map(rows.map(row => [identity(row), row])).values()],
        loading: false,
        finished: (page?.rows?.length ?? 0) < size,
      })
    } catch {
      if (own === latest) Object.assign(list, { loading: false, error: true })
    }
  }

  const rowsOf = (page: PageResult<Row> | null | undefined) => records<Row>(page?.rows) ?? []

  onScopeDispose(() => latest++)
  return list
}
