/*
 * Loads every settings page and holds its table against rules that all tables share, so a new page
 * is covered once it is listed in `settingsPages`. The tests fill a `PageState` with made-up
 * blocks of 400 words, enter values through `entries` and look at the writes that `save` gives
 * back. Nothing is sent to a device. The checks cover message keys, fields, shared registers,
 * words not read, bounds and the question before a factory reset.
 */
import { expect, test } from 'vitest'
import texts from '@/messages/pt_BR'
import { now, type SettingRow, type SettingsBlock, type Value } from './kit/page'
import { fieldsOf, PageState, type SavingRow } from './kit/pageState'
import { type Opened, type OpenedPage, settingsMenus, settingsPages } from './pages'

/**
 * Step 0 gives zeros, step 1 gives each word its own index, and 7919 scatters values over all 16
 * bits: word 9 holds 71271 % 65536 = 5735.
 */
const blocks = [0, 1, 7919].map(step => Array.from({ length: 400 }, (_, index) => (index * step) % 65536))
/**
 * What a table may give as a rule on the device's state instead of a fixed value; `now` works out
 * either.
 */
const live = ['when', 'visible', 'title', 'columns', 'min', 'max'] as const

/** Every text that a table asks the catalogue for, wherever it stands. */
function keysIn(part: unknown): string[] {
  // Functions end the search too, so only texts written out in the table are collected, not those
  // that a rule returns.
  if (typeof part !== 'object' || part === null) return []
  return Object.entries(part).flatMap(([name, value]) => {
    if (['title', 'text', 'reason', 'asks', 'key', 'enabled', 'days'].includes(name) && typeof value === 'string')
      return value
    return keysIn(value)
  })
}

test.each(Object.keys({ ...settingsMenus, ...settingsPages }))('every message key of %s has a text', async path => {
  const opened: Opened & Partial<OpenedPage> = await (settingsPages[path] ?? settingsMenus[path])!()
  expect(keysIn(opened.page).filter(key => !(key in texts))).toEqual([])
})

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
    // The result doesn't matter here; the save only has to get through each block without
    // throwing.
    for (const row of rows) if ('write' in row) state.save(row)
  }
})

test('no tap alone restores factory settings', async () => {
  const pages = await Promise.all(Object.values(settingsPages).map(open => open()))
  const rows = pages.flatMap(({ page }) => page.groups).flatMap(group => group.rows)
  const resets = rows.filter(row => row.widget === 'command' && /factory/i.test(String(row.title)))
  // Guards the next line, which would pass on an empty list if the pattern no longer matched any
  // title.
  expect(resets.length).toBeGreaterThan(10)
  expect(resets.filter(row => !('asks' in row && row.asks))).toEqual([])
})

/** What a user may enter into a row, the lowest and the highest value among it. */
function entries(row: SavingRow, state: PageState): Value[] {
  switch (row.widget) {
    case 'choice':
      return now(row.columns, state).map(({ code }) => code)
    case 'gridCode':
      return [1, 2]
    case 'entry':
      // A missing bound is left out, so the list may hold fewer than two values.
      return [now(row.min, state), now(row.max, state)].filter(bound => bound !== undefined)
    case 'time':
      return ['00:00', '23:45']
    default:
      return []
  }
}

/** What a save of this entry puts into each register. */
function written(state: PageState, row: SettingRow, entry: Value) {
  state.draft(row.field, entry)
  const save = state.save(row)
  // The draft is dropped whether or not the save gave a write, so that the next entry starts from
  // what the state holds.
  state.dropDraft(row.field)
  if (!('write' in save) || !('registers' in save.write)) return undefined
  // Cut to 16 bits so that values compare as a register holds them: -1 becomes 65535.
  return { save, registers: new Map(save.write.registers.map(({ reg, val }) => [reg, Number(val) & 0xffff])) }
}

