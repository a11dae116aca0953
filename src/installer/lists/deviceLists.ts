import dayjs from 'dayjs'
import { reactive } from 'vue'
import { openChargerPage, selectCharger } from '@/charger/chargerSelection'
import { chargerLines, type DeviceEntry, deviceSource } from '@/monitor/devices/deviceEntry'
import {
  openCharger,
  openGridnook,
  openInverter,
  openThermlet,
  openThermletSettings,
} from '@/monitor/devices/openDevice'
import type { Upgradable } from '@/monitor/devices/upgradeWatch'
import { openInverterSettings } from '@/monitor/inverters/inverterSelection'
import {
  type AgentInverterRow,
  API,
  type ChargerRow,
  type GridnookRow,
  type InverterUpgradeRow,
  type ThermletRow,
} from '@/services/api'
import { ifNull, numFilter } from '@/services/filters'
import { region } from '@/services/presentSite'
import { type Code, isOne, resultOf } from '@/services/replies'
import { perLaunch, persistent } from '@/services/stored'
import { openUpgrade } from '../upgrade/openUpgrade'
import { mayUpgrade } from '../upgrade/upgrade'

const invertersPath = '/agentHome/inverter'
const upgradesPath = '/agentHome/inverterUp'
const chargersPath = '/agentHome/EVCharger'
const thermletsPath = '/agentHome/Thermlet'
const gridnooksPath = '/agentHome/Gridnook'

/** Settings are open to the installer of an inverter that is online, with its owner's leave. */
function inverterEntry(row: AgentInverterRow, path: string): Omit<DeviceEntry, 'lines'> {
  const inverter = { ...row, sn: row.deviceSN }
  return {
    id: row.deviceSN,
    title: row.deviceSN,
    open: () => openInverter(inverter, path),
    openSettings:
      isOne(row.enableFlag) && isOne(row.authorizeFlag) ? () => openInverterSettings(inverter, path) : undefined,
  }
}

export const inverters = deviceSource(
  (page, wifiSN) => {
    const updateTime = dayjs().format('YYYY-MM-DD')
    return API.getDevWifiPage(region(), { ...page, wifiSN, updateTime }).then(resultOf)
  },
  (row: AgentInverterRow): DeviceEntry => ({
    ...inverterEntry(row, invertersPath),
    lines: [
      ['RegistrationNo', ifNull(row.wifiSN)],
      ['TodayYield', numFilter(row.todayYield, 1, 'kWh')],
      ['TotalYield', numFilter(row.totalYield, 1, 'kWh')],
      ['RatedPower', numFilter(row.ratedPower, 1, 'kW')],
      ['SiteName', ifNull(row.siteName)],
      ['Username', ifNull(row.userName)],
    ],
  }),
)

export const inverterUpgrades = deviceSource(
  (page, deviceSN) => API.getUpdateInvPage(region(), { ...page, deviceSN }).then(resultOf),
  // The role decides what the installer may upgrade.
  (row: InverterUpgradeRow, { roleCode }): DeviceEntry => ({
    ...inverterEntry(row, upgradesPath),
    lines: [
      ['RegistrationNo', ifNull(row.wifiSN)],
      ['TodayYield', numFilter(row.todayYield, 1, 'kWh')],
      ['RatedPower', numFilter(row.ratedPower, 1, 'kW')],
      ['SiteName', ifNull(row.siteName)],
      ['Username', ifNull(row.loginName)],
    ],
    upgrade: isOne(row.enableFlag)
      ? {
          row,
          registrationNumber: row.wifiSN,
          recordId: row.id,
          open() {
            perLaunch.set('userTypeRole', roleCode ?? '')
            openUpgrade(row, '/inverterUpgrade')
          },
        }
      : undefined,
  }),
)

const isOffline = ({ onLineStatus }: ChargerRow | ThermletRow | GridnookRow) => String(onLineStatus) === '0'

/** Only for a device that is online. */
const upgrade = (
  row: ChargerRow | ThermletRow,
  recordId: Code | null | undefined,
  path?: string,
): Upgradable | undefined =>
  isOne(row.onLineStatus)
    ? { row, registrationNumber: row.wifiSn, recordId, open: path ? () => openUpgrade(row, path) : undefined }
    : undefined

export const chargers = deviceSource(
  (page, wifiSn) => API.getUpdateBatPage(region(), { ...page, wifiSn }),
  (row: ChargerRow): DeviceEntry => {
    function select() {
      persistent.set('siteId', row.siteId || row.siteIds || '')
      persistent.set('siteName', row.siteName ?? '')
      selectCharger(row)
    }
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
            openChargerPage(chargersPath)
          },
      upgrade: upgrade(row, row.wifiSNId, mayUpgrade() ? '/evChargeUpgrade' : undefined),
    }
  },
)

const siteAndUser = ({ siteName, loginName }: ThermletRow | GridnookRow) =>
  [
    ['SiteName', ifNull(siteName)],
    ['Username', ifNull(loginName)],
  ] as const

export const thermlets = deviceSource(
  (page, wsn) => API.getUpdateAdapPage(region(), { ...page, wsn, upFunctionFlag: persistent.get('updateFlag') }),
  (row: ThermletRow): DeviceEntry => ({
    id: row.id,
    title: row.wifiSn,
    lines: siteAndUser(row),
    open: () => openThermlet(row, thermletsPath),
    openSettings: isOffline(row) ? undefined : () => openThermletSettings(row, thermletsPath),
    upgrade: upgrade(row, row.wifiId, '/AdapterUpgrade'),
  }),
)

export const gridnooks = deviceSource(
  (page, dataLoggerSn) => {
    const upFunctionFlag = persistent.get('updateFlag')
    const request = { ...page, dataLoggerSn, upFunctionFlag, websiteType: 2 }
    return API.getUpdateDataPage(region(), request)
  },
  (asItCame: GridnookRow): DeviceEntry => {
    const row = reactive(asItCame)
    return {
      id: row.id,
      title: row.wifiSn,
      lines: siteAndUser(row),
      open: () => openGridnook(row, gridnooksPath),
      upgrade: isOffline(row)
        ? undefined
        : { row, registrationNumber: row.wifiSn, open: () => openUpgrade(row, '/GridnookUpgrade') },
    }
  },
)
