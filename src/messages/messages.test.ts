import { expect, test } from 'vitest'
import { loadLanguage, loadLegalTexts, type Messages, t } from '.'

const tables = import.meta.glob<Messages>('./**/??_??.ts', { import: 'default', eager: true })
const keysOf = (language: string) =>
  [`./${language}.ts`, `./legal/${language}.ts`].flatMap(path => Object.keys(tables[path] ?? {}))

const common = keysOf('en_US')
const status = [
  'Daily_power_generation',
  'power',
  'Inverter_status',
  'connection_succeeded',
  'Notification_turned_on_successfully',
  'on-line',
  'off-line',
]
const terms = Array.from({ length: 149 }, (_, index) => `terms${index + 1}`)

test.each([
  ['zh_CN', [...common.map(key => key.replace('’', ',')), ...status]],
  ['nl_NL', common],
  ['de_DE', common],
  ['pl_PL', common],
  ['ja_JP', common],
  ['fr_FR', common],
  ['pt_BR', [...common, ...status, ...terms]],
  ['es_ES', common],
  ['tr_TR', common],
  ['ru_RU', common],
  ['it_IT', [...common, 'Dry Contact']],
  ['cs_CZ', common],
  ['lt_LT', common],
])('%s has its keys, and no other', (language, keys) => expect(keysOf(language).sort()).toEqual(keys.sort()))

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
