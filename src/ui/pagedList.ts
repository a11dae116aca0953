import { onScopeDispose, shallowReactive } from 'vue'
import type { MessageKey } from '@/messages'
import { reloadRegularly, useInView } from '@/navigation/whileShown'
import { failureOf, refused } from '@/services/act'
import { tipsShow } from '@/services/feedback'
import { type PageResult, records } from '@/services/replies'

export const size = 10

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
  /** Grows when the rows are 15 minutes old: `renewPage` then brings present ones, as the user comes to them. */
  edition: number
  /** Asks again for a page that has come, by its index, as `useRetries` wants it. */
  renewPage: (index: number) => Promise<boolean>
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
  /** As they came. The list starts over with a new array. */
  let pages: Row[][] = []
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
      if (text !== search) {
        pages = []
        show()
      }
      search = text
      next = 1
      return load()
    },
    renew: async row => {
      const place = list.rows.findIndex(other => identity(other) === identity(row))
      if (place < 0) return
      const { rows } = await askFor(Math.floor(place / size) + 1)
      const present = new Map(rows.map(other => [identity(other), other]))
      pages.forEach((page, index) => {
        pages[index] = page.map(other => present.get(identity(other)) ?? other)
      })
      show()
    },
    edition: 0,
    renewPage: async index => {
      const own = pages
      if (!own[index]) return true
      const { rows, length } = await askFor(index + 1)
      if (own !== pages) return true
      pages[index] = rows
      show()
      if (index === pages.length - 1) list.finished = length < size
      return true
    },
  })
  reloadRegularly(() => list.edition++)

  /** A row that several pages bring shows once. */
  function show() {
    list.rows = [...new Map(pages.flat().map(row => [identity(row), row])).values()]
  }

  async function load(): Promise<boolean> {
    const own = ++latest
    Object.assign(list, { loading: true, finished: false, failure: undefined })
    try {
      const page = await askFor(next)
      if (own !== latest) return true
      // At the end of the old rows the list would load until it is as long again.
      if (next === 1 && list.rows.length && isInView()) scrollTo(0, 0)
      if (next === 1) pages = []
      // An empty page ends the list, which can have grown when it is asked for anew.
      if (next === 1 || page.length) pages[next++ - 1] = page.rows
      show()
      Object.assign(list, { loading: false, finished: page.length < size })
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

  async function askFor(current: number) {
    const sent = (await ask({ current, size }, search))?.rows
    const rows = records<Row>(sent)
    if (!rows) throw new Error('The service sent no rows')
    return { rows, length: sent!.length }
  }

  onScopeDispose(() => latest++)
  return list
}
