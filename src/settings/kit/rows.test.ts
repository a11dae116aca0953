import { expect, test } from 'vitest'
import { older } from './olderRows'
import { type EntryRow, literal, type Row, type SettingsPage, type Value } from './page'
import { PageState, type SavingRow } from './pageState'
import {
  choice,
  clock,
  clockInRegisters,
  command,
  doubleNumber,
  duration,
  gridCode,
  inForce,
  inSteps,
  networkAddress,
  number,
  password,
  switchWord,
  time,
  timeHourFirst,
  timeInSlot,
  wordHigh,
  wordLow,
} from './rows'
import { double, macAddress, packedClock } from './words'

const at = (place: number, word: number): number[] => {
  const words = Array<number>(place + 1).fill(0)
  words[place] = word
  return words
}

function pageWith(words: readonly number[] | undefined, ...rows: Row[]) {
  const page: SettingsPage = { title: 'Setting', back: '/setting', groups: [{ title: literal('Group'), rows }] }
  const state = new PageState(page, 'cloud')
  if (words) state.receive(words)
  return state
}

function save(row: SavingRow, entry?: Value, words: readonly number[] = [0], ...others: Row[]) {
  const state = pageWith(words, row, ...others)
  if (entry !== undefined && 'field' in row) state.draft(row.field, entry)
  const result = state.save(row)
  if (!('write' in result)) return 'field' in result ? result.problem : result.notice
  const { write } = result
  if ('registers' in write) return Object.fromEntries(write.registers.map(({ reg, val }) => [reg, val]))
  return write
}

const volts = number('v', { word: 0, reg: 5, fixed: 10, min: '0.0', max: '300.0' })
const hertz = number('f', { word: 0, reg: 5, fixed: 100, min: '0.00', max: '655.36' })
const seconds = number('s', { word: 0, reg: 5, fixed: 50, min: '0.16', max: '1000.00' })
const watts = number('w', { word: 0, reg: 48, fixed: 0.1, min: 0, max: 60000 })
const reactive = number('q', { word: 0, reg: 98, fixed: 10, signed: true, min: '-100.0', max: '100.0' })
const high = number('h', { word: 0, reg: 24, half: 'high', other: inForce('l'), min: 0, max: 300 })
const low = choice('l', { word: 1, reg: 24, half: 'low', other: inForce('h') })
const factor = number('factor', { word: 0, reg: 84, fixed: 100, min: '0.80', max: '1.00' })
const factorKind = choice('kind', { word: 1, reg: 84, half: 'low', other: inForce('factor', 100) })
const unseen = choice('u', { word: 1, reg: 40, half: 'high', other: wordLow(59) })
const ramp = doubleNumber('r', { read: double(0), regs: [141, 142], min: 0, max: 100000 })
const safety = gridCode({ word: 60, reg: 61, deviceType: 15 })
const commandHalf = command('Reset', { reg: 160, half: 'low', other: wordLow(0) })
const current = number('a', { word: 0, reg: 36, fixed: 100, decimals: 1, min: '0.0', max: '48.0' })
const threshold = number('w', { word: 0, reg: 13, signed: true, min: -999999, max: 999999 })
const quarter = time('t', { word: 0, reg: 27, minuteStep: 15 })
const reconnect = inSteps(50)('d', { word: 0, reg: 93, min: 0, max: 1000 })

