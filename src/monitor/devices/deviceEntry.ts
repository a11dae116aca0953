import type { ChargerRow } from '@/services/api'
import { units } from '@/services/filters'
import { type Code, isRecord, type PageResult } from '@/services/replies'
import { persistent } from '@/services/stored'
import type { KeyLine } from '@/ui/line'
import type { Upgradable } from './upgradeWatch'

/** A device as a list shows it, with what its controls do. */
export interface DeviceEntry {
  /** Tells it from the others, should a page bring it again. */
  id?: Code
  /** Serial or registration number. */
  title: string
  /** 1 marks the device as online, 0 as offline; anything else leaves the mark out. */
  online?: Code | null
  lines: readonly KeyLine[]
  open?: () => void
  openSettings?: () => void
  upgrade?: Upgradable
}

interface Page {
  current: number
  size: number
}

/** Where a list gets its devices, page by page. */
export type DeviceSource = (page: Page, search: string) => Promise<PageResult<DeviceEntry | null>>

export const deviceSource =
  <Row extends object, Answer extends PageResult<Row>>(
    ask: (page: Page & { tokenId: string | null }, search: string) => Promise<Answer | null | undefined>,
    entry: (row: Row, answer: Answer) => DeviceEntry,
  ): DeviceSource =>
  async (page, search) => {
    const answer = await ask({ tokenId: persistent.get('tokenId'), ...page }, search)
    if (!Array.isArray(answer?.rows)) return {}
    // The list leaves out what is no row, but counts it.
    return { rows: answer.rows.map(row => (isRecord(row) ? entry(row, answer) : null)) }
  }

export const chargerLines = (
  charger: ChargerRow,
  shownAs: (value: string | number | null | undefined) => string,
): KeyLine[] => [
  ['RegistrationNo', shownAs(charger.wifiSn)],
  ['ChargerStatus', shownAs(charger.deviceStateStr)],
  ['Charge', units(charger.chargeEnergy, 'kWh', 2)],
  ['SiteName', shownAs(charger.siteName)],
]
