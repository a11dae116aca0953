/*
 * Lets two effect scopes stand in for screens and stops one between two publications, so that its
 * handler falls silent while the other's goes on hearing.
 */
import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { eventBus } from './eventBus'

test('an announcement reaches the screens that still stand', () => {
  const heard: string[] = []
  const [closed, open] = ['closed', 'open'].map(name => {
    const screen = effectScope()
    screen.run(() => eventBus.subscribe('realDatas', words => heard.push(`${name} ${words}`)))
    return screen
  })
  eventBus.publish('realDatas', [1])
  closed!.stop()
  eventBus.publish('realDatas', [2])
  open!.stop()
  expect(heard).toEqual(['closed 1', 'open 1', 'open 2'])
})
