import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { returnTo } from '@/navigation/steps'
import { openScreen } from '@/navigation/testScreen'
import { API } from '@/services/api'
import { toastFail, toastSuccess } from '@/services/feedback'
import { type Choice, classes, type Upgrade } from './upgrade'
import { useUpgrade } from './useUpgrade'

vi.mock('@/services/feedback')
vi.mock('@/navigation/steps')

const equipment = ['DSP', 'ARM'].map((text): Choice => ({ text, value: text }))
const order = vi.fn<Upgrade['order']>()
/** Answers the request for the versions of a class. */
const offer: Record<string, (versions: Choice[]) => void> = {}

const openForm = () => {
  const upgrade: Upgrade = {
    list: '/list',
    identity: [],
    lastState: () => '',
    dictionaries: [],
    questions: () => [classes(equipment)],
    versions: ([choice]) =>
      new Promise(resolve => {
        offer[choice!.text] = resolve
      }),
    order,
  }
  const [form, leave] = openScreen(() => useUpgrade(upgrade))
  return { ...form, leave }
}

async function filledIn() {
  const form = openForm()
  form.answer(0, equipment[0]!)
  offer.DSP!([{ text: '3.01', value: 7 }])
  await vi.advanceTimersByTimeAsync(0)
  form.answer(1, form.questions.value[1]!.options[0]!)
  return form
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(API, 'getDictionaryBatch').mockResolvedValue({})
})
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

test('versions of a class chosen before are never offered, and another class takes the version back', async () => {
  const form = await filledIn()
  expect(form.isReady.value).toBe(true)
  form.answer(0, equipment[1]!)
  expect(form.isReady.value).toBe(false)
  form.answer(0, equipment[0]!)
  offer.ARM!([{ text: '1.18', value: 1 }])
  await vi.advanceTimersByTimeAsync(0)
  expect(form.questions.value[1]!.options).toEqual([])
})

test('an upgrade is ordered once, and its list opens unless the user has left', async () => {
  order.mockResolvedValue({ success: true, result: null })
  const form = await filledIn()
  await form.order()
  await form.order()
  expect(order).toHaveBeenCalledExactlyOnceWith([equipment[0], { text: '3.01', value: 7 }])
  await vi.advanceTimersByTimeAsync(1_000)
  expect(returnTo).toHaveBeenCalledExactlyOnceWith('/list')

  const left = await filledIn()
  await left.order()
  left.leave()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(returnTo).toHaveBeenCalledTimes(1)
})

test('a refused order, or one without an answer, can be given again', async () => {
  const form = await filledIn()
  order.mockResolvedValueOnce({ success: false }).mockRejectedValueOnce(new Error('no answer'))
  await form.order()
  expect(toastFail).toHaveBeenCalledWith('devUpgrade.upgradeFail')
  await expect(form.order()).rejects.toThrow('no answer')
  await vi.advanceTimersByTimeAsync(1_000)
  expect([form.isReady.value, vi.mocked(returnTo).mock.calls, vi.mocked(toastSuccess).mock.calls]).toEqual([
    true,
    [],
    [],
  ])
})
