import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { tipsShow } from '@/services/feedback'
import { SETAPI } from '@/services/setapi'
import { persistent } from '@/services/stored'
import type { RegisterValue } from '@/services/writers'
import { useModeSettings } from './useModeSettings'

vi.mock('@/services/feedback')
const ask = vi.spyOn(SETAPI, 'setGetDataPT')
const order = vi.spyOn(SETAPI, 'setInvMachinePT').mockResolvedValue({ success: true, result: null })

/** Word n holds 100 + n, so that no word passes for another. */
const block = Array.from({ length: 40 }, (_, word) => 100 + word)
const popup = () => effectScope().run(useModeSettings)!

beforeEach(() => {
  vi.clearAllMocks()
  persistent.set('pileSn', 'SC1')
})

test('writes every setting to its own register, the values beside it as read', async () => {
  ask.mockResolvedValue({ result: block })
  const { settings, read, write } = popup()
  await read()
  const { boostStart, boostEnd, smartEnergy, smartEnd, ...others } = settings.value
  await write({ boostMode: 1, boostStart, boostEnd })
  await write({ boostMode: 2, smartEnergy, smartEnd })
  await write(others)
  const pairs = order.mock.calls.map(([, { Data }]) =>
    JSON.parse(String(Data)).map(({ reg, val }: RegisterValue) => [reg, val]),
  )
  expect(pairs).toEqual([
    [
      [11, 1],
      [12, 112],
      [13, 113],
    ],
    [
      [11, 2],
      [14, 114],
      [15, 115],
    ],
    [
      [2, 101],
      [11, 111],
      [29, 124],
      [30, 125],
      [31, 126],
      [32, 127],
      [33, 128],
    ],
  ])
})

test.each<[string, unknown]>([
  ['no answer', null],
  ['an expired sign-in', 'tokenId不合法!'],
])('writes nothing after %s, though the same charger has answered before', async (_, result) => {
  ask.mockResolvedValueOnce({ result: block })
  const { settings, failure, read, write } = popup()
  expect(await write({ mode: 1 })).toBe(false)
  await read()
  expect(failure.value).toBeUndefined()
  ask.mockResolvedValue({ result } as never)
  await read()
  expect([settings.value.mode, failure.value]).toEqual([101, 'EVChargerNoResponse'])
  expect(await write({ mode: 1 })).toBe(false)

  persistent.set('pileSn', 'SC2')
  await read()
  expect(settings.value.mode).toBeUndefined()
  expect(order).not.toHaveBeenCalled()
  expect(tipsShow).toHaveBeenLastCalledWith('EVChargerNoResponse')
})

test('shows a choice only once the charger has taken it', async () => {
  ask.mockResolvedValue({ result: block })
  const { settings, read, write } = popup()
  await read()
  order.mockResolvedValueOnce({ success: false })
  expect(await write({ mode: 3 })).toBe(false)
  order.mockRejectedValueOnce(new Error('time-out'))
  expect(await write({ mode: 3 })).toBe(false)
  expect(settings.value.mode).toBe(101)
  // Two orders go out one after the other.
  expect(await Promise.all([write({ mode: 1 }), write({ mode: 3 })])).toEqual([true, true])
  expect(settings.value).toMatchObject({ mode: 3, boostMode: 111 })
})

test('a reply that comes after the popup was closed says nothing', async () => {
  ask.mockResolvedValue({ result: null })
  const { failure, read, leave } = popup()
  const reading = read()
  leave()
  await reading
  expect(failure.value).toBeUndefined()
})
