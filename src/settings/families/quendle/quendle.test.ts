import { expect, test } from 'vitest'
import type { SettingsPage, Value } from '../../kit/page'
import { PageState, type SavingRow } from '../../kit/pageState'
import { quendleAdvanced } from './advanced'
import { quendleBasic } from './basic'
import { quendleConnectedAdvanced } from './connectedAdvanced'

const pair = (low: number, high: number) => high * 256 + low
type Words = Readonly<Record<number, number>>

function reading(page: SettingsPage, words: Words) {
  const state = new PageState(page, 'cloud')
  state.receive(Object.assign(Array(336).fill(0), words))
  return state
}
const rowOf = (page: SettingsPage, field: string) =>
  page.groups.flatMap(({ rows }) => rows).find(row => 'field' in row && row.field === field)!

function save(state: PageState, field: string, value: Value) {
  state.draft(field, value)
  const save = state.save(rowOf(state.page, field) as SavingRow)
  if ('write' in save) state.confirm(save)
  return 'write' in save && 'registers' in save.write ? save.write.registers : save
}

// Reading and writing would still agree with each other if both had the wrong byte, scale or number.
test.each<[string, SettingsPage, Words, field: string, Value, reg: number, val: number]>([
  ['the language beside the grid code', quendleBasic, { 4: pair(0, 12) }, 'lang', 0, 5, 12 * 256],
  ['a priority beside the hand switch', quendleBasic, { 206: 161 }, 'PriorityDO1Value', 162, 215, pair(161, 162)],
  ['a circuit by its number', quendleBasic, {}, 'SmartCircuitCH3Value', 161, 241, pair(161, 3)],
  ['a load by its number', quendleBasic, {}, 'PriorityLoad2CH2Value', 161, 244, pair(161, 4)],
  ['a load’s hours by its number', quendleBasic, {}, 'StartTimeLoad2CH3Value', '07:30', 246, pair(7 * 8 + 6, 30)],
  ['a transformer by its number', quendleAdvanced, {}, 'CT2Value', 160, 200, pair(2, 160)],
  ['the factor beside its kind', quendleAdvanced, { 93: 1, 94: 80 }, 'P2Value', '0.95', 84, pair(1, 95)],
  ['a trip time in steps of 0.02 s', quendleAdvanced, {}, 'TimeFacMin_FastAdjValue', '1.01', 73, 50],
  [
    'a generator’s hours by their slot',
    quendleAdvanced,
    {},
    'AllowedDischargeEndTime2DryContactValue',
    '07:05',
    193,
    1343,
  ],
  ['a grid of 60 Hz where none is named', quendleAdvanced, {}, 'PresencseOfGridMeterValue', 160, 52, pair(160, 161)],
  ['hidden support as it was', quendleConnectedAdvanced, { 164: 0b11101 }, 'FuncPF', 2, 153, 0b1011100],
])('the inverter takes %s', (_, page, words, field, value, reg, val) => {
  expect(save(reading(page, words), field, value)).toEqual([{ reg, val }])
})

test('nothing is sent beside a value that is no byte', () => {
  const state = reading(quendleAdvanced, { 69: 0xffff })
  expect(save(state, 'FreqReverBatCapValue', 50)).toEqual({ notice: 'InvNoResponse' })
})

test('frequencies keep to the bounds of their grid', () => {
  const problems = [160, 161].map(nominal => {
    const state = reading(quendleAdvanced, { 200: pair(0, nominal) })
    return save(state, 'FacMaxProtectValue', '70')
  })
  expect(problems).toMatchObject([{ problem: 'Range: 50.10 ~ 60.00' }, { problem: 'Range: 60.10 ~ 66.00' }])
})

test('charging from the grid is unknown where its byte says more than the two periods', () => {
  const periods = ['GridChargeContorlValue1Code', 'GridChargeContorlValue2Code']
  expect([2, 5].map(mask => periods.map(field => reading(quendleBasic, { 35: mask }).value(field)))).toEqual([
    [0, 1],
    [undefined, undefined],
  ])
})

test('the grid exchange mode comes with the next reading, not with the connection point', () => {
  const state = reading(quendleBasic, { 330: 160 })
  save(state, 'GridConnectionLoCode', 161)
  const { when } = rowOf(quendleBasic, 'gridModeArrCode')
  expect([when!(state), when!(reading(quendleBasic, { 330: 161 }))]).toEqual([false, true])
})
