import { afterEach, expect, test, vi } from 'vitest'
import { openScreen } from '@/navigation/testScreen'
import { usePagedList } from './pagedList'

vi.mock('@/services/feedback')

type Row = { id: number; name?: string }
const rowsFrom = (first: number, count: number): Row[] => Array.from({ length: count }, (_, i) => ({ id: first + i }))

const paged = (options: Parameters<typeof usePagedList<Row>>[0]) => openScreen(() => usePagedList(options))[0]
const ids = (list: { rows: Row[] }) => list.rows.map(({ id }) => id)

afterEach(() => vi.restoreAllMocks())

test('loads page after page, a failed one again, up to a page that is not full', async () => {
  const ask = vi.fn(async ({ current }: { current: number }) => ({
    rows: rowsFrom(current * 10, current < 3 ? 10 : 0),
  }))
  const list = paged({ ask })
  await list.loadMore()
  ask.mockRejectedValueOnce(new Error('no connection'))
  await list.loadMore()
  expect(list).toMatchObject({ loading: false, failure: 'OperateFailed', finished: false })
  await list.loadMore()
  await list.loadMore()
  await list.loadMore()
  expect(ask.mock.calls.map(([{ current }]) => current)).toEqual([1, 2, 2, 3])
  expect(list).toMatchObject({ failure: undefined, finished: true })
  expect(ids(list)).toEqual(ids({ rows: rowsFrom(10, 20) }))
})

test('what is no page of rows is a failure, and after a failed refresh the refresh is repeated', async () => {
  const ask = vi.fn(async ({ current }: { current: number }) => ({ rows: rowsFrom(current * 10, 10) }))
  const list = paged({ ask })
  await list.loadMore()
  await list.loadMore()
  for (const noPage of [null, {}, { rows: 'none' }]) {
    ask.mockResolvedValueOnce(noPage as never)
    await list.restart('')
    expect([list.failure, list.finished, list.rows.length]).toEqual(['OperateFailed', false, 20])
  }
  await list.loadMore()
  expect(ids(list)).toEqual(ids({ rows: rowsFrom(10, 10) }))
})

test('shows the latest search alone, whichever reply comes last', async () => {
  const replies: Record<string, (rows: Row[]) => void> = {}
  const list = paged({
    ask: ({ current }, search) =>
      new Promise(resolve => {
        replies[search + current] = rows => resolve({ rows })
      }),
  })
  const loads = [list.loadMore(), list.restart('A'), list.restart('AB'), list.loadMore()]
  replies.AB1!(rowsFrom(1, 10))
  replies.A1!(rowsFrom(50, 10))
  replies['1']!(rowsFrom(90, 10))
  await Promise.all(loads)
  expect(ids(list)).toEqual(ids({ rows: rowsFrom(1, 10) }))
  list.loadMore()
  expect(Object.keys(replies)).toContain('AB2')
})

test('a row asked for again shows its present state in its old place, whatever else loads', async () => {
  let name = 'old'
  const ask = vi.fn(async ({ current }: { current: number }) => ({
    rows: rowsFrom(current * 10, 10).map(row => ({ ...row, name })),
  }))
  const list = paged({ ask, identity: ({ id }) => id })
  await list.loadMore()
  await list.loadMore()
  name = 'new'
  await Promise.all([list.loadMore(), list.renew({ id: 14 })])
  expect(ask.mock.lastCall?.[0]).toEqual({ current: 1, size: 10 })
  expect(ids(list)).toEqual(ids({ rows: rowsFrom(10, 30) }))
  expect(list.rows.map(row => row.name).join()).toBe(
    [...Array(10).fill('new'), ...Array(10).fill('old'), ...Array(10).fill('new')].join(),
  )
})

test('a page asked for anew shows what stands there by now, and the list goes on if it has grown', async () => {
  let rows = rowsFrom(1, 20)
  const ask = vi.fn(async ({ current }: { current: number }) => ({
    rows: rows.slice((current - 1) * 10, current * 10),
  }))
  const list = paged({ ask, identity: ({ id }) => id })
  for (let page = 1; page <= 3; page++) await list.loadMore()
  expect(list.finished).toBe(true)

  rows = rowsFrom(0, 21)
  ask.mockRejectedValueOnce(new Error('no connection'))
  await expect(list.renewPage(0)).rejects.toThrow()
  expect(ids(list)).toEqual(ids({ rows: rowsFrom(1, 20) }))
  await Promise.all([list.renewPage(0), list.renewPage(1)])
  await list.loadMore()
  expect(ids(list)).toEqual(ids({ rows }))
})
