import type { MessageKey } from '@/messages'
import { API, type DictionaryBatch, type UpgradeState, type UpgradeVersion } from '@/services/api'
import { region } from '@/services/presentSite'
import { type Code, type DictEntry, records, type Success } from '@/services/replies'
import { persistent } from '@/services/stored'
import type { Line } from '@/ui/line'

export interface Choice {
  text: string
  value: Code
}

export interface Question {
  title: MessageKey
  options: readonly Choice[]
  disabled?: boolean
}

/** One for each question so far, in their order; the version comes last. */
export type Answers = readonly Choice[]

/** How one device gets other firmware. */
export interface Upgrade {
  /** The list that shows how it goes on. */
  list: string
  identity: readonly Line[]
  /** How the last one went. */
  lastState: (dictionaries: DictionaryBatch) => string
  /** Names of the service's lists that the questions need. */
  dictionaries: readonly string[]
  /** Names that only the first lists tell. */
  moreDictionaries?: (first: DictionaryBatch) => string[]
  /** What has to be known before a version can be chosen. */
  questions: (dictionaries: DictionaryBatch, answers: Answers) => Question[]
  versions: (answers: Answers, dictionaries: DictionaryBatch) => Promise<Choice[]>
  /** Why the device can't have this version. */
  refusal?: (answers: Answers) => string | undefined
  order: (answers: Answers) => Promise<Success>
}

export const choices = (entries: readonly DictEntry[] | undefined): Choice[] =>
  records<DictEntry>(entries)?.map(({ code, value }) => ({ text: code, value })) ?? []

export const classes = (options: readonly Choice[]): Question => ({ title: 'Equipment Classification', options })

export function lastState({ updateFlag, updateStatusFlag }: UpgradeState): string {
  const states: Record<string, string> = { 0: 'devUpgrade.fialUpgrade', 1: 'devUpgrade.downfinish' }
  return String(updateFlag) === '0' ? (states[String(updateStatusFlag)] ?? '') : ''
}

type Wanted = Omit<Parameters<typeof API.getUpVersion>[1], 'websiteType' | 'tokenId'>

export async function askVersions(wanted: Wanted): Promise<Choice[]> {
  const request = { ...wanted, websiteType: 2, tokenId: persistent.get('tokenId') }
  const versions = records<UpgradeVersion>(await API.getUpVersion(region(), request)) ?? []
  // Of several with one name the last counts.
  const tasks = new Map(versions.map(({ longVersion, taskId }) => [longVersion, taskId]))
  return [...tasks].map(([text, value]) => ({ text, value }))
}

export const orderVersion = (registrationNumber: string, answers: Answers): Promise<Success> =>
  API.updateVersion(region(), {
    tokenId: persistent.get('tokenId'),
    wifiSns: `${answers.at(-1)?.value}#${registrationNumber}`,
  })

/** Whether this account may upgrade firmware, as the portal's home has asked. */
export const mayUpgrade = () => persistent.get('updateFlag') === '1'