test.each<[string, SavingRow, Value | undefined, number[], unknown]>([
  ['tenths, exactly', volts, '12.5', [0], { 5: 125 }],
  ['hundredths, exactly', hertz, '0.57', [0], { 5: 57 }],
  ['units of 0.02 cut to whole ones', seconds, '0.17', [0], { 5: 8 }],
  ['tens', watts, '125', [0], { 48: 12 }],
  ['a negative number with its sign', reactive, '-50.5', [0], { 98: -505 }],
  ['a negative number as it was read', reactive, undefined, [65536 - 505], { 98: -505 }],
  ['hundredths of which one decimal shows', current, undefined, [2050], { 36: 2050 }],
  ['more decimals than show', current, '20.55', [0], 'Range: 0.0 ~ 48.0'],
  ['too many decimals', volts, '12.55', [0], 'Range: 0.0 ~ 300.0'],
  ['nothing typed, nothing read', volts, undefined, [], 'Range: 0.0 ~ 300.0'],
  ['more than a register holds', hertz, '655.36', [0], 'Range: 0.00 ~ 655.35'],
  ['more than a register holds beside a sign', threshold, '32768', [0], 'Range: -32768 ~ 32767'],
  ['the high byte with its partner', high, '80', [0, 5], { 24: 80 * 256 + 5 }],
  ['the low byte with its partner', low, 1, [80, 0], { 24: 80 * 256 + 1 }],
  ['a byte beside the hundredths of its partner', factorKind, 1, [95, 0], { 84: 95 * 256 + 1 }],
  ['more than a byte holds', high, '256', [0, 5], 'Range: 0 ~ 255'],
  ['an unread partner', high, '80', [0], 'InvNoResponse'],
  ['a partner that the page never shows', unseen, 1, at(59, 7 * 256 + 3), { 40: 256 + 3 }],
  ['two registers, low bits first', ramp, '65537', [0, 0], { 141: 1, 142: 1 }],
  ['no choice picked', choice('c', { word: 9, reg: 47 }), undefined, [0], 'InvNoResponse'],
  ['a choice that the device never tells', older.choice('Reset', {}), undefined, [0], 'InvNoResponse'],
  ['a decimal code', choice('k', { word: 0, reg: 125, pre: 10 }), -0.1, [0], { 125: -1 }],
  ['a grid code', safety, 9, [0], { 61: 9 }],
  ['a command beside another byte', commandHalf, undefined, [2], { 160: 513 }],
  ['a step of fifty', reconnect, '120', [0], 'Range: 0-1000, Multiple50'],
  ['a password with its zeros', password({ reg: 80 }), '0123', [0], { 80: '0123' }],
  ['an untouched password', password({ reg: 80 }), undefined, [0], 'Range: 0000-9999'],
  ['hour in the low byte', time('t', { word: 0, reg: 37 }), '08:30', [0], { 37: 30 * 256 + 8 }],
  [
    'a time that is read from two words',
    time('t', { words: [0, 1], reg: 38 }),
    undefined,
    [7, 30],
    { 38: 30 * 256 + 7 },
  ],
  ['hour in the high byte', timeHourFirst('t', { word: 0, reg: 37 }), '08:30', [0], { 37: 8 * 256 + 30 }],
  ['a time with its slot', timeInSlot(4)('t', { word: 0, reg: 184 }), '09:30', [0], { 184: 30 * 256 + 9 * 8 + 4 }],
  ['an hour with no room for its slot', timeInSlot(4)('t', { word: 0, reg: 184 }), undefined, [65535], 'InvNoResponse'],
  ['the quarter in which a time lies', quarter, undefined, [20 * 256 + 7], { 27: 15 * 256 + 7 }],
  ['a time of which no quarter is known', quarter, undefined, [75 * 256 + 7], { 27: 75 * 256 + 7 }],
  ['a duration in minutes', duration('t', { word: 0, reg: 158 }), '05:30', [0], { 158: 330 }],
  ['no time read or picked', time('t', { word: 0, reg: 37 }), undefined, [], 'InvNoResponse'],
  ['the clock', clock(packedClock(24)), '2024-03-07 14:05', [0], { clock: [2024, 3, 7, 14, 5] }],
  [
    'the packed clock',
    clockInRegisters({ words: [0, 1, 2], regs: [3, 2, 1] }),
    '2024-03-07 14:05',
    [0],
    { 3: 24 * 256 + 3, 2: 7 * 256 + 14, 1: 5 * 256 },
  ],
])('writes %s', (_, row, entry, words, expected) => {
  expect(save(row, entry, words, high, low, factor)).toEqual(expected)
})

