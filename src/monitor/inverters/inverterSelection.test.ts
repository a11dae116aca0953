import { expect, test, vi } from 'vitest'
import { router } from '@/navigation/router'
import { perLaunch, persistent } from '@/services/stored'
import { openInverterSettings } from './inverterSelection'

test.each([
  [14, '/gossamset'],
  ['15', '/fennicset'],
  [23, '/hollinset'],
  [24, '/jessopset'],
  [102, '/lunnetset'],
  [3, '/setting'],
  [100, '/setting'],
])('opens the settings of an inverter of type %s at %s', (inverterType, path) => {
  const push = vi.spyOn(router, 'push').mockResolvedValue(undefined)
  openInverterSettings({ sn: 'H015J2', wifiSN: 'SWKR7M', inverterType, transportType: 1 }, '/siteinvlist')
  expect(push).toHaveBeenCalledExactlyOnceWith(path)
  const stored = (['sn', 'wifiSN', 'inverterType', 'transportType'] as const).map(key => persistent.get(key))
  expect([...stored, perLaunch.get('setFrom')]).toEqual(['H015J2', 'SWKR7M', String(inverterType), '1', '/siteinvlist'])
  push.mockRestore()
})
