import { expect, test, vi } from 'vitest'
import { osVersion } from '@/bridge/device'
import { perLaunch } from '@/services/stored'
import { recordPlatform } from './platform'

vi.mock('@/bridge/device')

const iphone = 'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15'
const android = 'Mozilla/5.0 (Linux; Android 12; Pixel 5) AppleWebKit/537.36'

test.each([
  { agent: iphone, version: '18.5', isIos: 'true', androidVer: null },
  { agent: android, version: '12.1', isIos: null, androidVer: '12' },
  { agent: android, version: undefined, isIos: null, androidVer: '13' },
])('$agent with version $version', async ({ agent, version, isIos, androidVer }) => {
  perLaunch.clear()
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agent)
  vi.mocked(osVersion).mockResolvedValue(version)
  await recordPlatform()
  expect(perLaunch.get('isIos')).toBe(isIos)
  expect(perLaunch.get('androidVer')).toBe(androidVer)
})
