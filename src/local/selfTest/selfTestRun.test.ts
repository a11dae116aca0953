import { AxiosError } from 'axios'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { loginAgain } from '@/services/feedback'
import { SETAPI } from '@/services/setapi'
import { persistent } from '@/services/stored'
import { clockText, newSelfTest, startRun } from './selfTestRun'

vi.mock('@/services/feedback')
const dongle = vi.spyOn(SETAPI, 'LocalIn')
const ask = vi.spyOn(SETAPI, 'SafetyTest')

const reached = (step: number) => ({ data: [step, ...Array(90).fill(7)] }) as never
const stay = new AbortController().signal
const done = (run: { results: object }) => Object.keys(run.results).length

/** The serial of the inverter that answers, if it does, and what it says to the start. */
let answering: string | undefined
let started: unknown

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  persistent.set('sn', 'H014')
  answering = 'H014'
  started = 'Y'
  dongle.mockImplementation(
    async ({ optType }) => (optType === 'ReadRealTimeData' ? { SN: answering } : started) as never,
  )
})
afterEach(() => vi.useRealTimers())

test('asks again 5 s after each reply until the last test is over', async () => {
  const run = newSelfTest()
  ask.mockResolvedValueOnce(reached(1)).mockResolvedValueOnce(reached(4)).mockResolvedValueOnce(reached(9))
  startRun(run, stay)
  await vi.advanceTimersByTimeAsync(2000)
  expect([ask.mock.calls.length, done(run)]).toEqual([1, 0])
  await vi.advanceTimersByTimeAsync(5000)
  expect([ask.mock.calls.length, done(run), run.completed]).toEqual([2, 3, false])
  await vi.advanceTimersByTimeAsync(60_000)
  expect([ask.mock.calls.length, done(run), run.completed]).toEqual([3, 8, true])
  expect(clockText(run.seconds)).toBe('00:12')
})

test('a refused start ends the run', async () => {
  const run = newSelfTest()
  started = 'N'
  startRun(run, stay)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(ask).not.toHaveBeenCalled()
  expect(run).toMatchObject({ seconds: 0, completed: false, failure: 'InvNoResponse' })
})

test('a test goes on whatever answer is lost, of an inverter too busy to say who it is', async () => {
  const run = newSelfTest()
  ask
    .mockResolvedValueOnce(null as never)
    .mockResolvedValueOnce('N' as never)
    .mockRejectedValueOnce(new AxiosError('timeout'))
    .mockResolvedValueOnce(reached(9))
  startRun(run, stay)
  await vi.advanceTimersByTimeAsync(1000)
  answering = undefined
  await vi.advanceTimersByTimeAsync(60_000)
  expect([ask.mock.calls.length, done(run), run.completed]).toEqual([4, 8, true])
})

test('after a restart the results on their way still show, but end nothing', async () => {
  const run = newSelfTest()
  let reply = (_: never) => {}
  ask.mockReturnValue(new Promise(resolve => (reply = resolve)))
  const end = startRun(run, stay)
  await vi.advanceTimersByTimeAsync(2000)
  end()
  reply(reached(9))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(run).toMatchObject({ completed: false, seconds: 2 })
  expect(done(run)).toBe(8)
  expect(ask).toHaveBeenCalledOnce()
})

test('the results of another inverter, whose Wi-Fi the phone has joined meanwhile, are none', async () => {
  const run = newSelfTest()
  ask.mockResolvedValueOnce(reached(4)).mockResolvedValue(reached(9))
  startRun(run, stay)
  await vi.advanceTimersByTimeAsync(2000)
  answering = 'H018'
  await vi.advanceTimersByTimeAsync(60_000)
  expect([ask.mock.calls.length, done(run), run.completed]).toEqual([2, 3, false])
  expect(loginAgain).toHaveBeenCalledExactlyOnceWith('AnotherDevice')
})
