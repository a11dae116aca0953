/*
 * Checks that the installer's id 7002 outlasts two customer choices, the second of which must not
 * store 7001 as the installer.
 */
import { expect, test } from 'vitest'
import { chooseCustomer, signedInUser } from './presentSite'
import { persistent } from './stored'

test('whichever customers an installer looks at, what is asked in the own name stays so', () => {
  persistent.set('userId', 7002)
  for (const customer of [7001, 7007]) chooseCustomer(customer)
  expect([persistent.get('userId'), signedInUser()]).toEqual(['7007', '7002'])
})
