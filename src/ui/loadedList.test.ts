import { expect, test, vi } from 'vitest'
import { openScreen } from '@/navigation/testScreen'
import { useLoadedList } from './loadedList'

vi.mock('@/services/feedback')

test('a late reply for the former site neither shows its rows nor ends the wait for those of the present one', async () => {
  let site = 'home'
  const replies: Record<string, (rows?: { sn: string }[]) => void> = {}
  const ask = () =>
    new Promise<{ sn: string }[] | undefined>(resolve => {
      replies[site] = resolve
    })
  const [list] = openScreen(() => useLoadedList(ask, () => site))
  const loads = [list.load()]
  site = 'showroom'
  loads.push(list.load())
  replies.home!([{ sn: 'H1' }])
  await loads[0]
  expect(list.rows).toBeUndefined()
  replies.showroom!([{ sn: 'S1' }])
  await loads[1]
  expect(list.rows).toEqual([{ sn: 'S1' }])

  const refused = list.load()
  replies.showroom!()
  expect([await refused, list.rows]).toEqual([false, [{ sn: 'S1' }]])
})
