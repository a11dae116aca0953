import { expect, test } from 'vitest'
import { localSession } from '@/services/localSession'
import { persistent } from '@/services/stored'
import { meetDevice } from './localInverter'

test('a device that answers late leaves the one alone that was chosen in the cloud meanwhile', () => {
  persistent.set('sn', 'H005')
  meetDevice({ SN: 'H007' })
  expect([localSession.device?.sn, persistent.get('sn')]).toEqual(['H007', 'H005'])
})
