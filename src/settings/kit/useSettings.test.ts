/*
 * Opens a settings page on a simulated device and checks how readings and saves interleave under
 * fake time. `slowDevice` keeps its registers in `words` and notes each write in `sent`; `open`
 * mounts a small app around `useSettings`, so one device can be left and opened again. Unless
 * `readings` says otherwise an answer takes one second, and the expected values follow from that
 * timetable.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { leaveScreen } from '@/services/act'
import { showOutcome, showProgress } from '@/services/feedback'
import type { Channel } from './channels'
import type { SettingsPage } from './page'
import { plain } from './rows'
import { useSettings } from './useSettings'

// `useSettings` calls `useRouter` while it is set up; an empty object is enough because no test
// here goes back.
vi.mock('vue-router', async original => ({ ...(await original<object>()), useRouter: () => ({}) }))
vi.mock('@/services/feedback')

const limit = plain('limit', 'PowerLimit', 0, 100, { word: 0, reg: 1 })
const page: SettingsPage = { title: 'Setting', back: '/', groups: [{ title: 'PowerLimit', rows: [limit] }] }

/**
 * A device that answers after a second, unless readings take the seconds given, and the same page on it as often as it is
 * opened.
 */
function slowDevice({ takes = true, device = 'H1', firstReadDelay = 0 as 0 | 1000, readings = [] as number[] } = {}) {
  const words = [40]
  const sent: number[] = []
  // `answer` runs only when the timer fires, so a write changes `words` at the end of its second,
  // not when it is sent.
  const later = <Answer>(answer: () => Answer, seconds = 1) =>
    new Promise<Answer>(resolve => setTimeout(() => resolve(answer()), seconds * 1_000))
  const channel: Partial<Channel> = {
    device,
    firstReadDelay,
    read() {
      // Copied at the moment of asking: a slow answer carries the values from before any write
      // that ends in between.
      const block = [...words]
      return later(() => block, readings.shift())
    },
    send: write => {
      const [{ val } = { val: 0 }] = 'registers' in write ? write.registers : []
      sent.push(Number(val))
      return later(() => {
        if (takes) words[0] = Number(val)
        return takes
      })
    },
  }
  function open() {
    // Mounting runs `setup` synchronously, so this is assigned before `open` returns.
    let settings!: ReturnType<typeof useSettings>
    const app = createApp({
      setup() {
        settings = useSettings(page, channel as Channel)
        return () => null
      },
    })
    app.mount(document.createElement('div'))
    const leave = () => {
      app.unmount()
      leaveScreen()
    }
    const save = (value: string) => {
      settings.state.draft('limit', value)
      return settings.save(limit)
    }
    return { ...settings, save, leave }
  }
  return { open, sent, words }
}
/**
 * The async form also lets promises settle between timers, without which queued saves and readings
 * would not move on.
 */
const seconds = (count: number) => vi.advanceTimersByTimeAsync(count * 1_000)
const isHeld = () => vi.mocked(showProgress).mock.lastCall?.[0].isHeld

beforeEach(() => {
  vi.clearAllMocks()
  vi.useFakeTimers()
})
afterEach(() => {
  vi.useRealTimers()
})

// The save runs from second 1 to 2. The second page waits for it, then reads until 3 and gets 50;
// a reading begun at once would have copied 40.
test('a page left during a save shows the new value when it is opened again', async () => {
  const { open } = slowDevice()
  const first = open()
  await seconds(1)
  first.save('50')
  first.leave()
  const second = open()
  await seconds(2)
  expect(second.state.shown('limit')).toBe(50)
})

// The other page has its answer at second 2. Had it waited for the save on H1, it would still be
// reading then.
test('a save to one device holds up the page of no other', async () => {
  const first = slowDevice().open()
  await seconds(1)
  first.save('50')
  first.leave()
  const other = slowDevice({ device: 'H2' }).open()
  await seconds(1)
  expect(other.state.shown('limit')).toBe(40)
})

// 50 is on its way from second 1 to 2; 60, asked for at 1.5, is sent at 2 and taken at 3. The text
// '60' is what was entered, as no reading has followed to bring the number.
test('a save that comes while another is on its way goes out behind it', async () => {
  const { open, sent } = slowDevice()
  const { save, state } = open()
  await seconds(1)
  save('50')
  await seconds(0.5)
  save('60')
  expect(isHeld()).toBe(true)
  await seconds(1.5)
  expect([sent, vi.mocked(showOutcome).mock.calls, state.shown('limit')]).toEqual([[50, 60], [[true], [true]], '60'])
  expect(isHeld()).toBe(false)
})

// The first reading copies 40 and answers at second 3; the refresh at 0.5 copies 45 and answers at
// 1.5. The older answer must then be dropped.
test('of two readings the later one holds, whichever is answered first', async () => {
  const { open, words } = slowDevice({ readings: [3, 1] })
  const { state, refresh } = open()
  await seconds(0.5)
  words[0] = 45
  refresh()
  await seconds(1)
  expect(state.shown('limit')).toBe(45)
  await seconds(2)
  expect(state.shown('limit')).toBe(45)
})

// The refresh copies 40 at second 1 and answers at 4, after the save ended at 2. That block is
// discarded and a new reading brings the number 50 at 5.
test('a reading begun before a save doesn’t bring the old value back', async () => {
  const { open } = slowDevice({ readings: [1, 3] })
  const { state, refresh, save } = open()
  await seconds(1)
  refresh()
  save('50')
  await seconds(3)
  expect(state.shown('limit')).toBe('50')
  await seconds(1)
  expect(state.shown('limit')).toBe(50)
})

test('nothing can be changed from the opening of a page until it is read, and what is changed later stays', async () => {
  const { open } = slowDevice({ firstReadDelay: 1000 })
  const { state, refresh } = open()
  await seconds(1.9)
  expect(isHeld()).toBe(true)
  await seconds(0.1)
  expect([isHeld(), state.shown('limit')]).toEqual([false, 40])

  refresh()
  // As where the answer takes longer than the screen is held.
  state.draft('limit', '70')
  await seconds(1)
  expect(state.picked('limit')).toBe('70')
})

test('who leaves during a save hears that it was refused', async () => {
  const { open } = slowDevice({ takes: false })
  const { save, leave } = open()
  await seconds(1)
  save('50')
  leave()
  await seconds(1)
  expect(showOutcome).toHaveBeenCalledExactlyOnceWith(false)
})
