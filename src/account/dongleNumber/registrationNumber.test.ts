import { beforeEach, expect, test, vi } from 'vitest'
import { API } from '@/services/api'
import { localSession } from '@/services/localSession'
import { persistent } from '@/services/stored'
import { bindToSite, takeNumber } from './registrationNumber'
import { callerOf, handBack } from './scanCallers'

const beforeSignIn = vi.spyOn(API, 'vididateWifiSn')
const forSite = vi.spyOn(API, 'vididateWifiSnAdd')
const bind = vi.spyOn(API, 'BindSn')

beforeEach(() => {
  vi.clearAllMocks()
  persistent.clear()
  persistent.set('domain', 0)
  persistent.set('userId', 7)
})

test('a number that is accepted becomes the current dongle, before and after the sign-in', async () => {
  beforeSignIn.mockResolvedValue({ exception: 0 })
  expect(await takeNumber('SW1', true, reply => reply)).toBe('/signup')
  expect(beforeSignIn).toHaveBeenCalledWith(1, { sn: 'SW1' })
  expect(persistent.get('wifiSN')).toBe('SW1')

  persistent.set('sn', 'H015J23060412')
  forSite.mockResolvedValue({ exception: 0 })
  expect(await takeNumber('SW2', false, reply => reply)).toBe('/addSite')
  expect(forSite).toHaveBeenCalledWith('0', { wifiSn: 'SW2', siteId: '', userId: '7' })
  expect([persistent.get('wifiSN'), persistent.get('sn')]).toEqual(['SW2', ''])
})

test('a number that is refused changes nothing', async () => {
  forSite.mockResolvedValue({ exception: 1 })
  expect(await takeNumber('SW1', false, reply => reply)).toBeUndefined()
  await bindToSite('SW1', { ids: 3, siteName: 'Casa' })
  expect(persistent.get('wifiSN')).toBeNull()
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

test('the camera hands its text back to who asked, and a password in memory only', () => {
  expect(handBack('SW1', { code: '1' })).toEqual({ path: '/scan', query: { sn: 'SW1' } })
  expect(handBack('SW1', { code: '5', index: '2' })).toEqual({ path: '/addsiteinfo', query: { sn: 'SW1', index: '2' } })
  expect(handBack('secret', { code: '4' })).toBe('/localin')
  expect(localSession.scannedPassword).toBe('secret')
  expect([callerOf({ code: '7' }), handBack('SW1', {})]).toEqual([undefined, undefined])
})