test.each(Object.keys(settingsPages))('settings of %s that share a register don’t undo each other', async path => {
  const { page, road } = await settingsPages[path]!()
  const state = new PageState(page, road)
  const block = Array.from({ length: 400 }, () => 1)
  state.receive(block)
  const settings = page.groups
    .flatMap(({ rows }) => rows)
    .filter(row => 'write' in row && 'field' in row)
    .flatMap(row => {
      // Entries that give no register write drop out, so rows of the older protocol add nothing to
      // the list.
      const saves = entries(row, state).flatMap(entry => written(state, row, entry) ?? [])
      const registers = [...(saves[0]?.registers ?? [])]
      return registers.map(([reg, first]) => ({
        row,
        reg,
        /** The bits of the register that are this setting's own. */
        bits: saves.reduce((bits, { registers }) => bits | (registers.get(reg)! ^ first), 0),
      }))
    })

  for (const one of settings) {
    for (const other of settings) {
      // Only two settings with separate bits in the same register are compared. A setting paired
      // with itself overlaps and is skipped, as is one whose entries never change the register.
      if (one.reg !== other.reg || !one.bits || !other.bits || one.bits & other.bits) continue
      for (const entry of entries(one.row, state)) {
        // Starts afresh for each entry, because the confirmed save before it has changed the
        // state.
        state.receive(block)
        const first = written(state, one.row, entry)
        if (!first) continue
        state.confirm(first.save)
        // Every write of the other setting must carry the bits just confirmed. If the first has
        // put 2 into the high byte, a write that changes the low byte must still have 2 there. A
        // second setting that gives no write at all fails as well, since an empty set doesn't
        // equal the expected one.
        const second = entries(other.row, state).flatMap(entry => written(state, other.row, entry) ?? [])
        const kept = second.map(({ registers }) => registers.get(one.reg)! & one.bits)
        expect(new Set(kept), `${one.row.field}, then ${other.row.field}`).toEqual(
          new Set([first.registers.get(one.reg)! & one.bits]),
        )
      }
    }
  }
})

test.each(Object.keys(settingsPages))('no save of %s depends on a word that wasn’t read', async path => {
  const { page, road } = await settingsPages[path]!()
  const [whole, cut] = [new PageState(page, road), new PageState(page, road)]
  const touched = new Set<number>()
  const block: SettingsBlock = Array.from({ length: 400 }, () => 1)
  // Notes which words are looked up. Property keys arrive as text, and the pattern passes over
  // names such as `length` and `slice`.
  const watched = new Proxy(block, {
    get(words, key) {
      if (typeof key === 'string' && /^\d+$/.test(key)) touched.add(Number(key))
      return Reflect.get(words, key)
    },
  })
  whole.receive(watched)

  for (const row of page.groups.flatMap(({ rows }) => rows)) {
    if (!('write' in row)) continue
    touched.clear()
    // Reading the row's fields through the proxy marks the words that they are made of.
    for (const { read } of fieldsOf(row)) read?.(watched)
    const [field] = 'field' in row ? [row.field] : []
    // Undefined stands for a save with nothing entered.
    for (const entry of [undefined, ...entries(row, whole)]) {
      if (field && entry !== undefined) whole.draft(field, entry)
      const complete = whole.save(row)
      for (const word of [...touched]) {
        cut.refresh()
        // `with` returns a copy, so just this one word is unread and `block` stays whole for the
        // next round.
        cut.receive(block.with(word, undefined))
        if (field && entry !== undefined) cut.draft(field, entry)
        // To refuse the save is right when a word is missing. If a write comes out all the same,
        // whatever it contains must agree with the write made from the complete block.
        const save = cut.save(row)
        // A form of the older protocol leaves out what it doesn't know.
        if ('write' in save)
          expect('write' in complete && complete.write, `${field} without word ${word}`).toMatchObject(save.write)
      }
      if (field) whole.dropDraft(field)
    }
  }
})

// Both bounds belong to the range: the lowest and the highest value must pass without a problem.
test.each(Object.keys(settingsPages))('%s takes the bounds that it names', async path => {
  const { page, road, device } = await settingsPages[path]!()
  // Chargers and Thermlets have numbers without a bound of their own.
  if (device) return
  const state = new PageState(page, road)
  state.receive(Array.from({ length: 400 }, () => 1))
  for (const row of page.groups.flatMap(({ rows }) => rows)) {
    // Those in steps may begin and end between two of them.
    if (row.widget !== 'entry' || row.keyboard === 'digits') continue
    // As text, the way a user's entry arrives. With one bound missing `most` is undefined, and the
    // row is passed over.
    const [least, most] = entries(row, state).map(String)
    // Some bounds are settings themselves, and cross each other in this block.
    if (least === undefined || most === undefined || Number(least) > Number(most)) continue
    expect([row.problem(least, state), row.problem(most, state)], row.field).toEqual([undefined, undefined])
  }
})
