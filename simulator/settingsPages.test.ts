import { expect, test, vi } from 'vitest'
import { PageState } from '@/settings/kit/pageState'
import { settingsPages } from '@/settings/pages'
import { settingsBlock, writeRegisters } from './devices/device.ts'
import { createWorld } from './world.ts'

vi.useFakeTimers()

test.each([
  ['Fennic', '/fennicbasic'],
  ['Fennic', '/fennicadvanced'],
  ['Fennic', '/fennicsuper'],
  ['Gossam', '/gossambasic'],
  ['Gossam', '/gossamadvanced'],
  ['Gossam', '/gossamsuper'],
])('a %s stays as it is when every setting of %s is saved as it is shown', async (family, path) => {
  const device = createWorld().devices.find(device => device.family === family)!
  const before = settingsBlock(device)
  const { page, road } = await settingsPages[path]!()
  const state = new PageState(page, road)
  state.receive(before)

  for (const row of page.groups.flatMap(({ rows }) => rows)) {
    if (!('field' in row && 'write' in row) || !row.read) continue
    const save = state.save(row)
    if (!('write' in save)) throw new Error(`${row.field}: ${JSON.stringify(save)}`)
    if ('registers' in save.write) expect(writeRegisters(device, save.write.registers), row.field).toBe(true)
    expect(settingsBlock(device), row.field).toEqual(before)
  }
})
