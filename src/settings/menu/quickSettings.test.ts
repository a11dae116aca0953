/*
 * Checks which level a password opens, given the password words that a device holds.
 */
import { expect, test } from 'vitest'
import { PageState } from '../kit/pageState'
import { levelOf } from './levelOf'
import { quickSettings } from './quickSettings'

const { fennic, lunnet } = quickSettings

// Held numbers are compared as four-digit text, so 7 matches '0007' but not '7'. Rows without
// `user` leave the device unread.
test.each([
  { password: '0007', user: 7, installer: 2222, level: 1 },
  { password: '7', user: 7, installer: 2222, level: undefined },
  { password: '2222', user: 7, installer: 2222, level: 2 },
  { password: '3333', user: 3333, installer: 3333, level: 1 },
  { password: '3333', level: 3 },
  { password: '0000', level: undefined },
])(
  '$password opens level $level when the device holds $user and $installer',
  ({ password, user, installer, level }) => {
    const state = new PageState(fennic, 'dongle')
    if (user) state.receive(Object.assign(Array<number>(160).fill(0), { 78: user, 79: installer }))
    expect(levelOf(password, fennic.passwords, state)).toBe(level)
  },
)

test('a family without an installer password has no such level', () => {
  const state = new PageState(lunnet, 'dongle')
  // The other words are 0, so '0000' would match if the missing installer word were looked up as
  // word 0.
  state.receive([0, 0, 0, 1111])
  expect(levelOf('0000', lunnet.passwords, state)).toBeUndefined()
})
