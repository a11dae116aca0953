import { expect, test } from 'vitest'
import { testPage } from '../../kit/testPage'
import { lunnetAdvanced } from './advanced'
import { lunnetBasic } from './basic'

test('the inverter takes hours in the high byte and battery levels in percent', () => {
  const { save } = testPage(lunnetBasic)
  expect(save('ChargeStartTimeP1', '22:30')).toEqual([{ reg: 118, val: 22 * 256 + 30 }])
  expect(save('SelfUseStopDischargeSOCValue', '29')).toEqual([{ reg: 113, val: 29 }])
})

test('a reset sends the value that guards it', () => {
  const { state } = testPage(lunnetAdvanced)
  const resets = lunnetAdvanced.groups.flatMap(({ rows }) => rows).filter(row => row.widget === 'command')
  expect(resets.map(row => state.save(row))).toMatchObject([
    { write: { registers: [{ reg: 67, val: 170 }] } },
    { write: { registers: [{ reg: 68, val: 170 }] } },
  ])
})
