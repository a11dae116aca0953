import type { MessageKey } from '@/messages'
import { endUnanswered, failureOf, refused } from '@/services/act'
import { askDongle, askSelfTest } from '@/services/dongle'
import { presentDevice } from '@/services/presentDevice'
import { accepted } from '@/services/setapi'
import { dataOf, isComplete, resultsIn, type TestResults } from './protectionTests'

/** What a screen shows of the inverter's self-test. */
export interface SelfTest {
  seconds: number
  results: TestResults
  completed: boolean
  /** Why it doesn't run. */
  failure?: MessageKey
  /** Why nothing is heard of it at present. */
  silence?: MessageKey
}

export const newSelfTest = (): SelfTest => ({ seconds: 0, results: {}, completed: false })

/** 65 seconds are "01:05". */
export const clockText = (seconds: number): string =>
  [Math.floor(seconds / 60), seconds % 60].map(part => String(part).padStart(2, '0')).join(':')

const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

/**
 * Starts the self-test and notes in `test` how it gets on. The function returned gives that up; results that are on
 * their way then still come in, until the screen is left.
 */
export function startRun(test: SelfTest, left: AbortSignal): () => void {
  const ending = new AbortController()
  const over = ending.signal
  const device = presentDevice.behindDongle()

  async function run() {
    const reply = await askDongle(device, { optType: 'SelfTestStart', Value: 10 }, over)
    if (!accepted(reply)) endUnanswered()
    if (over.aborted) return
    const clock = setInterval(() => test.seconds++, 1000)
    over.addEventListener('abort', () => clearInterval(clock))
    await pause(2000)
    while (!over.aborted) {
      // The inverter goes on with its test, whatever answer is lost.
      await ask().catch(error => {
        if (failureOf(error) === refused) throw error
        if (!over.aborted) test.silence = failureOf(error)
      })
      await pause(5000)
    }
  }

  async function ask() {
    const data = dataOf(await askSelfTest(device, left))
    if (!data) endUnanswered()
    test.silence = undefined
    test.results = { ...test.results, ...resultsIn(data) }
    if (over.aborted || !isComplete(data)) return
    ending.abort()
    test.completed = true
  }

  run().catch(error => {
    if (over.aborted) return
    ending.abort()
    test.failure = failureOf(error)
  })
  return () => ending.abort()
}
