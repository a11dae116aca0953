/*
 * Saves the values of a settings block unchanged, to check that one table of rows reads and writes
 * correctly in either protocol. `savedAsShown` builds the rows with `rowsIn`, gives the words to a
 * `PageState` and collects what each save would send.
 */
import { expect, test } from 'vitest'
import { rowsIn } from './eitherProtocol'
import type { Protocol, SettingsPage } from './page'
import { PageState, type SavingRow } from './pageState'

function savedAsShown(protocol: Protocol, words: readonly number[]) {
  const { choice, hertz, plain, volts } = rowsIn(protocol)
  const rows: readonly SavingRow[] = [
    volts('VacMin', 'UVStage', '40.0', '300.0', { word: 0, reg: 5 }),
    hertz('UFPL_StartPoint', 'UFPL_StartPoint', '47.00', '49.90', { word: 1, reg: 148, generic: true }),
    plain('bQpower_set', 'bQpower_set', -10000, 10000, { word: 2, reg: 124, signed: true }),
    choice('H/LVRT', { word: 3, reg: 145, generic: true }),
  ]
  const page: SettingsPage = { title: 'AdvancedSetting', protocol, back: '/setting', groups: [{ title: 'Grid', rows }] }
  const state = new PageState(page, 'cloud')
  state.receive(words)
  return rows.map(row => {
    const save = state.save(row)
    // A save without a write is returned whole, so the comparison shows what came instead.
    return 'write' in save ? save.write : save
  })
}

test('one line writes a register, or the item of the older protocol', () => {
  // Signed words wrap at 65536: 65036 is read as -500 and written as -500.
  expect(savedAsShown('register', [1955, 4850, 65036, 1])).toEqual(
    [
      { reg: 5, val: 1955 },
      { reg: 148, val: 4850 },
      { reg: 124, val: -500 },
      { reg: 145, val: 1 },
    ].map(register => ({ registers: [register] })),
  )
  // This array holds values as shown, scaled only when written: 195.5 × 10 = 1955, 48.5 × 100 =
  // 4850.
  expect(savedAsShown('older', [195.5, 48.5, -500, 1])).toEqual([
    { item: 'VacMin', fields: { VacMinValue: 1955 } },
    { item: 'newParaSetting', fields: { subOption: 'UFPL_StartPoint', Value: 4850 } },
    { item: 'bQpower_set', fields: { bQpower_setValue: -500 } },
    { item: 'newParaSetting', fields: { subOption: 'H/LVRT', Value: 1 } },
  ])
})
