import type { SettingsPage, Value } from './page'
import { type Known, PageState, type SavingRow } from './pageState'

/** For tests: a page that has read a device whose other words are 0, and what saving one of its settings comes to. */
export function testPage(page: SettingsPage, words: Readonly<Record<number, number>> = {}, known?: Known) {
  const state = new PageState(page, 'cloud', known)
  state.receive(Object.assign(Array(400).fill(0), words))
  return {
    state,
    save(field: string, value?: Value) {
      if (value !== undefined) state.draft(field, value)
      const row = page.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)
      const save = state.save(row as SavingRow)
      if (!('write' in save)) return save
      state.confirm(save)
      return 'registers' in save.write ? save.write.registers : save.write
    },
  }
}
