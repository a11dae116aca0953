import { expect, test } from 'vitest'
import { now } from './kit/page'
import { fieldsOf, PageState } from './kit/pageState'
import { settingsPages } from './pages'

const blocks = [0, 1, 7919].map(step => Array.from({ length: 400 }, (_, index) => (index * step) % 65536))
const live = ['when', 'visible', 'title', 'columns', 'min', 'max'] as const

test.each(Object.keys(settingsPages))('the table of %s agrees with itself', async path => {
  const { page, road } = await settingsPages[path]!()
  const rows = page.groups.flatMap(group => group.rows)
  const fields = rows.flatMap(fieldsOf)
  const state = new PageState(page, road)

  for (const words of blocks) {
    state.receive(words)
    // Of the rows that share a field only one is asked what the device holds.
    for (const { field, read } of fields) expect(read?.(words), field).toEqual(state.value(field))
    // Whatever names a field that isn't on the page throws.
    const parts: readonly Partial<Record<(typeof live)[number], unknown>>[] = [...page.groups, ...rows, ...fields]
    for (const part of parts) for (const key of live) now(part[key], state)
    for (const row of rows) if ('write' in row) state.save(row)
  }
})
