/*
 * Checks that only a string counts, and only with a capital Y.
 */
import { expect, test } from 'vitest'
import { accepted } from './setapi'

test('the dongle accepts with a text that begins with Y', () => {
  const replies = ['Y', 'YES', 'N', 'y', '', null, { Y: 1 }, ['Y']]
  expect(replies.filter(accepted)).toEqual(['Y', 'YES'])
})
