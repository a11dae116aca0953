import { expect, test } from 'vitest'
import { router } from '@/navigation/router'
import { now, type Row } from '@/settings/kit/page'
import { PageState } from '@/settings/kit/pageState'
import { pathOn, type Road } from '@/settings/kit/roads'
import { settingsPages } from '@/settings/pages'
import { addSettingsRoutes } from '@/settings/routes'
import { routes } from './routes'

for (const route of routes) router.addRoute(route)
await addSettingsRoutes()
const paths = router.getRoutes().map(({ path }) => path)

/** What is put in while the app runs can be anything. */
const opens = (path: string) => {
  const form = new RegExp(`^${path.replace(/\$\{.+?\}/g, '.+')}$`, 'i')
  return paths.some(known => form.test(known))
}

// What begins with a slash in the services are addresses in the cloud.
const sources = import.meta.glob<string>(['../*/**/*.{ts,vue}', '!../services/**', '!../**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

test('every path in the sources opens a screen', () => {
  const roads: readonly Road[] = ['cloud', 'dongle']
  const dead = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/['"`](\/[\w$][^'"`?\s]*)/g)]
      .map(([, path = '']) => path)
      .filter(path => !roads.some(road => opens(pathOn(road, path))))
      .map(path => `${path} in ${file}`),
  )
  expect(dead).toEqual([])
})

test.each(Object.entries(settingsPages))('what %s leads to opens by its road', async (_, open) => {
  const { page, road } = await open()
  const links = (unlockLevel: number) => {
    const state = new PageState(page, road, { unlockLevel })
    const shows = ({ when }: Pick<Row, 'when'>) => when?.(state) !== false
    const rows = page.groups.filter(shows).flatMap(group => group.rows.filter(shows))
    const back = now(page.back, state)
    return [...(back === 'setFrom' ? [] : [back]), ...rows.flatMap(row => (row.widget === 'link' ? row.to : []))]
  }
  const dead = [1, 2].flatMap(links).filter(path => !opens(pathOn(road, path)))
  expect(dead).toEqual([])
})
