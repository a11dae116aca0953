import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import type { Channel } from './channels'
import type { SettingsPage } from './page'
import { plain } from './rows'
import { useSettings } from './useSettings'

vi.mock('vue-router')
vi.mock('@/services/feedback')

const limit = plain('limit', 'PowerLimit', 0, 100, { word: 0, reg: 1 })
const page: SettingsPage = { title: 'Setting', back: '/', groups: [{ title: 'PowerLimit', rows: [limit] }] }

function open(channel: Partial<Channel>) {
  let settings!: ReturnType<typeof useSettings>
  const app = createApp({
    setup() {
      settings = useSettings(page, channel as Channel)
      return () => null
    },
  })
  app.mount(document.createElement('div'))
  return { ...settings, leave: () => app.unmount() }
}

test('a page left during a save shows the new value when it is opened again', async () => {
  const words = [40]
  let take = () => {}
  const channel: Partial<Channel> = {
    read: async () => [...words],
    send: () =>
      new Promise(resolve => {
        take = () => {
          words[0] = 50
          resolve(true)
        }
      }),
  }
  const first = open(channel)
  await vi.waitFor(() => expect(first.state.shown('limit')).toBe(40))
  first.state.draft('limit', '50')
  first.save(limit)
  first.leave()

  const second = open(channel)
  await new Promise(resolve => setTimeout(resolve))
  take()
  await vi.waitFor(() => expect(second.state.shown('limit')).toBeDefined())
  expect(second.state.shown('limit')).toBe(50)
})
