/*
 * Mounts the settings view with a small page and a fake channel, and works it through its buttons
 * and its input. The words given to open are what the device holds, and the registers the view
 * sends collect in written. Feedback and the picker are mocked. Reading returns the same words
 * even after a write, so a change seen on the page comes from what the view itself keeps.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { confirm, showOutcome, tipsShow } from '@/services/feedback'
import type { Channel } from './channels'
import { choices, is, literal, type SettingsPage, type Write } from './page'
import { choice, command, factoryReset, plain } from './rows'
import SettingsView from './SettingsView.vue'

// Empty router hooks let the view mount without an installed router; the rest of the module stays
// real.
vi.mock('vue-router', async original => ({
  ...(await original<object>()),
  useRouter: () => ({}),
  useRoute: () => ({}),
}))
vi.mock('@/services/feedback')
// vi.mock is hoisted above the variable, which works because picked is read only when the picker
// is called.
vi.mock('@/ui/picker', () => ({ pickFrom: async () => picked }))
let picked: number | undefined

const page: SettingsPage = {
  title: 'Setting',
  back: '/',
  groups: [
    {
      title: 'Setting',
      open: true,
      rows: [
        choice('mode', { title: literal('Mode'), word: 0, reg: 1, columns: choices(literal('Off'), literal('On')) }),
        plain('limit', literal('Limit'), 0, 100, { word: 1, reg: 2, when: is('mode', 1) }),
        factoryReset(command(literal('Reset'), { reg: 3 })),
        choice('curve', {
          title: literal('Curve'),
          word: 2,
          reg: 4,
          // Mode 0 leaves only Flat on the list; mode 1 adds Steep.
          columns: device => choices(literal('Flat'), literal('Steep')).slice(0, 1 + Number(device.value('mode'))),
        }),
      ],
    },
  ],
}

/** The page of a device that holds these words, as a user sees it. */
async function open(...words: number[]) {
  const written: [reg: number, val: unknown][] = []
  const channel: Partial<Channel> = {
    road: 'cloud',
    firstReadDelay: 0,
    noAnswer: 'InvNoResponse',
    read: async () => words,
    async send(write: Write) {
      if ('registers' in write) written.push(...write.registers.map(({ reg, val }): [number, unknown] => [reg, val]))
      return true
    },
  }
  const place = document.body.appendChild(document.createElement('div'))
  createApp(SettingsView, { page, channel }).mount(place)
  const settle = async () => {
    // A tap can set off several promises and redraws in a row, so one tick may not be enough.
    // Ticks are promises themselves, so the fake timers don't hold them up.
    for (let turn = 0; turn < 10; turn++) await nextTick()
  }
  await settle()
  const tap = async (name: string) => {
    place.querySelector<HTMLElement>(`button[aria-label="${name}"]`)!.click()
    await settle()
  }
  const shown = (name: string) => place.querySelector(`button[aria-label="${name}"]`)!.textContent
  // limit looks the input up anew at each call, since its row can leave the page and return.
  return { written, tap, shown, limit: () => place.querySelector<HTMLInputElement>('input') }
}

// The header of the control kit measures itself for a while, which would outlast the tests.
vi.useFakeTimers()
// Clears the recorded calls but not picked, so a test that opens the picker sets it first.
beforeEach(() => vi.clearAllMocks())

// The device holds mode 7 while the list has only 0 and 1, so nothing is written until 1 is
// picked.
test('what the device holds and the list doesn’t offer can’t be saved', async () => {
  const { tap, written } = await open(7, 40)
  await tap('Save Mode')
  expect([written, vi.mocked(tipsShow).mock.calls]).toEqual([[], [['Unavailable']]])
  picked = 1
  await tap('Mode')
  await tap('Save Mode')
  expect(written).toEqual([[1, 1]])
})

// showOutcome is expected once, so the refused attempt reports no outcome.
test('a command that asks goes out only when the user agrees', async () => {
  const { tap, written } = await open(1, 40)
  vi.mocked(confirm).mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  await tap('Save Reset')
  expect(written).toEqual([])
  await tap('Save Reset')
  expect([written, vi.mocked(showOutcome).mock.calls]).toEqual([[[3, 1]], [[true]]])
})

// Saving mode 0 takes the limit off the page, and saving mode 1 brings it back with the device's
// 40 instead of the typed 50.
test('what was typed into a setting is gone when the setting has left the page', async () => {
  const { tap, limit } = await open(1, 40)
  limit()!.value = '50'
  limit()!.dispatchEvent(new Event('input'))
  for (picked of [0, 1]) {
    await tap('Mode')
    await tap('Save Mode')
    expect(limit()?.value).toBe(picked ? '40' : undefined)
  }
})

// Word 2 holds 1, Steep, which mode 0 doesn't offer, so the button stays empty until mode 1 is
// saved.
test('a choice shows by the list in force', async () => {
  const { tap, shown } = await open(0, 40, 1)
  expect(shown('Curve')).toBe('')
  picked = 1
  await tap('Mode')
  await tap('Save Mode')
  expect(shown('Curve')).toBe('Steep')
})

// Position 3 is right behind the comma. Setting an input's value from a script can move the cursor
// to the end, so its place has to be checked too.
test('a comma typed into a number becomes the point, and the cursor stays behind it', async () => {
  const input = (await open(1, 5815)).limit()!
  input.value = '58,15'
  input.setSelectionRange(3, 3)
  input.dispatchEvent(new Event('input'))
  await nextTick()
  expect([input.value, input.selectionStart]).toEqual(['58.15', 3])
})
