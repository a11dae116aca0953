import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick, shallowReactive } from 'vue'
import { openScreen } from '@/navigation/testScreen'
import { API, type UpgradeState } from '@/services/api'
import type { Code } from '@/services/replies'
import { listedUpgrade, type Upgradable, type UpgradableList, useUpgradeWatch } from './upgradeWatch'

test.each<[UpgradeState, ReturnType<typeof listedUpgrade>]>([
  [
    { updateFlag: 1, progress: 101 },
    { mark: 0, isRunning: true },
  ],
  [
    { updateFlag: '1', updateStatusFlag: '2', progress: '45.7' },
    { mark: 45, isRunning: true },
  ],
  [
    { updateFlag: 1, updateStatusFlag: 2, progress: 100 },
    { mark: 'finished', isRunning: true },
  ],
  [{ updateFlag: 1, updateStatusFlag: 2, progress: 0 }, { isRunning: true }],
  [
    { updateFlag: 1, updateStatusFlag: 0 },
    { mark: 'failed', isRunning: false },
  ],
  [{ updateFlag: 1, updateStatusFlag: null }, { isRunning: false }],
  [
    { updateFlag: 0, updateStatusFlag: 0 },
    { mark: 'failed', isRunning: false },
  ],
  [
    { updateFlag: 0, updateStatusFlag: 2 },
    { mark: 'finished', isRunning: false },
  ],
  [{ updateFlag: 0 }, { isRunning: false }],
])('a row with %o shows %o', (row, upgrade) => {
  expect(listedUpgrade(row)).toEqual(upgrade)
})

const device = (registrationNumber: string): Upgradable => ({
  row: { updateFlag: 1, progress: 101 },
  registrationNumber,
})
const report = (name: string, successFlag: Code, value: Code = '') => ({ name, successFlag, value })

/** A list whose service gives these answers, one to a question. */
function watched(answers: unknown[], ringStays?: boolean) {
  const ask = vi.spyOn(API, 'updateGetUpdateProgressByWifis')
  for (const answer of answers) {
    if (answer instanceof Error) ask.mockRejectedValueOnce(answer)
    else ask.mockResolvedValueOnce(answer as string)
  }
  const list = shallowReactive<UpgradableList>({ rows: [] })
  const [{ markOf }, leave] = openScreen(() => useUpgradeWatch(list, ringStays))
  const asked = () => ask.mock.calls.map(([, { wifiSNs }]) => String(wifiSNs))
  return { list, markOf, asked, leave }
}

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test('asks half a second after a page and then every five, until no upgrade is left to tell of', async () => {
  const [good, bad] = [device('GOOD'), device('BAD')]
  const { list, markOf, asked } = watched([
    JSON.stringify([report('GOOD', 5), report('BAD', 2, '30')]),
    [report('GOOD', 2, '80'), report('BAD', 0)],
    JSON.stringify([report('GOOD', 1)]),
    '',
  ])
  list.rows = [{ upgrade: good }, {}, { upgrade: bad }]
  await nextTick()
  await vi.advanceTimersByTimeAsync(500)
  expect([markOf(good), markOf(bad)]).toEqual([0, 30])
  await vi.advanceTimersByTimeAsync(4_990)
  expect(asked()).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(10)
  expect([markOf(good), markOf(bad)]).toEqual([80, 'failed'])
  await vi.advanceTimersByTimeAsync(5_000)
  expect(markOf(good)).toBe('finished')
  expect([good.row.updateFlag, bad.row.updateFlag], 'only what is done makes room for the next').toEqual([0, 1])
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked()).toEqual(['GOOD,BAD', 'GOOD,BAD', 'GOOD', ''])
})

test.each([
  [true, 100, 0],
  [false, 'finished', undefined],
])('where the ring stays (%s), a full download shows %s and one without news %s', async (ringStays, full, unknown) => {
  const [done, silent] = [device('DONE'), device('SILENT')]
  const { list, markOf, asked } = watched([[report('DONE', 2, 100), report('SILENT', 4)], []], ringStays)
  list.rows = [{ upgrade: done }, { upgrade: silent }]
  await nextTick()
  await vi.advanceTimersByTimeAsync(5_500)
  expect([markOf(done), markOf(silent)]).toEqual([full, unknown])
  expect(asked()).toEqual(['DONE,SILENT', 'SILENT'])
})

test('an answer that is lost or refused leaves the marks, and the next one goes on', async () => {
  const upgraded = device('A')
  const noAnswers = [new Error('time-out'), { success: false, result: null }]
  const { list, markOf } = watched([[report('A', 2, 20)], ...noAnswers, [report('A', 2, 70)], ''])
  list.rows = [{ upgrade: upgraded }]
  await nextTick()
  await vi.advanceTimersByTimeAsync(5_500)
  expect(markOf(upgraded)).toBe(20)
  await vi.advanceTimersByTimeAsync(20_000)
  expect(markOf(upgraded)).toBe(70)
})

test('a row loaded anew starts from what the page says, and leaving the list ends the questions', async () => {
  const [first, next] = [device('A'), device('B')]
  const { list, markOf, asked, leave } = watched([[report('A', 2, 60)], [report('A', 2, 70)]])
  list.rows = [{ upgrade: first }]
  await nextTick()
  await vi.advanceTimersByTimeAsync(500)
  list.rows = [{ upgrade: first }, { upgrade: next }]
  await nextTick()
  expect([markOf(first), markOf(next)]).toEqual([60, 0])
  list.rows = [{ upgrade: device('A') }]
  await nextTick()
  expect(markOf(list.rows[0]!.upgrade!)).toBe(0)
  leave()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked()).toEqual(['A'])
})
