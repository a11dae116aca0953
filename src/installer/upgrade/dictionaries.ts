import { API, type DictionaryBatch } from '@/services/api'
import { language, region } from '@/services/presentSite'
import { type Code, type DictEntry, isRefusal, records } from '@/services/replies'

/** Lists of texts and the codes that they stand for, by name. Nothing when the service refuses. */
export async function askDictionaries(names: readonly string[]): Promise<DictionaryBatch | undefined> {
  const lang = language()
  const batch = await API.getDictionaryBatch(region(), { dictCodes: names, lang })
  return isRefusal(batch) ? undefined : batch
}

export const textOf = (entries: readonly DictEntry[] | undefined, code: Code | null | undefined): string =>
  records<DictEntry>(entries)?.find(({ value }) => String(value) === String(code))?.code ?? ''
