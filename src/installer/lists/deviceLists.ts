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
import type { Code } from '@/services/replies'
import { perLaunch, persistent } from '@/services/stored'
import { openUpgrade } from '../upgrade/openUpgrade'
import { pageIn, withRows } from './pageIn'

const isOne = (code: Code | null | undefined) => String(code) === '1'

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
    return pageIn(API.getDevWifiPage(region(), { ...page, wifiSN, updateTime }))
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

/** The role decides what the installer may upgrade; it comes with each page. */
type RowForRole = InverterUpgradeRow & { roleCode?: string | null }

export const inverterUpgrades = deviceSource(
  async (page, deviceSN) => {
    const { rows, roleCode } = await pageIn(API.getUpdateInvPage(region(), { ...page, deviceSN }))
    return { rows: rows?.map((row): RowForRole => row && { ...row, roleCode }) }
  },
  ({ roleCode, ...row }: RowForRole): DeviceEntry => ({
    ...inverterEntry(row, upgradesPath),
    lines: [
      ['RegistrationNo', ifNull(row.wifiSN)],
      ['TodayYield', numFilter(row.todayYield, 1, 'kWh')],
      ['Power', numFilter(row.ratedPower, 1, 'kW')],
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
  async (page, wifiSn) => withRows(await API.getUpdateBatPage(region(), { ...page, wifiSn })),
  (row: ChargerRow): DeviceEntry => {
    function select() {
      persistent.set('siteId', row.siteId || row.siteIds || '')
      persistent.set('siteName', row.siteName ?? '')
      selectCharger(row)
    }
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
            openChargerPage(chargersPath)
          },
      upgrade: upgrade(row, row.wifiSNId, mayUpgrade ? '/evChargeUpgrade' : undefined),
    }
  },
)

const siteAndUser = ({ siteName, loginName }: ThermletRow | GridnookRow) =>
  [
    ['SiteName', ifNull(siteName)],
    ['Username', ifNull(loginName)],
  ] as const

export const thermlets = deviceSource(
  async (page, wsn) => {
    const upFunctionFlag = persistent.get('updateFlag')
    return withRows(await API.getUpdateAdapPage(region(), { ...page, wsn, upFunctionFlag }))
  },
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
  async (page, dataLoggerSn) => {
    const upFunctionFlag = persistent.get('updateFlag')
    const request = { ...page, dataLoggerSn, upFunctionFlag, websiteType: 2 }
    return withRows(await API.getUpdateDataPage(region(), request))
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
