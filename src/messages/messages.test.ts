import { expect, test } from 'vitest'
import { loadLanguage, loadLegalTexts, type Messages, t } from '.'

const tables = import.meta.glob<Messages>('./**/??_??.ts', { import: 'default', eager: true })
const sources = import.meta.glob<string>(['../**/*.{ts,vue}', '!../**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})
const keysOf = (language: string) =>
  [`./${language}.ts`, `./legal/${language}.ts`].flatMap(path => Object.keys(tables[path] ?? {}))

/** A key that only another table has is a mistyped one, but for these. */
const ownKeys: Readonly<Record<string, readonly string[]>> = {
  zh_CN: keysOf('zh_CN').filter(key => key.includes(',')),
  it_IT: ['Dry Contact'],
}

test('no language has a key that the one in use lacks', () => {
  const inUse = new Set(keysOf('pt_BR'))
  for (const language of new Set(Object.keys(tables).map(path => path.slice(-8, -3)))) {
    const unknown = keysOf(language).filter(key => !inUse.has(key) && !ownKeys[language]?.includes(key))
    expect(unknown, language).toEqual([])
  }
})

test('every key that a source asks for by name has a text', () => {
  const known = new Set(keysOf('pt_BR'))
  const mistyped = Object.entries(sources).flatMap(([path, source]) =>
    [...source.matchAll(/\bt\('([^']+)'\)/g)].flatMap(([, key = '']) => (known.has(key) ? [] : `${key} in ${path}`)),
  )
  expect(mistyped).toEqual([])
})

test('no text is empty', () => {
  const texts = Object.entries(tables).flatMap(([path, table]) =>
    Object.entries(table).map(([key, text]) => ({ path, key, text })),
  )
  expect(texts.filter(({ text }) => !text.trim())).toEqual([])
})

test('the app speaks the language it loads, and finds the legal texts once a page has asked for them', async () => {
  await loadLanguage('pt_BR')
  expect(t('Dry contact')).toBe('Contato seco')
  expect(t('Dry Contact')).toBe('Dry Contact')
  expect(t('agreement3')).toBe('agreement3')
  await loadLegalTexts()
  expect(t('agreement3')).not.toBe('agreement3')
  expect(t('Save')).toBe('Salvar')
})
