import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { openScreen } from '@/navigation/testScreen'
import { API } from '@/services/api'
import { persistent } from '@/services/stored'
import { type LivePower, useLivePower } from './livePower'

class Connection {
  static all: Connection[] = []
  static readonly open = () => Connection.all.filter(({ isClosed }) => !isClosed)

  isClosed = false
  sent: string[] = []
  onopen: (() => void) | null = null
  onmessage: ((message: { data: unknown }) => void) | null = null
  onclose: (() => void) | null = null

  constructor(readonly address: URL) {
    Connection.all.push(this)
  }
  send(text: string) {
    this.sent.push(text)
  }
  close() {
    this.isClosed = true
  }
  /** The service ends it, by an error or in an orderly way: the browser tells of both alike. */
  end() {
    this.isClosed = true
    this.onclose?.()
  }
}

const received: LivePower[] = []
let leave: () => void
function live() {
  const [start, end] = openScreen(() => useLivePower(power => received.push(power)))
  leave = end
  return start
}

beforeEach(() => {
  Connection.all = []
  received.length = 0
  vi.stubGlobal('WebSocket', Connection)
  persistent.set('domain', 1)
  persistent.set('siteId', 301)
  persistent.set('accountName', 'Sol/Ipê')
  vi.spyOn(API, 'tsinverter').mockResolvedValue({ result: '1' })
  const inverter = { inverterSN: 'H1', wifiSN: 'W1', inverterType: 15, transportType: 1 }
  vi.spyOn(API, 'siteInvList').mockResolvedValue({ success: true, result: [inverter] })
})
afterEach(() => {
  leave()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

test('subscribes to every inverter under the account’s name, and hears only powers', async () => {
  await live()()
  const [connection] = Connection.all
  expect(connection!.address.pathname).toMatch(/\/websocket\/Sol%2FIp%C3%AA[\da-f]{14}4[\da-f]{4}[89ab][\da-f]{12}$/)
  connection!.onopen?.()
  expect(connection!.sent).toEqual(['{"type":1,"data":{"siteId":"301","devs":[{"wifiSn":"W1","inverterSn":"H1"}]}}'])

  const power = { acP: 1000, pvP: 800, siteP: -300, batP: 0, m2P: 0 }
  for (const message of ['Bad gateway', 'null', '{"type":2}', { type: 3, tsVo: power }, { type: 2, tsVo: power }]) {
    connection!.onmessage?.({ data: typeof message === 'string' ? message : JSON.stringify(message) })
  }
  expect(received).toEqual([power])
})

test('holds one connection, anew whenever it ends, with growing pauses, until the screen closes', async () => {
  const start = live()
  await start()
  await start()
  expect(Connection.open()).toHaveLength(1)

  vi.useFakeTimers()
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  for (const pause of [1_000, 2_000, 4_000, 8_000]) {
    // One that tells a power and ends again is no better.
    Connection.open()[0]!.onmessage?.({ data: '{"type":2,"tsVo":{"acP":1000}}' })
    Connection.open()[0]!.end()
    await vi.advanceTimersByTimeAsync(pause - 1)
    expect(Connection.open()).toHaveLength(0)
    await vi.advanceTimersByTimeAsync(1)
    expect(Connection.open()).toHaveLength(1)
  }
  await vi.advanceTimersByTimeAsync(10_000)
  Connection.open()[0]!.end()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(Connection.open(), 'one that held for long is made again soon').toHaveLength(1)
  Connection.open()[0]!.end()
  leave()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(Connection.open()).toEqual([])
  vi.useRealTimers()
})

test('a site without live data is left alone', async () => {
  vi.mocked(API.tsinverter).mockResolvedValue({ result: 0 })
  await live()()
  expect(API.siteInvList).not.toHaveBeenCalled()
  expect(Connection.all).toEqual([])
})
