import portuguese from './pt_BR'

export type Messages = Readonly<Record<string, string>>
export type MessageKey = keyof typeof portuguese

/** The language in use comes with the app, any other when it is wanted. */
const languages = {
  zh_CN: { texts: () => import('./zh_CN'), legalTexts: () => import('./legal/zh_CN') },
  en_US: { texts: () => import('./en_US'), legalTexts: () => import('./legal/en_US') },
  nl_NL: { texts: () => import('./nl_NL'), legalTexts: () => import('./legal/nl_NL') },
  de_DE: { texts: () => import('./de_DE'), legalTexts: () => import('./legal/de_DE') },
  pl_PL: { texts: () => import('./pl_PL'), legalTexts: () => import('./legal/pl_PL') },
  pt_BR: { texts: async () => ({ default: portuguese }), legalTexts: () => import('./legal/pt_BR') },
  ja_JP: { texts: () => import('./ja_JP'), legalTexts: () => import('./legal/ja_JP') },
  fr_FR: { texts: () => import('./fr_FR'), legalTexts: () => import('./legal/fr_FR') },
  es_ES: { texts: () => import('./es_ES'), legalTexts: () => import('./legal/es_ES') },
  tr_TR: { texts: () => import('./tr_TR'), legalTexts: () => import('./legal/tr_TR') },
  ru_RU: { texts: () => import('./ru_RU'), legalTexts: () => import('./legal/ru_RU') },
  it_IT: { texts: () => import('./it_IT'), legalTexts: () => import('./legal/it_IT') },
  cs_CZ: { texts: () => import('./cs_CZ'), legalTexts: () => import('./legal/cs_CZ') },
  lt_LT: { texts: () => import('./lt_LT'), legalTexts: () => import('./legal/lt_LT') },
}
export type Language = keyof typeof languages

let language: Language
let messages: Messages = {}

/** The text of a message key in the language in use; a key that the table lacks shows as itself. */
export const t = (key: string): string => messages[key] ?? key

export async function loadLanguage(code: Language): Promise<void> {
  language = code
  messages = (await languages[code].texts()).default
}

/** The pages that show legal texts load them first; then `t` finds them too. */
export async function loadLegalTexts(): Promise<void> {
  const legalTexts = (await languages[language].legalTexts()).default
  messages = { ...messages, ...legalTexts }
}
