import dayjs from 'dayjs'
import { type ChargerKind, openChargerSettings, selectCharger } from '@/charger/chargerSelection'
import type { MessageKey } from '@/messages'
import { API, type ChargerRow, type GridnookRow, type InverterCard, type ThermletRow } from '@/services/api'
import { region } from '@/services/presentSite'
import { isOne, resultOf } from '@/services/replies'
import { installersLines, isSettable } from '../inverters/inverterRow'
import { openInverterSettings } from '../inverters/inverterSelection'
import { chargerLines, type DeviceEntry, type DeviceSource, deviceSource } from './deviceEntry'
import { openCharger, openGridnook, openInverter, openThermlet, openThermletSettings } from './openDevice'

export const path = '/main/device'

export interface DeviceKind {
  name: MessageKey
  searchHint: MessageKey
  source: DeviceSource
}

const asItComes = (value: string | number | null | undefined) => String(value ?? '')
const isOnline = ({ onLineStatus }: ChargerRow | ThermletRow) => isOne(onLineStatus)

function inverterEntry(row: InverterCard): DeviceEntry {
  const siteRow = { ...row, inverterSN: row.sn, todayYield: row.yieldToday }
  return {
    id: row.sn,
    title: row.sn,
    online: row.enableFlag,
    lines: [...installersLines(siteRow), ['SiteName', asItComes(row.siteName)]],
    open: () => openInverter(row, path),
    openSettings: isSettable(siteRow, false) ? () => openInverterSettings(row, path) : undefined,
  }
}

const thermletEntry = (row: ThermletRow): DeviceEntry => ({
  id: row.wifiSn,
  title: row.wifiSn,
  online: row.onLineStatus,
  lines: [['SiteName', asItComes(row.siteName)]],
  open: () => openThermlet(row, path),
  openSettings: isOnline(row) ? () => openThermletSettings(row, path) : undefined,
})

const gridnookEntry = (row: GridnookRow): DeviceEntry => ({
  id: row.wifiSn,
  title: row.wifiSn,
  online: row.onLineStatus,
  lines: [['SiteName', asItComes(row.siteName)]],
  open: () => openGridnook(row, path),
})

const chargerEntry = (row: ChargerRow, showPopup: (kind?: ChargerKind) => void): DeviceEntry => ({
  id: row.pileSn,
  title: row.pileSn,
  online: row.onLineStatus,
  lines: chargerLines(row, asItComes),
  open: () => openCharger(row, path),
  openSettings: isOnline(row)
    ? () => {
        selectCharger(row)
        showPopup(openChargerSettings(path))
      }
    : undefined,
})

/** The kinds of device that an account can have. A charger's quick settings show in a popup of the screen. */
export const ownersDevices = (showPopup: (kind?: ChargerKind) => void): DeviceKind[] => [
  {
    name: 'Inverter',
    searchHint: 'InverterSN',
    source: deviceSource((page, SN) => {
      const currentTime = dayjs().format('YYYY-MM-DD HH:mm:ss')
      return API.invList(region(), { ...page, SN, currentTime }).then(resultOf)
    }, inverterEntry),
  },
  {
    name: 'EVCharger',
    searchHint: 'SN',
    source: deviceSource(
      (page, wifiSn) => API.getUpdateBatPage(region(), { ...page, wifiSn }),
      (row: ChargerRow) => chargerEntry(row, showPopup),
    ),
  },
  {
    name: 'Thermlet.Thermlet',
    searchHint: 'RegistrationNo',
    source: deviceSource((page, wsn) => API.getUpdateAdapPage(region(), { ...page, wsn }), thermletEntry),
  },
  {
    name: 'Gridnook',
    searchHint: 'RegistrationNo',
    source: deviceSource(
      (page, dataLoggerSn) =>
        API.getUpdateDataPage(region(), { ...page, dataLoggerSn, upFunctionFlag: 0, websiteType: 2 }),
      gridnookEntry,
    ),
  },
]
