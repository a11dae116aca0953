/*
 * Opens an address that no settings page has. The placeholder route catches it, gives way to the
 * real routes and sends the router round again, which then finds no match.
 */
import { expect, test, vi } from 'vitest'
import { router } from '@/navigation/router'
import { settingsRoutes } from './routes'

test('the first settings address that is opened brings the routes of all, and an unknown one leads nowhere', async () => {
  for (const route of settingsRoutes) router.addRoute(route)
  const warn = vi.spyOn(console, 'warn').mockReturnValue()
  await router.push('/nowhere?from=here')
  expect(router.currentRoute.value.matched).toEqual([])
  expect(warn).toHaveBeenCalledWith(expect.stringContaining('No match found'))
  expect(router.resolve('/bdrelay1PT?transportType=1').name).toBe('/bdrelay1PT')
})
