import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { isConnected } from '@/services/presentDevice'
import { persistent } from '@/services/stored'
import { openLink } from './link'

const numbers = (word: number) => [word & 0xff, word >> 8]
function reply(code: number, ...words: number[]) {
  return Uint8Array.from([0xaa, 0x55, ...numbers(7 + 2 * words.length), code, ...words.flatMap(numbers), 0, 0])
}
const information = reply(0x85, ...Array(19).fill(0x3130), 100)

/** Which request it is: "information", "realTime", "settings", or the register that is written. */
const meaning = ([, , , kind, command = 0]: Uint8Array) =>
  kind === 1 ? { 5: 'information', 16: 'realTime', 26: 'settings' }[command] : command

let sent: unknown[]
let isShown: boolean
let link: ReturnType<typeof openLink>
let inverter: ReturnType<typeof link.inverter>
async function hear(message: Uint8Array) {
  await vi.advanceTimersByTimeAsync(0)
  link.receive(message)
  await vi.advanceTimersByTimeAsync(0)
}
const outcome = (request: Promise<unknown>) => request.catch(() => 'failed')

beforeEach(async () => {
  vi.useFakeTimers()
  sent = []
  isShown = true
  link = openLink(async request => void sent.push(meaning(request)))
  inverter = link.inverter(() => isShown)
})
afterEach(() => {
  vi.useRealTimers()
})

test('requests wait for each other, and the inverter first says what it is', async () => {
  const [first, second] = [inverter.settings(), inverter.setRegister(5, 1)]
  await vi.advanceTimersByTimeAsync(0)
  expect(sent).toEqual(['information'])
  await hear(information)
  expect([inverter.inverterType, sent]).toEqual([100, ['information', 'settings']])
  await hear(reply(0x9a, 7, 8))
  expect([await first, sent]).toEqual([
    [7, 8],
    ['information', 'settings', 5],
  ])
  await hear(reply(0x80))
  expect(await second).toBe(true)
})

test('an answer that comes too late is not taken for that of a later request', async () => {
  const late = outcome(inverter.realTime())
  await hear(information)
  await vi.advanceTimersByTimeAsync(5_000)
  expect(await late).toBe('failed')

  const settings = inverter.settings()
  await vi.advanceTimersByTimeAsync(9_000)
  await hear(reply(0x90, 1, 2, 3))
  await hear(information)
  // Nor is the answer to another question for its name.
  await hear(information)
  await hear(reply(0x9a, 7, 8))
  expect(await settings).toEqual([7, 8])
  expect(sent).toEqual(['information', 'realTime', 'information', 'settings'])
})

test('a message that the phone reports late as unsent ends no later request', async () => {
  let report = () => {}
  link = openLink(request => {
    if (meaning(request) !== 'realTime') return Promise.resolve()
    return new Promise((_, reject) => {
      report = reject
    })
  })
  inverter = link.inverter(() => true)
  const unsent = outcome(inverter.realTime())
  await hear(information)
  await vi.advanceTimersByTimeAsync(5_000)
  expect(await unsent).toBe('failed')

  const saved = outcome(inverter.setRegister(60, 170))
  await hear(information)
  report()
  await hear(reply(0x80))
  expect(await saved).toBe(true)
})

test.each([
  ['cut short', reply(0x9a, 7, 8).subarray(0, 9)],
  ['without data', reply(0)],
])('an answer %s is none, and what follows it answers no later request', async (_, answer) => {
  const settings = outcome(inverter.settings())
  await hear(information)
  await hear(answer)
  expect(await settings).toBe('failed')

  const write = inverter.setRegister(5, 1)
  await hear(reply(0x9a, 7, 8))
  await hear(information)
  await hear(reply(0x80))
  expect([await write, sent]).toEqual([true, ['information', 'settings', 'information', 5]])
})

test('a password of more than four digits is refused, whatever its last sixteen bits are', async () => {
  expect([await inverter.unlock(String(65_536 + 3333)), sent]).toEqual([false, []])
})

test('when a screen is left the inverter is asked nothing more for it, but told what the user has saved', async () => {
  const [asked, waiting] = [outcome(inverter.settings()), outcome(inverter.realTime())]
  const saved = inverter.setRegister(60, 170)
  await hear(information)
  isShown = false
  await hear(reply(0x9a, 7))
  await hear(reply(0x80))
  expect([await asked, await waiting, await saved, sent]).toEqual([
    [7],
    'failed',
    true,
    ['information', 'settings', 60],
  ])
})

test('an inverter that says late what it is leaves the one alone that was chosen in the cloud meanwhile', async () => {
  const settings = outcome(inverter.settings())
  await vi.advanceTimersByTimeAsync(0)
  isShown = false
  persistent.set('sn', 'H005')
  await hear(information)
  expect([await settings, inverter.inverterType, persistent.get('sn')]).toEqual(['failed', 100, 'H005'])
  link.inverter(() => true)
  expect(isConnected()).toBe(true)
})

test('a lost connection ends what is under way and what waits', async () => {
  const [asked, waiting] = [outcome(inverter.settings()), outcome(inverter.setRegister(60, 170))]
  await hear(information)
  link.close(new Error('Out of reach'))
  expect([await asked, await waiting, sent]).toEqual(['failed', 'failed', ['information', 'settings']])
})
