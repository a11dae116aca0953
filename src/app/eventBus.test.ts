import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { eventBus } from './eventBus'

test('an announcement reaches the screens that still stand', () => {
  const heard: string[] = []
  const [closed, open] = ['closed', 'open'].map(name => {
    const screen = effectScope()
    screen.run(() => eventBus.subscribe('setInv', value => heard.push(`${name} ${value}`)))
    return screen
  })
  eventBus.publish('setInv', 1)
  closed!.stop()
  eventBus.publish('setInv', 'faild')
  open!.stop()
  expect(heard).toEqual(['closed 1', 'open 1', 'open faild'])
})
