/*
 * Checks two writes of the Thermlet that send many registers at once, the sixteen step rates and
 * the block of periods.
 */
import { expect, test } from 'vitest'
import { PageState } from '../../kit/pageState'
import { periodRegisters, periodsOf } from '../../periods/periods'
import { thermletSchedule } from './schedule'
import { rates, thermletSteps } from './steps'

// Word n holds n, so step 0 reads 20 and goes to register 21. Untouched rates are sent as read,
// the drafted one as the typed '50'. Before the words arrive, the save is refused.
test('the rates of all steps go out together, and none while one of them is out of range', () => {
  const state = new PageState(thermletSteps, 'cloud')
  expect(state.save(rates)).toHaveProperty('problem')
  state.receive(Array.from({ length: 36 }, (_, word) => word))
  state.draft('rate3', '150')
  expect(state.save(rates)).toEqual({ field: 'rate3', problem: 'Range: 0 ~ 100' })
  state.draft('rate3', '50')
  const registers = Array.from({ length: 16 }, (_, step) => ({ reg: 21 + step, val: step === 3 ? '50' : 20 + step }))
  expect(state.save(rates)).toMatchObject({ write: { registers } })
})

// Slots start at word 37 and take five words each, so 42 zeros leave the first slot empty and put
// the period into the second. Packed again it starts at register 38, and 25 zeros clear the five
// slots after it.
test('a period keeps its months and moves up into an empty slot', () => {
  const state = new PageState(thermletSchedule, 'cloud')
  const slot = [1, 2049, 31, 7 * 256 + 30, 22 * 256]
  state.receive([...Array(42).fill(0), ...slot, ...Array(20).fill(0)])
  const periods = periodsOf(state, thermletSchedule.periods)!
  expect(periods).toEqual([{ enabled: 1, months: 2049, days: 31, start: '07:30', end: '22:00' }])
  const registers = [...slot, ...Array(25).fill(0)].map((val, index) => ({ reg: 38 + index, val }))
  expect(periodRegisters(periods, thermletSchedule.periods)).toEqual({ registers })
})
