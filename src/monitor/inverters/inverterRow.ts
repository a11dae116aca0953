import { t } from '@/messages'
import type { SiteInverterRow } from '@/services/api'
import { numFilter, units } from '@/services/filters'
import { isOne } from '@/services/replies'
import type { KeyLine } from '@/ui/line'

const dongle = ({ wifiSN }: SiteInverterRow): KeyLine => ['RegistrationNo', wifiSN]
const yieldOfToday = ({ todayYield }: SiteInverterRow): KeyLine => ['TodayYield', units(todayYield, 'kWh', 2)]

export const ownersLines = (row: SiteInverterRow): KeyLine[] => [
  ['Inverter_status', t(isOne(row.enableFlag) ? 'on-line' : 'off-line')],
  dongle(row),
  yieldOfToday(row),
]

export const installersLines = (row: SiteInverterRow): KeyLine[] => [
  dongle(row),
  yieldOfToday(row),
  ['Power', units(row.gridPower, 'W', 2)],
  ...(isOne(row.batteryFlag) ? [['Battery', numFilter(row.batteryCapacity, 1, '%')] as const] : []),
]

/** An installer also needs the customer's leave. */
export const isSettable = ({ enableFlag, authorizeFlag }: SiteInverterRow, installer: boolean): boolean =>
  isOne(enableFlag) && (!installer || isOne(authorizeFlag))
