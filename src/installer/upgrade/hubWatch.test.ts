import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick, reactive, shallowReactive } from 'vue'
import type { Upgradable, UpgradableList } from '@/monitor/devices/upgradeWatch'
import { openScreen } from '@/navigation/testScreen'
import { API } from '@/services/api'
import { hubMark, useHubWatch } from './hubWatch'
import { rememberHub } from './orderedHubs'

test.each([
  [{ updateFlag: 5, progress: '45.7' }, 45],
  [{ updateFlag: '0' }, 'finished'],
  [{ updateFlag: 3 }, 'finished'],
  [{ updateFlag: 1 }, 'failed'],
  [{ updateFlag: 4 }, 'failed'],
  [{ updateFlag: 2 }, { text: 'Aguardando' }],
  [{ updateFlag: null }, undefined],
])('a hub with %o shows %o', (state, mark) => {
  expect(hubMark(state, 'Aguardando')).toEqual(mark)
})

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(API, 'getDictionaryBatch').mockResolvedValue({})
})
afterEach(() => vi.useRealTimers())

test('asks every five seconds for the hubs that were sent an upgrade, each until its end', async () => {
  for (const hub of ['GOOD', 'BAD', 'GOOD']) rememberHub(hub)
  const answers: Record<string, (number | Error)[]> = { GOOD: [5, new Error('time-out'), 0], BAD: [1] }
  const ask = vi.spyOn(API, 'dataLoggerUpdateStatus').mockImplementation(async (_, { wifiSn }) => {
    const result = answers[String(wifiSn)]!.shift()
    if (result instanceof Error) throw result
    return { result, progress: 30 }
  })
  const device = (registrationNumber: string): Upgradable => ({
    row: reactive({ onLineStatus: 1, updateFlag: 2 }),
    registrationNumber,
  })
  const [good, other] = [device('GOOD'), device('OTHER')]
  const list = shallowReactive<UpgradableList>({ rows: [] })
  const [{ markOf, nextStep }, leave] = openScreen(() => useHubWatch(list))

  list.rows = [{ upgrade: good }, { upgrade: other }]
  await nextTick()
  await vi.advanceTimersByTimeAsync(5_000)
  expect([markOf(good), nextStep(good)]).toEqual([30, undefined])
  await vi.advanceTimersByTimeAsync(60_000)
  expect([markOf(good), nextStep(good)]).toEqual(['finished', 'order'])
  expect(ask.mock.calls.map(([, { wifiSn }]) => wifiSn)).toEqual(['GOOD', 'BAD', 'GOOD', 'GOOD'])
  expect(other.row.updateFlag).toBe(2)
  leave()
})
