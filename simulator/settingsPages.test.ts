import { expect, test, vi } from 'vitest'
import { fieldsOf, PageState } from '@/settings/kit/pageState'
import { settingsPages } from '@/settings/pages'
import { settingsBlock } from './devices/device.ts'
import { settingsArray } from './devices/namedFields.ts'
import { carryOut } from './orders.ts'
import { settingsByRadio } from './radio.ts'
import { createWorld } from './world.ts'

vi.useFakeTimers()

const pages = await Promise.all(
  Object.entries(settingsPages).map(async ([path, load]) => ({ path, ...(await load()) })),
)
/** By dongle the tables are the same. */
const tables = pages.filter(({ road }) => road !== 'dongle')

test.each(tables)('devices stay as they are when every setting of $path is saved as it is shown', async opened => {
  const { path, page, road, device: kind, families } = opened
  const inRegisters = page.protocol !== 'older'
  for (const family of kind ? [kind] : families) {
    const world = createWorld()
    const model = road === 'bluetooth' && family === 'quendle' ? 'earlierQuendle' : family
    const device = world.devices.find(
      ({ family: name, registerProtocol }) => name === model && registerProtocol === inRegisters,
    )!
    const read = path === '/bthquendlebasic' ? settingsByRadio : settingsBlock
    const before = read(device)
    const state = new PageState(page, road, { inverterType: device.inverterType })
    state.receive(inRegisters ? before : settingsArray(device, before))
    // Chargers with three phases have the most settings.
    state.learn({ phases: 0 })

    for (const { when: hasGroup, rows } of page.groups) {
      for (const row of rows) {
        if (!('write' in row) || !fieldsOf(row).some(({ read }) => read)) continue
        const [{ field } = { field: '' }] = fieldsOf(row)
        // A page that families share has rows for some of them, and one of a charger for one of its roads.
        if (families.length !== 1 && ![hasGroup, row.when].every(rule => rule?.(state) !== false)) continue
        const save = state.save(row)
        if (!('write' in save)) throw new Error(`${field}: ${JSON.stringify(save)}`)
        const { write } = save
        const taken =
          'registers' in write
            ? carryOut(world, 'cloud', device, { optType: 'setReg', registers: write.registers })
            : 'item' in write
              ? carryOut(world, 'cloud', device, { optType: write.item, fields: texts(write.fields) })
              : true
        const place = `${field}, whose place tells simulator/devices/${'item' in write ? 'namedFields' : 'families'}.ts`
        expect(taken, place).toBe(true)
        // To set a boost is to switch it on.
        if (kind === 'charger') device.words[11] = before[11]!
        expect(read(device), place).toEqual(before)
      }
    }
  }
})

const texts = (fields: object) => Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, `${value}`]))
