import { computed, ref, shallowRef } from 'vue'
import { returnTo } from '@/navigation/steps'
import { useRetries, useWhileShown } from '@/navigation/whileShown'
import { act } from '@/services/act'
import type { DictionaryBatch } from '@/services/api'
import { showText, toastFail, toastSuccess } from '@/services/feedback'
import { askDictionaries } from './dictionaries'
import type { Answers, Choice, Question, Upgrade } from './upgrade'

/** The form that orders an upgrade. To be called while the screen is set up. */
export function useUpgrade(upgrade: Upgrade) {
  const whileShown = useWhileShown()
  const dictionaries = shallowRef<DictionaryBatch>({})
  const versions = shallowRef<readonly Choice[]>([])
  const answers = shallowRef<Answers>([])
  /** The service has taken the order. */
  const ordered = ref(false)

  const questions = computed((): Question[] => [
    ...upgrade.questions(dictionaries.value, answers.value),
    { title: 'Version', options: versions.value },
  ])
  const isComplete = computed(() => answers.value.length === questions.value.length)

  const loadChoices = useRetries(async () => {
    const first = await whileShown(askDictionaries(upgrade.dictionaries))
    if (!first) return false
    dictionaries.value = first
    const names = upgrade.moreDictionaries?.(first) ?? []
    const more = names.length ? await whileShown(askDictionaries(names)) : {}
    dictionaries.value = { ...first, ...more }
    return more !== undefined
  })
  loadChoices()

  /** What was answered after this question is asked anew. */
  async function answer(index: number, choice: Choice) {
    const own = [...answers.value.slice(0, index), choice]
    answers.value = own
    if (isComplete.value) return
    versions.value = []
    if (own.length < questions.value.length - 1) return
    const offered = await whileShown(act(() => upgrade.versions(own, dictionaries.value)))
    if (answers.value !== own) return
    versions.value = offered
    if (!offered.length) toastFail('devUpgrade.noVersionToChoose')
  }

  async function order() {
    if (ordered.value) return
    const refusal = upgrade.refusal?.(answers.value)
    if (refusal) return showText(refusal)
    const { success } = await upgrade.order(answers.value)
    ordered.value = success === true
    if (!ordered.value) return toastFail('devUpgrade.upgradeFail')
    toastSuccess('devUpgrade.waitForUpgrade')
    whileShown(new Promise(resolve => setTimeout(resolve, 1_000))).then(() => returnTo(upgrade.list))
  }

  return {
    dictionaries,
    loadChoices,
    questions,
    answers,
    answer,
    isReady: computed(() => isComplete.value && !ordered.value),
    order,
  }
}
