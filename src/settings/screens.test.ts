/*
 * Mounts screens that the chosen inverter or the unlocked level doesn't allow, and checks that
 * they stay empty and redirect.
 */
import { expect, test, vi } from 'vitest'
import { createApp } from 'vue'
import { router } from '@/navigation/router'
import { chooseInverter } from '@/services/presentDevice'
import { unlock } from './access'
import { settingsScreen } from './screens'

// On a busy machine it takes longer than a test may.
await settingsScreen('/fennicsuper')()

test.each([
  ['a page that is still locked', '/fennicsuper', '/fennicset'],
  ['a page of another family', '/gossamadvanced', '/fennicset'],
])('%s shows nothing, and leads to where the settings begin', async (_, path, start) => {
  // Records the redirect without navigating. `lastCall` is read because the spy may already hold
  // the call of an earlier case.
  const replace = vi.spyOn(router, 'replace').mockResolvedValue(undefined)
  chooseInverter({ sn: 'F1', wifiSN: 'W1', inverterType: 15, transportType: 1 })
  unlock(2)
  const place = document.createElement('div')
  createApp(await settingsScreen(path)()).mount(place)
  expect([place.textContent, replace.mock.lastCall]).toEqual(['', [start]])
})
