import { expect, test } from 'vitest'
import { forgetAccount } from '@/navigation/session'
import { localSession } from '@/services/localSession'
import { persistent } from '@/services/stored'
import { settingsMenus, settingsPages } from '@/settings/pages'
import { localRoutes, signInFirst } from './routes'

test('every page at the dongle opens for the device there, until the account is left', async () => {
  const opened = Object.entries({ ...settingsPages, ...settingsMenus }).map(async ([path, load]) => {
    return { path, road: (await load()).road }
  })
  const settings = await Promise.all(opened)
  const tabs = localRoutes.flatMap(({ children = [] }) => children)
  const pages = [...tabs, ...settings.filter(({ road }) => road === 'dongle')]
  const others = [{ path: '/localin' }, ...settings.filter(({ road }) => road !== 'dongle')]
  const closed = () => pages.filter(page => signInFirst(page) !== true)

  localSession.password = 'admin'
  localSession.device = { sn: 'H007', inverterType: 7 }
  persistent.set('inverterType', 15)
  expect([pages.length > 80, closed()]).toEqual([true, []])
  expect(persistent.get('inverterType')).toBe('7')

  forgetAccount()
  expect(closed()).toEqual(pages)
  expect(others.filter(page => signInFirst(page) !== true)).toEqual([])
})
