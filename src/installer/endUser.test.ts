import { expect, test, vi } from 'vitest'
import { newSiteDraft } from '@/account/site/siteDraft'
import { API } from '@/services/api'
import { tipsShow } from '@/services/feedback'
import { addEndUser } from './endUser'

vi.mock('@/services/feedback')

test('an end user comes into being together with a site, or the installer reads why not', async () => {
  const register = vi.spyOn(API, 'agRegUser').mockResolvedValueOnce({ code: 0 })
  const site = { ...newSiteDraft(), siteName: 'My Site', isLocated: true }
  const user = { email: 'rita@example.com', password: 'girassol' }
  expect(await addEndUser(user, site, 'SW1,SW2')).toBe(true)
  expect(register.mock.lastCall?.[1]).toMatchObject({ loginName: user.email, siteName: 'My%20Site', wifiSN: 'SW1,SW2' })
  expect(JSON.stringify(register.mock.lastCall)).not.toContain(user.password)

  register.mockResolvedValueOnce({ code: 3 })
  expect(await addEndUser(user, site, 'SW1')).toBe(false)
  expect(tipsShow).toHaveBeenCalledWith('SNinvalid')
})
