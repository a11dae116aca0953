import { expect, test } from 'vitest'
import { type Protocol, textOf } from '../../kit/page'
import { PageState } from '../../kit/pageState'
import { pimbrelAdvanced } from './advanced'

/** The groups that come and go with the grid code. */
const australian = ['puFunction', 'DRMFunction', 'SetWgra', 'RegionSelect', 'MeterControl', 'GeneralControl']

test.each<[Protocol, number, string[]]>([
  ['register', 2, australian],
  ['register', 22, australian.slice(0, 3)],
  ['register', 45, australian],
  ['older', 2, australian.slice(0, 3)],
  ['older', 45, []],
])('in the %s protocol grid code %i has its own groups', (protocol, gridCode, expected) => {
  const page = pimbrelAdvanced(protocol)
  const state = new PageState(page, 'cloud')
  state.receive(Object.assign(Array(168).fill(0), { 4: gridCode, 135: 1 }))
  const shown = page.groups.filter(({ when }) => when?.(state) !== false).map(({ title }) => textOf(title))
  expect(shown.filter(title => australian.includes(title))).toEqual(expected)
})