test.each<[string, SavingRow, Value | undefined, [item: string, fields: object]]>([
  [
    'a named item',
    older.number('FacMin', { word: 2, fixed: 100, min: '40.00', max: '65.00' }),
    '49.99',
    ['FacMin', { FacMinValue: 4999 }],
  ],
  [
    'a generic item',
    older.number('T_Start', { word: 0, generic: true, min: 15, max: 1000 }),
    '60',
    ['newParaSetting', { subOption: 'T_Start', Value: '60' }],
  ],
  [
    'a command',
    older.command('Reset', 'ResetErrorLog', { generic: true }),
    undefined,
    ['newParaSetting', { subOption: 'ResetErrorLog', Value: 1 }],
  ],
  [
    'a time',
    older.time('ChargeEndTime2', { word: 47 }),
    '07:30',
    ['ChargeEndTime2HourMinute', { ChargeEndTime2HourValue: '07', ChargeEndTime2MinuteValue: '30' }],
  ],
  [
    'the clock',
    older.clock(25),
    '2024-03-05 09:07',
    ['RTC', { year: '2024', month: '03', day: '05', hour: '09', minute: '07' }],
  ],
])('names %s in the older protocol', (_, row, entry, [item, fields]) => {
  expect(save(row, entry)).toEqual({ item, fields })
})

test('where an older device wants a whole number it gets one', () => {
  const row = older.number('bQpower_set', { word: 0, signed: true, min: -25000, max: 25000 })
  expect(save(row, '-300')).toMatchObject({ fields: { bQpower_setValue: '-300' } })
  for (const text of ['1e2', '0x10', '', '-', '1.5']) expect(save(row, text)).toBe('Range: -25000-25000')
})

test('every byte of a MAC address has two digits', () => {
  expect(macAddress(0)([0x1c84, 0x005f, 0x07d1])).toBe('84-1c-5f-00-d1-07')
})

test('no part of a gateway exceeds a byte', () => {
  const { fields } = networkAddress({ words: { address: 53, mask: 153, gateway: 57 }, isStatic: () => true })
  const gateway = fields.find(({ field }) => field === 'defaultGatewayValue') as EntryRow
  const state = pageWith(undefined)
  expect(['192.168.0.1', '192.168.0.256', '192.168.0'].map(text => gateway.problem(text, state) === undefined)).toEqual(
    [true, false, false],
  )
})

test('switches in one word go out together, picked or as the device has them', () => {
  const support = switchWord({ word: 1, reg: 153, bits: { lowVoltage: 1, highVoltage: 2 }, keeps: 0b1001 })
  const [first, second] = [support('lowVoltage'), support('highVoltage')]
  const state = pageWith([0, 0b1101], first, second)
  state.draft('lowVoltage', 1)
  expect(state.save(second)).toEqual({
    write: { registers: [{ reg: 153, val: 0b1111 }] },
    brings: { lowVoltage: 1, highVoltage: 1 },
    registers: [{ reg: 153, val: 0b1111 }],
  })
  expect(pageWith(undefined, first, second).save(second)).toEqual({ notice: 'InvNoResponse' })
})

test('a choice among several has a bit for each', () => {
  const support = switchWord({ word: 0, reg: 153, bits: { ramps: 5, factor: [7, 6] } })
  const [ramps, factor] = [support('ramps'), support('factor')]
  const read = [0, 0b0100_0000, 0b1100_0000].map(word => pageWith([word], ramps, factor).value('factor'))
  expect(read).toEqual([0, 2, 1])
  expect(save(factor, 2, [0b1010_0000], ramps)).toEqual({ 153: 0b0110_0000 })
  expect(save(factor, 0, [0b1010_0000], ramps)).toEqual({ 153: 0b0010_0000 })
})

test('two settings that share a register keep what was saved last of each other', () => {
  const periods = switchWord({ word: 0, reg: 16, bits: { first: 0, second: 1 }, half: 'low', other: wordHigh(0) })
  const on = choice('on', { word: 1, reg: 16, half: 'high', other: wordLow(0) })
  const state = pageWith([2, 0], periods('first'), periods('second'), on)
  const saved = (row: SavingRow, field: string, value: Value) => {
    state.draft(field, value)
    const save = state.save(row)
    if ('write' in save) state.confirm(save)
    return save
  }
  expect(saved(periods('first'), 'first', 1)).toMatchObject({ write: { registers: [{ reg: 16, val: 3 }] } })
  expect(saved(on, 'on', 1)).toMatchObject({ write: { registers: [{ reg: 16, val: 256 + 3 }] } })
  expect(saved(periods('second'), 'second', 0)).toMatchObject({ write: { registers: [{ reg: 16, val: 256 + 1 }] } })
})
