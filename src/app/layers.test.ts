import { readdirSync, readFileSync } from 'node:fs'
import { dirname, join, relative, sep } from 'node:path'
import { expect, test } from 'vitest'

/** From the ground up: a folder imports from those before it, never from those behind. */
const layers = [
  'messages',
  'bridge',
  'services',
  'device',
  'navigation',
  'ui',
  'settings',
  'account',
  'charger',
  'thermlet',
  'local',
  'bluetooth',
  'monitor',
  'installer',
  'app',
]

const source = join(import.meta.dirname, '..')
const folders = readdirSync(source, { withFileTypes: true }).filter(entry => entry.isDirectory())

test('every folder has its layer', () => {
  expect(folders.map(({ name }) => name).sort()).toEqual([...layers].sort())
})

test.each(layers)('%s imports nothing from above it', folder => {
  const files = readdirSync(join(source, folder), { recursive: true, encoding: 'utf8' })
  const upwards = files
    .filter(file => /\.(ts|vue)$/.test(file))
    .flatMap(file => {
      const text = readFileSync(join(source, folder, file), 'utf8')
      const here = dirname(join(source, folder, file))
      const imported = [...text.matchAll(/'(@|\.\.?)(\/[^']*)'/g)].map(([, start = '', rest = '']) => {
        const path = start === '@' ? join(source, rest) : join(here, start, rest)
        return relative(source, path).split(sep)[0]!
      })
      return imported.filter(layer => layers.indexOf(layer) > layers.indexOf(folder)).map(layer => `${file} → ${layer}`)
    })
  expect(upwards).toEqual([])
})
