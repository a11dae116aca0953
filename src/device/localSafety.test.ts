import { expect, test } from 'vitest'
import { localSafety } from './localSafety'

test('offers codes, not positions, and keeps the Italian one apart', () => {
  const list = localSafety.getSafety('9')
  expect(list?.ExceptItaly.slice(8, 10)).toEqual([
    { text: 'CEB', code: 8 },
    { text: 'NRS097_2_1', code: 10 },
  ])
  expect(list?.OnlyItaly).toEqual([{ text: 'CEI021', code: 9 }])
})

test('a caller may change its list without harm to the next', () => {
  localSafety.getSafety(3)?.ExceptItaly.splice(0)
  expect(localSafety.getSafety(3)?.ExceptItaly).toHaveLength(32)
})

test('has no list for types without one', () => {
  for (const type of [13, 23, 24, 102, null]) expect(localSafety.getSafety(type)).toBeUndefined()
})
