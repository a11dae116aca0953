import { shallowRef, watch } from 'vue'
import { useNextRun, useRetries, useWhileShown } from '@/navigation/whileShown'
import { API, type UpgradeProgress, type UpgradeState } from '@/services/api'
import { region } from '@/services/presentSite'
import { type Code, type Codes, records } from '@/services/replies'

/** A device whose firmware the user may see to. */
export interface Upgradable {
  /** As the list brought it; it also keeps what the service has told since. */
  row: UpgradeState & Codes<'onLineStatus'>
  /** Of the dongle through which the device reports. */
  registrationNumber: string
  /** Under which the service keeps the state of the upgrade. */
  recordId?: Code | null
  /** Opens the page that orders an upgrade. */
  open?: () => void
}

/** The percentage of a download, how the upgrade ended, or the service's own word for where it stands. */
export type Mark = number | 'finished' | 'failed' | { text: string }

/** A list whose rows are replaced by a new array with every change. */
export interface UpgradableList {
  rows: readonly { upgrade?: Upgradable }[]
}

/** What a list shows of its devices' upgrades, and lets the user do. */
export interface UpgradeWatch {
  markOf: (device: Upgradable) => Mark | undefined
  /** Another upgrade can be ordered, or the last one has to be cleared first. */
  nextStep: (device: Upgradable) => 'order' | 'clear' | undefined
  /** Has the service forget an upgrade, so that another can be ordered. */
  clear?: (device: Upgradable) => Promise<unknown>
}

interface Upgrade {
  mark?: Mark
  /** The service can tell how it goes on. */
  isRunning: boolean
}

const text = (code: Code | null | undefined) => String(code ?? '')
const wholePercent = (value: Code | null | undefined) => Math.trunc(Number.parseFloat(text(value)))

/** What the row of a list tells. */
export function listedUpgrade({ updateFlag, updateStatusFlag, progress }: UpgradeState): Upgrade {
  const [flag, status, percent] = [text(updateFlag), text(updateStatusFlag), wholePercent(progress)]
  if (flag === '1' && percent === 101) return { mark: 0, isRunning: true }
  if (flag === '1' && status === '2') {
    return { mark: percent === 100 ? 'finished' : percent || undefined, isRunning: true }
  }
  if (!['0', '1'].includes(flag) || !status) return { isRunning: false }
  if (status === '0') return { mark: 'failed', isRunning: false }
  return { mark: flag === '0' || status === '1' ? 'finished' : undefined, isRunning: false }
}

/**
 * What an answer of the service tells. In some lists the ring of a running download stays until the end is known: full
 * after the download, empty while there is no percentage.
 */
function reportedUpgrade({ successFlag, value }: UpgradeProgress, shown?: Mark, ringStays = false): Upgrade {
  const percent = wholePercent(value)
  switch (text(successFlag)) {
    case '0':
      return { mark: 'failed', isRunning: false }
    case '1':
    case '3':
      return { mark: 'finished', isRunning: false }
    case '5':
      return { mark: 0, isRunning: true }
    case '2':
      if (percent === 100) return { mark: ringStays ? 100 : 'finished', isRunning: false }
      if (!Number.isNaN(percent)) return { mark: percent, isRunning: true }
  }
  if (!ringStays) return { isRunning: true }
  return { mark: typeof shown === 'number' ? 0 : shown, isRunning: true }
}

/** Follows the firmware upgrades of a list's devices while the list is in view. */
export function useUpgradeWatch(list: UpgradableList, ringStays = false): UpgradeWatch {
  const whileShown = useWhileShown()
  const upgrades = shallowRef(new Map<Upgradable, Upgrade>())
  /** One answer that is lost doesn't end the questions. */
  const askIn = useNextRun(useRetries(ask))

  const running = () => [
    ...new Set([...upgrades.value].flatMap(([device, { isRunning }]) => (isRunning ? device.registrationNumber : []))),
  ]

  watch(
    () => list.rows,
    rows => {
      const devices = rows.flatMap(({ upgrade }) => upgrade ?? [])
      upgrades.value = new Map(devices.map(device => [device, upgrades.value.get(device) ?? listedUpgrade(device.row)]))
      askIn(running().length ? 500 : 0)
    },
  )

  async function ask() {
    const told = reportsIn(await whileShown(API.updateGetUpdateProgressByWifis(region(), { wifiSNs: running() })))
    if (!told?.length) return told !== undefined
    const reports = new Map(told.map(report => [report.name, report]))
    upgrades.value = new Map(
      [...upgrades.value].map(([device, upgrade]) => {
        const report = reports.get(device.registrationNumber)
        return [device, report ? take(report, device, upgrade) : upgrade]
      }),
    )
    askIn(5_000)
    return true
  }

  function take(report: UpgradeProgress, { row }: Upgradable, { mark }: Upgrade) {
    // Done: the next one can be ordered.
    if (['1', '3'].includes(text(report.successFlag))) {
      Object.assign(row, { updateFlag: 0, updateStatusFlag: '1', progress: report.value })
    }
    return reportedUpgrade(report, mark, ringStays)
  }

  return {
    markOf: device => upgrades.value.get(device)?.mark,
    nextStep: ({ row, open }) => (text(row.updateFlag) === '1' ? 'clear' : open && 'order'),
    clear: ({ recordId }) => API.wifiEditEntity(region(), { id: recordId, updateFlag: 0, updateStatusFlag: 0 }),
  }
}

/** The service answers with JSON text, which may arrive read already; an empty one stands for an empty list. */
const reportsIn = (reply: unknown) =>
  records<UpgradeProgress>(typeof reply === 'string' ? JSON.parse(reply || '[]') : reply)
