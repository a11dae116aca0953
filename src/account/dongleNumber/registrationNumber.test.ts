import { beforeEach, expect, test, vi } from 'vitest'
import { API } from '@/services/api'
import { localSession } from '@/services/localSession'
import { perLaunch, persistent } from '@/services/stored'
import { bindToSite, takeNumber } from './registrationNumber'
import { handOver, takeScanned } from './scanCallers'

vi.mock('@/services/feedback')

const beforeSignIn = vi.spyOn(API, 'vididateWifiSn')
const forSite = vi.spyOn(API, 'vididateWifiSnAdd')
const bind = vi.spyOn(API, 'BindSn')

beforeEach(() => {
  vi.clearAllMocks()
  persistent.clear()
  perLaunch.clear()
  persistent.set('domain', 0)
  persistent.set('userId', 7)
})

test('a number that is accepted leads to a new account, or waits for its new site', async () => {
  beforeSignIn.mockResolvedValue({ exception: 0 })
  expect(await takeNumber('SW1', true, reply => reply)).toBe('/signup')
  expect(beforeSignIn).toHaveBeenCalledWith(1, { sn: 'SW1' })

  persistent.set('wifiSN', 'SW1')
  forSite.mockResolvedValue({ exception: 0 })
  expect(await takeNumber('SW2', false, reply => reply)).toBe('/addSite')
  expect(forSite).toHaveBeenCalledWith('0', { wifiSn: 'SW2', siteId: '', userId: '7' })
  expect([perLaunch.get('newSiteDongle'), persistent.get('wifiSN')]).toEqual(['SW2', 'SW1'])
})

test('a number that is refused changes nothing', async () => {
  forSite.mockResolvedValue({ exception: 1 })
  expect(await takeNumber('SW1', false, reply => reply)).toBeUndefined()
  await bindToSite('SW1', { ids: 3, siteName: 'Casa' })
  expect(perLaunch.get('newSiteDongle')).toBeNull()
  expect(bind).not.toHaveBeenCalled()
})

test('names travel encoded once more than the form does it', async () => {
  persistent.set('accountName', 'João, Ana')
  forSite.mockResolvedValue({ exception: 0 })
  bind.mockResolvedValue({ success: true, result: null })
  await bindToSite('SW1', { ids: 3, siteName: 'Casa é' })
  expect(bind.mock.calls[0]).toMatchObject([
    '0',
    { siteId: 3, siteName: 'Casa%20%C3%A9', userName: 'Jo%C3%A3o,%20Ana' },
  ])
})

test('what the camera has read is taken once, and a password only where one is asked for', () => {
  handOver('SW1', { code: '5', index: '2' })
  expect([takeScanned(), takeScanned()]).toEqual([{ text: 'SW1', index: 2 }, undefined])
  handOver('secret', { code: '4' })
  expect([localSession.scannedPassword, takeScanned()]).toEqual(['secret', undefined])
})
