import { expect, test, vi } from 'vitest'
import { router } from '@/navigation/router'
import type { ChargerRow } from '@/services/api'
import { selectedCharger } from '@/services/presentDevice'
import { perLaunch, persistent } from '@/services/stored'
import { openChargerPage, openChargerSettings, selectCharger } from './chargerSelection'

const charger = { id: 1, pileSn: 'SC07J2', wifiSn: 'SWEV5H', pileType: 7, typePower: 1, typePhase: 0 } as ChargerRow

test.each([
  [{}, 'private', undefined, '/chargersetting'],
  [{ typeCharger: '0', ocppOfflineMode: 1 }, 'private', undefined, '/chargersetting'],
  [{ typeCharger: 1 }, 'ocpp', undefined, '/chargerSettingsOperate'],
  [{ typeCharger: '1', ocppOfflineMode: '0' }, 'ocpp', undefined, '/chargerSettingsOperate'],
  [{ typeCharger: '1', ocppOfflineMode: 1 }, undefined, '/chargerSettingsOperate', '/chargerSettingsOperate'],
  [{ typeCharger: '2' }, undefined, undefined, undefined],
])('of a charger with %o the icon shows the popup %s or opens %s', (fields, popup, opened, page) => {
  const push = vi.spyOn(router, 'push').mockResolvedValue(undefined)
  perLaunch.remove('setFrom')
  selectCharger({ ...charger, ...fields })

  expect(openChargerSettings('/chargerlist')).toBe(popup)
  expect(push.mock.lastCall?.[0]).toBe(opened)
  expect(perLaunch.get('setFrom')).toBe(opened ? '/chargerlist' : null)

  push.mockClear()
  openChargerPage('/chargerlist')
  expect(push.mock.lastCall?.[0]).toBe(page)
  push.mockRestore()
})

test('a charger is asked for with its own site, whichever is in view', () => {
  persistent.set('siteId', 301)
  selectCharger({ ...charger, siteIds: 302 })
  expect(selectedCharger()).toMatchObject({ pileSn: 'SC07J2', siteId: '302' })
  expect(persistent.get('siteId')).toBe('301')
})
