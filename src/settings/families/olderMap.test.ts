import { expect, test } from 'vitest'
import type { Protocol, SettingsPage } from '../kit/page'
import { PageState, type SavingRow } from '../kit/pageState'
import { chargePeriod } from './olderMap'

function periods(protocol: Protocol, bits?: number) {
  const rows = [...chargePeriod(protocol, 1), ...chargePeriod(protocol, 2)]
  const page: SettingsPage = {
    title: 'BasicSetting',
    protocol,
    back: '/setting',
    groups: [{ title: 'WorkMode', rows }],
  }
  const state = new PageState(page, 'cloud')
  if (bits !== undefined) state.receive(Array(62).fill(bits))
  const save = (field: string) => {
    const saved = state.save(rows.find(row => 'field' in row && row.field === field) as SavingRow)
    return 'write' in saved ? saved.write : saved
  }
  return { state, save }
}

test('either Save sends the grid charge of both periods', () => {
  const { state, save } = periods('register', 2)
  expect([state.shown('GridChargeContorl1'), state.shown('GridChargeContorl2')]).toEqual([0, 1])
  state.draft('GridChargeContorl1', 1)
  expect(save('GridChargeContorl2')).toEqual({ registers: [{ reg: 64, val: 3 }] })
})

test('grid charge that the device doesn’t tell is off, unless chosen', () => {
  const { state, save } = periods('older', 5)
  expect([state.shown('GridChargeContorl1'), state.shown('GridChargeContorl2')]).toEqual([undefined, undefined])
  expect(save('GridChargeContorl1')).toEqual({ item: 'GridChargeContorl', fields: { GridChargeContorlValue: 0 } })
  state.draft('GridChargeContorl2', 1)
  expect(save('GridChargeContorl1')).toEqual({ item: 'GridChargeContorl', fields: { GridChargeContorlValue: 2 } })
  expect(periods('register').save('GridChargeContorl1')).toEqual({ notice: 'InvNoResponse' })
})
