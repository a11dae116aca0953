import { onScopeDispose, shallowReactive } from 'vue'
import type { MessageKey } from '@/messages'
import { reloadRegularly, useInView, useRetries } from '@/navigation/whileShown'
import { failureOf, refused } from '@/services/act'
import { tipsShow } from '@/services/feedback'
import { type PageResult, records } from '@/services/replies'

const size = 10

/** Rows that come page by page. `rows` is a new array after every reply, an empty page too: watch it to follow them. */
export interface PagedList<Row> {
  rows: Row[]
  loading: boolean
  finished: boolean
  /** Why the last page failed; `loadMore` asks for it again. */
  failure?: MessageKey
  loadMore: () => Promise<void>
  /**
   * Starts over at the first page, and answers whether it came. The rows stay until then, but never under another search
   * text.
   */
  restart: (search: string) => Promise<boolean>
  /** Asks again for the page on which this row came, so that it shows its present state in its old place. */
  renew: (row: Row) => Promise<void>
}

interface Options<Row> {
  /**
   * Asks for a page and takes it out of its envelope; the fields of `page` go with the request as they are. One without
   * a list of rows is a failure.
   */
  ask: (page: { current: number; size: number }, search: string) => Promise<PageResult<Row | null> | null | undefined>
  /** What tells a row from the others: a row that comes again then takes its old place. Left out, it is added. */
  identity?: (row: Row) => unknown
}

/** To be called while the screen is set up, and shown with `<paged-list :list>`, which asks for the first page. */
export function usePagedList<Row>({ ask, identity = row => row }: Options<Row>): PagedList<Row> {
  const isInView = useInView()
  let search = ''
  let next = 1
  let starts = 0
  // One load at a time: a new one overtakes the last, whose reply is dropped.
  let latest = 0

  const list: PagedList<Row> = shallowReactive({
    rows: [],
    loading: false,
    finished: false,
    failure: undefined,
    loadMore: async () => {
      if (!list.loading && !list.finished) await load()
    },
    restart: text => {
      if (text !== search) list.rows = []
      search = text
      next = 1
      starts++
      return load()
    },
    renew: async row => {
      const place = list.rows.findIndex(other => identity(other) === identity(row))
      if (place < 0) return
      const { rows } = await askFor(Math.floor(place / size) + 1)
      const present = new Map(rows.map(other => [identity(other), other]))
      list.rows = list.rows.map(other => present.get(identity(other)) ?? other)
    },
  })

  async function load(): Promise<boolean> {
    const own = ++latest
    Object.assign(list, { loading: true, finished: false, failure: undefined })
    try {
      const page = await askFor(next)
      if (own !== latest) return true
      const rows = [...(next === 1 ? [] : list.rows), ...page.rows]
      // At the end of the old rows the list would load until it is as long again.
      if (next === 1 && list.rows.length && isInView()) scrollTo(0, 0)
      next++
      Object.assign(list, {
        rows: once(rows),
        loading: false,
        finished: page.length < size,
      })
      return true
    } catch (error) {
      if (own !== latest) return true
      const failure = failureOf(error)
      // Of a lost connection the transport has told.
      if (failure === refused && isInView()) tipsShow(refused)
      Object.assign(list, { loading: false, failure })
      return false
    }
  }

  const once = (rows: readonly Row[]) => [...new Map(rows.map(row => [identity(row), row])).values()]

  // Their figures are today's. The user stays where he is in the list.
  const renewAll = useRetries(async () => {
    const [own, end, length] = [starts, next, list.rows.length]
    const rows: Row[] = []
    for (let current = 1; current < end; current++) {
      rows.push(...(await askFor(current)).rows)
      if (own !== starts) return true
    }
    if (end > 1) list.rows = once([...rows, ...list.rows.slice(length)])
    return true
  })
  reloadRegularly(renewAll)

  async function askFor(current: number) {
    const sent = (await ask({ current, size }, search))?.rows
    const rows = records<Row>(sent)
    if (!rows) throw new Error('The service sent no rows')
    return { rows, length: sent!.length }
  }

  onScopeDispose(() => latest++)
  return list
}
