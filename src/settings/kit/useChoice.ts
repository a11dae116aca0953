import { computed, onMounted, reactive, ref, watch } from 'vue'
import { useWhileShown } from '@/navigation/whileShown'
import { tipsShow } from '@/services/feedback'
import { pickFrom } from '@/ui/picker'
import { type Choice, type FormField, now, type SettingRow, textOf } from './page'
import { usePage } from './useSettings'

export type ChoosingRow = Extract<SettingRow | FormField, { widget: 'choice' | 'gridCode' }>
export const isChoosing = (row: SettingRow | FormField): row is ChoosingRow =>
  row.widget === 'choice' || row.widget === 'gridCode'

/** What a field shows that is picked from a list, and what it offers. To be called while the field is set up. */
export function useChoice(row: ChoosingRow) {
  const { state, channel } = usePage()
  const whileShown = useWhileShown()
  const code = computed(() => state.picked(row.field))

  /** Only the road knows them; undefined until it has told. */
  const gridCodes = ref<readonly Choice[]>()
  const offered = (): readonly Choice[] =>
    row.widget === 'gridCode' ? (gridCodes.value ?? []) : now(row.columns, state)
  function named(): Choice | undefined {
    const labels = row.widget === 'choice' ? now(row.labels ?? [], state) : []
    return offered().findLast(choice => choice.code === code.value) ?? labels.find(choice => choice.code === code.value)
  }

  const text = computed(() => {
    const choice = named()
    // A grid code that no list names still tells something.
    return choice ? textOf(choice.text) : gridCodes.value ? String(code.value ?? '') : ''
  })

  /** Why what shows can't be saved: the list may lack what the device holds. */
  const obstacle = computed(() => {
    if (named() || 'blank' in row) return undefined
    return code.value === undefined ? channel.noAnswer : 'Unavailable'
  })

  const isItalian = computed(() => row.widget === 'gridCode' && row.list.italian?.(state) === true)
  async function loadGridCodes() {
    if (row.widget !== 'gridCode' || gridCodes.value?.length) return
    const italian = isItalian.value
    const codes = await channel.gridCodes(row.list, italian).catch(() => [])
    if (italian !== isItalian.value) return
    gridCodes.value = codes
  }
  if (row.widget === 'gridCode') {
    onMounted(loadGridCodes)
    watch(() => state.shown(row.field), loadGridCodes)
    // Which list is the device's own may be known only after the other was asked for.
    watch(isItalian, () => {
      gridCodes.value = undefined
      loadGridCodes()
    })
  }

  /** Undefined when the user cancels. */
  async function pick(): Promise<number | undefined> {
    // A list that is still on its way, or failed to come, may come now.
    await whileShown(loadGridCodes())
    const listed = offered().map(({ text, code, disabled }) => ({ text: textOf(text), value: code, disabled }))
    if (!listed.length) {
      tipsShow('NoData')
      return undefined
    }
    const picked = await pickFrom(listed, typeof code.value === 'number' ? code.value : undefined)
    // Of two entries with one name the later one's code counts.
    const name = listed.find(({ value }) => value === picked)?.text
    return listed.findLast(({ text }) => text === name)?.value
  }

  return reactive({ text, obstacle, pick })
}
