import { beforeEach, expect, test, vi } from 'vitest'
import { mayKnowPlace } from '@/bridge/position'
import { wifi } from '@/bridge/wifi'
import { AnotherNetwork, addressOfDongle, homeNetwork, joinDongle, LocationOff, leaveDongle } from './dongleNetwork'

vi.mock('@/bridge/position')
vi.mock('@/bridge/wifi', () => ({ wifi: { join: vi.fn(), leave: vi.fn(), network: vi.fn(), ownAddress: vi.fn() } }))

const phone = vi.mocked(wifi)
const join = (number: string, signal = new AbortController().signal) => joinDongle(number, signal)

beforeEach(() => {
  vi.resetAllMocks()
  vi.mocked(mayKnowPlace).mockResolvedValue(true)
  phone.join.mockResolvedValue(undefined)
})

test('joins and leaves never overlap, and a join given up meanwhile never happens', async () => {
  const steps: string[] = []
  const givenUp = new AbortController()
  const change = (kind: string) => async (network: string) => {
    steps.push(`${kind} ${network}`)
    givenUp.abort()
    await new Promise(resolve => setTimeout(resolve))
    steps.push('done')
    phone.network.mockResolvedValue(network)
  }
  phone.join.mockImplementation(change('join'))
  phone.leave.mockImplementation(change('leave'))

  await Promise.allSettled([leaveDongle('A'), join('B'), join('C', givenUp.signal), join('D')])
  expect(steps).toEqual(['leave Wifi_A', 'done', 'join Wifi_B', 'done', 'join Wifi_D', 'done'])
})

test('the network at home is none of a dongle, not even while the phone still leaves one', async () => {
  phone.network.mockResolvedValue('Wifi_Silva')
  expect(await homeNetwork()).toBe('Wifi_Silva')
  phone.network.mockResolvedValue('Wifi_SWQ2020')
  expect(await homeNetwork()).toBe('')
  phone.leave.mockImplementation(async () => {
    await new Promise(resolve => setTimeout(resolve, 20))
    phone.network.mockResolvedValue('Home')
  })
  leaveDongle('SWQ2020')
  expect(await homeNetwork()).toBe('Home')
})

test('fails when the phone ends up in another network, and asks for none without its place', async () => {
  vi.useFakeTimers()
  phone.network.mockResolvedValue('Home')
  const joining = expect(join('A')).rejects.toThrow(AnotherNetwork)
  await vi.runAllTimersAsync()
  await joining
  vi.useRealTimers()
  vi.mocked(mayKnowPlace).mockResolvedValue(false)
  await expect(join('B')).rejects.toThrow(LocationOff)
  expect(phone.join).toHaveBeenCalledTimes(1)
})

test.each([
  ['10.10.100.150', 0],
  ['192.168.10.150', 1],
  ['::ffff:192.168.10.150', 1],
])('a phone at %s reaches the dongle at its address %s', async (own, address) => {
  phone.ownAddress.mockResolvedValue(own)
  expect(await addressOfDongle()).toBe(address)
})
