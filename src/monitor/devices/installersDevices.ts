import { openChargerPage, selectCharger } from '@/charger/chargerSelection'
import { router } from '@/navigation/router'
import { API, type ChargerRow, type ThermletRow } from '@/services/api'
import { ifNull } from '@/services/filters'
import { region } from '@/services/presentSite'
import type { Code, PageResult } from '@/services/replies'
import { perLaunch, persistent } from '@/services/stored'
import { chargerLines, type DeviceEntry, type DeviceSource, deviceSource } from './deviceEntry'
import { openCharger, openThermlet, openThermletSettings } from './openDevice'
import type { Upgradable } from './upgradeWatch'

const chargersPath = '/agentHome/EVCharger'
const thermletsPath = '/agentHome/Thermlet'

const isOffline = ({ onLineStatus }: ChargerRow | ThermletRow) => String(onLineStatus) === '0'

/** Only for a device that is online. */
function upgrade(
  row: ChargerRow | ThermletRow,
  recordId: Code | null | undefined,
  path?: string,
): Upgradable | undefined {
  if (String(row.onLineStatus) !== '1') return undefined
  return {
    row,
    registrationNumber: row.wifiSn,
    recordId,
    open: path
      ? () => {
          perLaunch.set('UpgradeData', JSON.stringify(row))
          router.push(path)
        }
      : undefined,
  }
}

function chargerEntry(row: ChargerRow): DeviceEntry {
  const select = () => persistent.set('siteId', row.siteId || row.siteIds || '')
  const mayUpgrade = persistent.get('updateFlag') !== '0'
  return {
    id: row.id,
    title: row.pileSn,
    lines: [...chargerLines(row, ifNull), ['Username', ifNull(row.loginName)]],
    open() {
      select()
      openCharger(row, chargersPath)
    },
    openSettings: isOffline(row)
      ? undefined
      : () => {
          select()
          selectCharger(row)
          openChargerPage(chargersPath)
        },
    upgrade: upgrade(row, row.wifiSNId, mayUpgrade ? '/evChargeUpgrade' : undefined),
  }
}

const thermletEntry = (row: ThermletRow): DeviceEntry => ({
  id: row.id,
  title: row.wifiSn,
  lines: [
    ['SiteName', ifNull(row.siteName)],
    ['Username', ifNull(row.loginName)],
  ],
  open: () => openThermlet(row, thermletsPath),
  openSettings: isOffline(row) ? undefined : () => openThermletSettings(row, thermletsPath),
  upgrade: upgrade(row, row.wifiId, '/AdapterUpgrade'),
})

/** A page without rows is a refusal, which the list offers to ask again. */
async function answered<Row>(reply: Promise<PageResult<Row>>) {
  const page = await reply
  if (!page?.rows) throw new Error('The service sent no page')
  return page
}

/** By the end of their path. */
export const installersDevices = {
  evCharger: deviceSource(
    (page, wifiSn) => answered(API.getUpdateBatPage(region(), { ...page, wifiSn })),
    chargerEntry,
  ),
  Thermlet: deviceSource((page, wsn) => {
    const upFunctionFlag = persistent.get('updateFlag')
    return answered(API.getUpdateAdapPage(region(), { ...page, wsn, upFunctionFlag }))
  }, thermletEntry),
} satisfies Record<string, DeviceSource>
