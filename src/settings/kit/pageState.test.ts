import { expect, test } from 'vitest'
import { type FormRow, is, literal, type SettingsPage, told, type Value } from './page'
import { PageState } from './pageState'
import { powerFactorForm } from './powerFactor'
import { choice, inForce, number, time, view } from './rows'
import { high, whole } from './words'

const start = time('start', { word: 0, reg: 1 })
const enabled = choice('enabled', { word: 1, reg: 2 })
const limit = number('limit', { word: 2, reg: 3, min: 0, max: inForce('most') })
const most = number('most', { word: 3, reg: 4, min: 0, max: 100 })
const page: SettingsPage = {
  title: 'Setting',
  back: '/setting',
  gridCode: whole(4),
  groups: [{ title: literal('All'), rows: [start, enabled, limit, most] }],
}

test('in force, shown and picked stay apart', () => {
  const state = new PageState(page, 'cloud', { gridCode: 9 })
  const isOn = is('enabled', 1)
  expect([state.gridCode, isOn(state), state.shown('limit')]).toEqual([9, false, undefined])

  state.receive([0, 0, 20, 50, 2])
  state.draft('enabled', 1)
  expect([state.gridCode, state.picked('enabled'), isOn(state)]).toEqual([2, 1, false])

  const save = state.save(enabled)
  if ('brings' in save) state.confirm(save)
  expect(isOn(state)).toBe(true)

  state.refresh()
  expect([state.shown('enabled'), state.picked('limit'), isOn(state), state.value('limit')]).toEqual([
    undefined,
    undefined,
    true,
    20,
  ])

  state.receive([0, 0, 20, 50, 2])
  expect(isOn(state)).toBe(false)
})

test('a bound follows the value in force of another row, and nothing is sent before a first read', () => {
  const state = new PageState(page, 'cloud')
  state.draft('limit', '60')
  state.draft('most', '60')
  expect(state.save(limit)).toEqual({ field: 'limit', problem: 'InvNoResponse' })
  expect(state.save(most)).toEqual({ notice: 'InvNoResponse' })
  state.receive([0, 0, 20, 50, 2])
  state.draft('limit', '60')
  expect(state.save(limit)).toEqual({ field: 'limit', problem: 'Range: 0 ~ 50' })
})

test('a wrong entry is told when its field is left, until it is right or taken back', () => {
  const state = new PageState(page, 'cloud')
  state.receive([0, 0, 20, 50, 2])
  const type = (text: string) => {
    state.draft('limit', text)
    return state.complaint(limit)
  }
  expect([type('60'), state.isChanged('limit')]).toEqual([undefined, true])
  state.check(limit)
  expect(state.complaint(limit)).toBe('Range: 0 ~ 50')
  expect(state.complaint({ ...limit, problem: () => 'Range: 0 ~ 40' })).toBe('Range: 0 ~ 40')
  expect([type('20'), state.isChanged('limit')]).toEqual([undefined, false])

  type('60')
  state.save(limit)
  state.draft('most', '70')
  const save = state.save(most)
  if ('brings' in save) state.confirm(save)
  expect(state.complaint(limit)).toBeUndefined()
})

test('what the user chose to see stays through a refresh', () => {
  const curve = view('curve', { columns: [], start: 1 })
  const state = new PageState({ ...page, groups: [{ title: 'Grid', rows: [curve] }] }, 'cloud')
  expect(state.shown('curve')).toBe(1)
  state.draft('curve', 2)
  state.refresh()
  state.receive([0])
  expect([state.value('curve'), state.picked('curve')]).toEqual([2, 2])
})

test('what the device tells besides its settings shows in its fields, and stays until it tells anew', () => {
  const server: FormRow = {
    widget: 'form',
    fields: [{ widget: 'entry', field: 'server', fact: 'server', keyboard: 'text', problem: () => undefined }],
    write: device => ({ order: 'server', data: device.picked('server') }),
  }
  const state = new PageState({ ...page, groups: [{ title: 'Grid', rows: [server] }] }, 'dongle')
  const isPlugged = told('connector', 1, 2)
  expect(isPlugged(state)).toBe(false)
  state.learn({ connector: 2, server: 'ws://a.example' })
  state.receive([0])
  state.learn({ connector: 1 })
  expect([isPlugged(state), state.shown('server')]).toEqual([true, 'ws://a.example'])
  state.refresh()
  state.learn({ server: 'ws://b.example' })
  expect(state.save(server)).toMatchObject({ write: { data: 'ws://b.example' } })
})

test('a byte can hold the grid code', () => {
  const state = new PageState({ ...page, gridCode: high(0) }, 'cloud')
  state.receive([3 * 256 + 1])
  expect(state.gridCode).toBe(3)
})

const form = powerFactorForm({
  protocol: 'register',
  excited: ['OverExcited', 'UnderExcited'],
  offered: [{ grid: [21], modes: [0, 1, 2] }],
  otherwise: [0, 1, 2, 3],
})
const factorPage: SettingsPage = {
  title: 'Setting',
  back: '/setting',
  gridCode: whole(4),
  groups: [{ title: 'PowerFactor', rows: [form] }],
}
const block = [0, 0, 0, 0, 2, 0, 0, 0, 0, 0, 0, 0, 0, 1, 95, 100, 95, 20, 50]

test.each<[string, Record<string, Value>, unknown]>([
  ['mode 1 with the curve as read', {}, [256 * 95 + 1, 256 * 95 + 100, 256 * 50 + 20]],
  ['a power point of 0.57, exactly', { factMode: 3, P5Value: '0.57' }, [256 * 95 + 3, 256 * 95 + 100, 256 * 50 + 57]],
  ['a cleared power point as 0', { factMode: 3, P5Value: '' }, [256 * 95 + 3, 256 * 95 + 100, 256 * 50]],
  ['not a cleared factor', { P2Value: '' }, 'Range: 0.80-1.00'],
  ['not three decimals', { factMode: 3, P3Value: '0.955' }, 'Range: 0.90-1.00'],
])('the power-factor form sends %s', (_, drafts, expected) => {
  const state = new PageState(factorPage, 'dongle')
  state.receive(block)
  for (const [field, value] of Object.entries(drafts)) state.draft(field, value)
  const result = state.save(form)
  const sent = 'write' in result && 'registers' in result.write && result.write.registers.map(({ val }) => val)
  expect('problem' in result ? result.problem : sent).toEqual(expected)
})

test('the power-factor form sends nothing before a first read', () => {
  const state = new PageState(factorPage, 'dongle')
  state.draft('factMode', 0)
  expect(state.save(form)).toEqual({ notice: 'InvNoResponse' })
})
