import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { confirm } from '@/services/feedback'
import { thermletSchedule } from '../families/thermlet/schedule'
import type { Channel } from '../kit/channels'
import type { Write } from '../kit/page'
import PeriodEditor from './PeriodEditor.vue'
import PeriodsScreen from './PeriodsScreen.vue'
import type { Period } from './periods'
import { usePeriods } from './usePeriods'

const push = vi.fn()
vi.mock('vue-router', async original => ({ ...(await original<object>()), useRouter: () => ({ push }) }))
vi.mock('@/services/feedback')
vi.mock('../devices', () => ({ roadsTo: { thermlet: { cloud: () => thermlet() } } }))
let pull = () => {}
vi.mock('@/ui/PullToRefresh.vue', () => ({
  default: {
    props: ['load'],
    setup(props: { load: () => void }, { slots }: { slots: { default: () => unknown } }) {
      pull = props.load
      return slots.default
    },
  },
}))

test.each<[string, isTaken: boolean, Partial<Period>]>([
  ['a period', true, {}],
  ['an end before the start', false, { end: '07:29' }],
  ['an end at the start', false, { end: '07:30' }],
  ['a limit', true, { type: 2, power: 4200 }],
  ['a limit out of its bounds', false, { type: 2, power: 4199 }],
  ['a ban, whose limit is out of sight', true, { type: 1, power: 4199 }],
])('the editor takes %s: %s', (_, isTaken, changes) => {
  const done = vi.fn()
  const place = document.createElement('div')
  const modelValue = { enabled: 1, days: 1, start: '07:30', end: '22:00', ...changes }
  const labels = { enabled: 'Thermlet.Activation', days: 'Thermlet.Repeated_week' }
  createApp(PeriodEditor, { modelValue, title: '', labels, powers: [4200, 11000], onDone: done }).mount(place)
  place.querySelector('form')!.dispatchEvent(new Event('submit'))
  expect(done).toHaveBeenCalledTimes(isTaken ? 1 : 0)
})

beforeEach(() => {
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

const sent: Write[] = []

/** It answers after a second, and holds one period or what is given. */
function thermlet(words: readonly (number | undefined)[] = [1, 1, 1, 7 * 256, 8 * 256]) {
  const later = <Answer>(answer: Answer) => new Promise<Answer>(resolve => setTimeout(resolve, 1_000, answer))
  const block = [...Array(37).fill(0), ...words, ...Array(25).fill(0)]
  const channel: Partial<Channel> = {
    road: 'cloud',
    firstReadDelay: 0,
    noAnswer: 'Thermlet.NoResponse',
    read: () => later(block),
    send(write) {
      sent.push(write)
      return later(true)
    },
  }
  return channel as Channel
}

async function schedule(words?: readonly (number | undefined)[]) {
  const channel = thermlet(words)
  let page!: ReturnType<typeof usePeriods>
  createApp({
    setup() {
      page = usePeriods(thermletSchedule, channel)
      return () => null
    },
  }).mount(document.createElement('div'))
  await vi.advanceTimersByTimeAsync(1_000)
  return page
}

test('what is changed while the periods are read or saved stays, and is still to be saved', async () => {
  const { periods, isChanged, load, save } = await schedule()
  const end = (time: string) => {
    periods.value![0]!.end = time
    isChanged.value = true
  }
  expect(periods.value).toMatchObject([{ end: '08:00' }])
  load()
  end('09:00')
  await vi.advanceTimersByTimeAsync(1_000)
  expect([periods.value![0]!.end, isChanged.value]).toEqual(['09:00', true])

  save()
  end('10:00')
  await vi.advanceTimersByTimeAsync(1_000)
  expect([periods.value![0]!.end, isChanged.value]).toEqual(['10:00', true])

  save()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(isChanged.value).toBe(false)
  load()
  await vi.advanceTimersByTimeAsync(1_000)
  expect(periods.value![0]!.end).toBe('08:00')
})

test('periods of which the device hasn’t told all aren’t taken for none', async () => {
  const { periods, failure } = await schedule([1, 1, undefined, 7 * 256, 8 * 256])
  expect([periods.value, failure.value]).toEqual([undefined, 'Thermlet.NoResponse'])
})

test('who leaves while the page reads anew saves the periods that he is asked about, and then leaves unasked', async () => {
  const place = document.body.appendChild(document.createElement('div'))
  createApp(PeriodsScreen, { page: thermletSchedule, road: 'cloud', device: 'thermlet' }).mount(place)
  const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1_000)
  const tap = (name: string) => place.querySelector<HTMLElement>(`button[aria-label^="${name}"]`)!.click()
  await seconds(1)
  tap('Add')
  await seconds(0)
  document.querySelector('.period-editor')!.dispatchEvent(new Event('submit'))
  pull()
  let answer = (_: boolean) => {}
  vi.mocked(confirm).mockReturnValueOnce(
    new Promise(resolve => {
      answer = resolve
    }),
  )
  tap('Back')
  await seconds(1)
  answer(true)
  await seconds(0)
  expect(sent.at(-1)).toEqual({ registers: expect.arrayContaining([{ reg: 43, val: 1 }]) })
  tap('Back')
  expect([vi.mocked(confirm).mock.calls, push.mock.calls]).toEqual([[['ExitBeforeSave']], [['/adaptermain']]])
})
