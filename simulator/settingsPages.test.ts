import { expect, test, vi } from 'vitest'
import { fieldsOf, PageState } from '@/settings/kit/pageState'
import { settingsPages } from '@/settings/pages'
import { settingsBlock } from './devices/device.ts'
import { settingsArray } from './devices/namedFields.ts'
import { carryOut } from './orders.ts'
import { createWorld } from './world.ts'

vi.useFakeTimers()

/** By dongle the tables are the same. */
const pages = Object.entries(settingsPages).filter(([path]) => !path.startsWith('/bd'))

test.each(pages)('devices stay as they are when every setting of %s is saved as it is shown', async (_, load) => {
  const { page, road, families } = await load()
  const inRegisters = page.protocol !== 'older'
  for (const family of families) {
    const world = createWorld()
    const device = world.devices.find(
      ({ family: name, registerProtocol }) => name.toLowerCase() === family && registerProtocol === inRegisters,
    )!
    const before = settingsBlock(device)
    const state = new PageState(page, road, { inverterType: device.inverterType })
    state.receive(inRegisters ? before : settingsArray(device, before))

    for (const { when: hasGroup, rows } of page.groups) {
      for (const row of rows) {
        if (!('write' in row) || !fieldsOf(row).some(({ read }) => read)) continue
        const [{ field } = { field: '' }] = fieldsOf(row)
        // A page that families share has rows for some of them.
        if (families.length > 1 && ![hasGroup, row.when].every(rule => rule?.(state) !== false)) continue
        const save = state.save(row)
        if (!('write' in save)) throw new Error(`${field}: ${JSON.stringify(save)}`)
        const { write } = save
        const taken =
          'registers' in write
            ? carryOut(world, 'cloud', device, { optType: 'setReg', registers: write.registers })
            : 'item' in write
              ? carryOut(world, 'cloud', device, { optType: write.item, fields: texts(write.fields) })
              : true
        expect(taken, field).toBe(true)
        expect(settingsBlock(device), field).toEqual(before)
      }
    }
  }
})

const texts = (fields: object) => Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, `${value}`]))
