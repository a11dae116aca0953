import { beforeEach, expect, test, vi } from 'vitest'
import { tipsShow } from '@/services/feedback'
import { SETAPI } from '@/services/setapi'
import { perLaunch, persistent } from '@/services/stored'
import { syncClock } from './clockSync'

vi.mock('@/services/feedback')
const dongle = vi.spyOn(SETAPI, 'LocalIn')

/** What the charger was told, when it answers these. */
async function told(inOfflineMode: boolean, ...answers: unknown[]) {
  dongle.mockClear()
  dongle.mockImplementation(async ({ optType }) => {
    if (optType === 'ReadRealTimeData') return { SN: 'SC1' } as never
    const answer = answers.shift()
    if (!answer) throw new Error('time-out')
    return answer as never
  })
  const sync = syncClock(inOfflineMode)
  await vi.runAllTimersAsync()
  await sync
  return dongle.mock.calls.flatMap(([{ data, Data }]) => data ?? Data ?? [])
}

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 4, 7, 9, 3) })
  vi.mocked(tipsShow).mockClear()
  vi.spyOn(Date.prototype, 'getTimezoneOffset').mockReturnValue(-330)
  persistent.set('sn', 'SC1')
  perLaunch.set('startSetTime', 'startSetTime')
})

const zone = '{"num":1,"Data":[{"reg":20,"val":"5.5"}]}'
const clock = '{"YMDHMS":[26,5,7,9,3,88]}'

test('a sign-in sets the time zone and the clock of the charger, once', async () => {
  expect(await told(false, 'Y', 'Y')).toEqual([zone, clock])
  expect(await told(false, 'Y', 'Y')).toEqual([])
  expect(tipsShow).not.toHaveBeenCalled()
})

test.each<[string, boolean, unknown[], string[], boolean]>([
  ['leaves the clock alone in its offline mode', true, ['Y'], [zone], false],
  ['gets the time though it refuses the zone', false, ['N', 'Y'], [zone, clock], true],
  ['gets no time when it is silent', false, [], [zone], true],
])('a charger %s', async (_, inOfflineMode, answers, orders, tellsUser) => {
  expect(await told(inOfflineMode, ...answers)).toEqual(orders)
  expect(vi.mocked(tipsShow).mock.calls).toEqual(tellsUser ? [['TimeCalibrationFailed']] : [])
})
