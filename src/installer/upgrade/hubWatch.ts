import { onActivated, ref, watch } from 'vue'
import type { Mark, UpgradableList, UpgradeWatch } from '@/monitor/devices/upgradeWatch'
import { useNextRun, useRetries, useWhileShown } from '@/navigation/whileShown'
import { API, type UpgradeState } from '@/services/api'
import { region } from '@/services/presentSite'
import { isOne, isRefusal } from '@/services/replies'
import { askDictionaries, textOf } from './dictionaries'
import { orderedHubs } from './orderedHubs'

const pause = 5_000

/** Follows the Gridnooks that were sent an upgrade: the service is asked for each by itself. Their rows are reactive. */
export function useHubWatch(list: UpgradableList): UpgradeWatch {
  const whileShown = useWhileShown()
  const followed = new Set(orderedHubs())
  onActivated(() => {
    for (const hub of orderedHubs()) followed.add(hub)
  })
  const waiting = ref('')

  useRetries(async () => {
    const dictionaries = await whileShown(askDictionaries(['GRIDNOOK_UPDATE_STATUS']))
    waiting.value = textOf(dictionaries?.GRIDNOOK_UPDATE_STATUS, 2)
    return dictionaries !== undefined
  })()

  /** One answer that is lost doesn't end the questions. */
  const askIn = useNextRun(useRetries(async () => (await Promise.all(Array.from(followed, ask))).every(Boolean)))
  watch(
    () => list.rows,
    () => askIn(pause),
  )

  async function ask(hub: string) {
    const reply = await whileShown(API.dataLoggerUpdateStatus(region(), { wifiSn: hub }))
    const { result, progress } = reply
    if (isRefusal(reply) || result === undefined) return false
    for (const { upgrade } of list.rows) {
      if (upgrade?.registrationNumber === hub) Object.assign(upgrade.row, { updateFlag: result, progress })
    }
    if (['0', '1', '4'].includes(String(result))) followed.delete(hub)
    else askIn(pause)
    return true
  }

  return {
    markOf: ({ row }) => (isOne(row.onLineStatus) ? hubMark(row, waiting.value) : undefined),
    nextStep: ({ row }) => (['2', '5'].includes(String(row.updateFlag)) ? undefined : 'order'),
  }
}

/** `waiting` is the service's word for an upgrade that hasn't begun. */
export function hubMark({ updateFlag, progress }: UpgradeState, waiting: string): Mark | undefined {
  switch (String(updateFlag)) {
    case '0':
    case '3':
      return 'finished'
    case '1':
    case '4':
      return 'failed'
    case '2':
      return waiting ? { text: waiting } : undefined
    case '5':
      return Math.trunc(Number.parseFloat(String(progress))) || 0
  }
  return undefined
}
