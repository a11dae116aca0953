import { beforeEach, expect, test, vi } from 'vitest'
import { addressOfDongle, joinDongle, LocationOff, leaveDongle } from '@/services/dongleNetwork'
import { tipsShow } from '@/services/feedback'
import { SETAPI } from '@/services/setapi'
import { type BatchRow, runBatch } from './batch'
import { automaticAddress } from './homeNetwork'
import { newRun, startRun } from './run'

vi.mock('@/services/feedback')
vi.mock('@/services/dongleNetwork', { spy: true })
vi.mock('@/bridge/wifi', () => ({ wifi: { network: async () => phoneNetwork } }))
let phoneNetwork: string

const configure = vi.spyOn(SETAPI, 'LocalIn')
const ask = vi.spyOn(SETAPI as { SafetyTest: (...request: unknown[]) => Promise<unknown> }, 'SafetyTest')
const network = { ssid: 'Casa', password: 'a&b' }
const steps = (Inverter: number, router: number, mqtt: number) => ({ data: { Inverter, router, mqtt } })

beforeEach(() => {
  vi.resetAllMocks()
  vi.useFakeTimers()
  vi.mocked(joinDongle).mockImplementation(async number => {
    phoneNetwork = `Wifi_${number}`
  })
  vi.mocked(leaveDongle).mockResolvedValue()
  vi.mocked(addressOfDongle).mockResolvedValue(1)
  configure.mockResolvedValue('Y')
})

function begin(addressing = automaticAddress) {
  const run = newRun()
  return { run, stop: startRun(run, 'SW1', network, addressing) }
}

const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1000)

test('hands over the network, then follows the dongle step by step until it reaches the cloud', async () => {
  ask
    .mockResolvedValueOnce(steps(1, 1, 0))
    .mockRejectedValueOnce(new Error('time-out'))
    .mockResolvedValueOnce(steps(1, 0, 0))
    .mockResolvedValueOnce(steps(1, 1, 1))
  const { run } = begin()
  await seconds(5)
  expect(run).toMatchObject({ stages: [true, false, false, false], secondsLeft: 300 })
  expect(configure.mock.calls[0]?.slice(0, 2)).toEqual([
    {
      optType: 'cfgWiFi',
      data: '{"ssid":"Casa","password":"a&b","DHCP":{"en":1,"ip":"","netmask":"","gw":"","PreDnsSvr":"","SecDnsSvr":""}}',
    },
    1,
  ])
  await seconds(5)
  expect(run.stages).toEqual([true, true, true, false])
  await seconds(5)
  expect(run.stages).toEqual([true, true, true, false])
  await seconds(5)
  expect(run.stages).toEqual([true, true, false, false])
  await seconds(5)
  expect(run).toEqual({ stages: [true, true, true, true], outcome: 'Network_configuration_succeeded' })
  expect(ask.mock.calls[0]?.[0]).toEqual({ optType: 'ssidAndPwd', data: '{"ssid":"Casa","password":"a&b"}' })
  await seconds(300)
  expect(ask).toHaveBeenCalledTimes(4)
  expect(run.outcome).toBe('Network_configuration_succeeded')
})

test('fails 299 s after it found the dongle, and answers that come later change nothing', async () => {
  ask.mockImplementation(() => new Promise(resolve => setTimeout(resolve, 295_000, steps(1, 1, 1))))
  const { run } = begin()
  await seconds(5 + 298)
  expect(run.secondsLeft).toBe(2)
  await seconds(1)
  expect(run).toMatchObject({ outcome: 'Network_configuration_failed', secondsLeft: undefined })
  await seconds(300)
  expect(run.outcome).toBe('Network_configuration_failed')
})

test.each([
  ['the dongle refuses the network', () => ask.mockResolvedValue('N'), 'Network_configuration_failed'],
  [
    'the phone has no address',
    () => vi.mocked(addressOfDongle).mockRejectedValue(new Error()),
    'Network_configuration_failed',
  ],
  ['the app mayn’t know where it is', () => vi.mocked(joinDongle).mockRejectedValue(new LocationOff()), 'OpenLocation'],
])('fails when %s, and says why', async (_, arrange, outcome) => {
  arrange()
  const { run } = begin()
  await seconds(10)
  expect(run.outcome).toBe(outcome)
  expect(vi.getTimerCount()).toBe(0)
})

