import { expect, test } from 'vitest'
import { errorMsg } from './errorMsg'
import { workMode } from './workMode'

test.each([
  { type: 3, fault: 22, name: undefined },
  { type: '5', fault: '22', name: 'PLL_OverTime' },
  { type: 5, fault: 152, name: 'BMS_OverVoltage,' },
  { type: 19, fault: 170, name: 'BMS_M&S_Unmatch' },
  { type: 3, fault: '', name: undefined },
  { type: 3, fault: '03', name: undefined },
  { type: 3, fault: 'constructor', name: undefined },
])('type $type names fault "$fault" $name', ({ type, fault, name }) => {
  expect(errorMsg.getErrorMsg(type)?.[fault]).toBe(name)
})

test('types without tables have no names', () => {
  for (const type of [23, 24, 102, null]) {
    expect(errorMsg.getErrorMsg(type)).toBeUndefined()
    expect(workMode.getWorkMode(type)).toBeUndefined()
  }
})