test.each([
  ['leaves without an answer', () => configure.mockRejectedValue(new Error('time-out'))],
  ['refuses', () => configure.mockResolvedValue('N')],
])('a dongle that %s is followed, unless it was to take a fixed address', async (_, arrange) => {
  arrange()
  const automatic = begin()
  const fixed = begin({ ...automaticAddress, en: 0 })
  await seconds(5)
  expect([automatic.run.outcome, fixed.run.outcome]).toEqual([undefined, 'OnlyDhcp'])
  automatic.stop()
  expect(vi.getTimerCount()).toBe(0)
})

test.each([
  ['before', 2, 0, 'WifiConnErr'],
  ['after', 7, 1, undefined],
])('a dongle to whose Wi-Fi the phone changes %s the first request hears nothing', async (_, change, told, outcome) => {
  const { run } = begin()
  const row: BatchRow = { registrationNumber: 'SW1' }
  runBatch([row], network, new AbortController().signal)
  await seconds(change)
  phoneNetwork = 'Wifi_SW2'
  vi.mocked(joinDongle).mockRejectedValue(new Error())
  await seconds(60)
  expect([run.outcome, row.configured]).toEqual([outcome, undefined])
  expect([configure.mock.calls.length, ask.mock.calls.length]).toEqual([told, 0])
})

test('a phone that slips out of the dongle’s Wi-Fi is brought back, one attempt at a time, and the run goes on', async () => {
  ask.mockResolvedValue(steps(1, 1, 1))
  const { run } = begin()
  await seconds(7)
  phoneNetwork = 'Casa'
  vi.mocked(joinDongle).mockImplementation(async number => {
    await new Promise(resolve => setTimeout(resolve, 12_000))
    phoneNetwork = `Wifi_${number}`
  })
  await seconds(14)
  expect([run.outcome, ask.mock.calls.length]).toEqual([undefined, 0])
  expect(joinDongle).toHaveBeenCalledTimes(2)
  expect(tipsShow).not.toHaveBeenCalled()
  await seconds(5)
  expect(run.outcome).toBe('Network_configuration_succeeded')
})

test('a batch asks again when the phone slipped away with the answer', async () => {
  ask.mockImplementationOnce(async () => {
    phoneNetwork = 'Casa'
    throw new Error('Connection lost')
  })
  ask.mockResolvedValue('Y')
  const row: BatchRow = { registrationNumber: 'A' }
  runBatch([row], network, new AbortController().signal)
  await seconds(30)
  expect(row.configured).toBe(true)
})

test('a batch goes on after every failure, and takes three steps done for a yes', async () => {
  vi.mocked(joinDongle).mockRejectedValueOnce(new Error())
  ask
    .mockResolvedValueOnce('Y')
    .mockResolvedValueOnce(steps(1, 1, 0))
    .mockResolvedValueOnce(steps(1, 1, 1))
    .mockRejectedValueOnce(new Error('time-out'))
  const rows: BatchRow[] = ['A', 'B', 'C', 'D', 'E'].map(registrationNumber => ({ registrationNumber }))
  const batch = runBatch(rows, network, new AbortController().signal)
  await seconds(9)
  expect(rows.map(({ busy }) => busy)).toEqual([undefined, 'initialising', undefined, undefined, undefined])
  await seconds(31)
  await batch
  expect(rows.map(({ joined, configured }) => [joined, configured])).toEqual([
    [false, undefined],
    [true, true],
    [true, false],
    [true, true],
    [true, false],
  ])
})

test('a batch that is left joins no further dongle', async () => {
  ask.mockResolvedValue('Y')
  const leaving = new AbortController()
  const batch = runBatch([{ registrationNumber: 'A' }, { registrationNumber: 'B' }], network, leaving.signal)
  await seconds(5)
  leaving.abort()
  await batch
  expect(joinDongle).toHaveBeenCalledOnce()
  expect(ask).not.toHaveBeenCalled()
})
