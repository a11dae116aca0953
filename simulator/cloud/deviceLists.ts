import type { Device } from '../devices/device.ts'
import { thermletState } from '../devices/thermlet.ts'
import type { Site, World } from '../world.ts'
import { chargerRow } from './chargers.ts'
import { type CloudEndpoints, page } from './endpoints.ts'
import { inverterRow, kWh, now, shareOf } from './siteView.ts'
import { upgradeFields } from './upgrades.ts'

type ListOf = (
  isListed: (device: Device) => boolean,
  searchField: string,
  row: (device: Device, site: Site, world: World) => object,
) => NonNullable<CloudEndpoints['signedIn']>[string]

/** An installer sees the devices of every customer, an owner the own ones. */
const listOf: ListOf = (isListed, searchField, row) => (fields, world, account) => {
  const siteOf = ({ siteId }: Device) =>
    world.sites.find(({ ids, ownerId }) => ids === siteId && (account.userType === 3 || ownerId === account.userId))
  const search = (fields[searchField] ?? '').toUpperCase()
  const devices = world.devices.filter(
    device => isListed(device) && siteOf(device) && `${device.serial} ${device.registrationNumber}`.includes(search),
  )
  const { rows, total } = page(devices, fields)
  const entry = (device: Device) => {
    const site = siteOf(device)!
    const { loginName } = world.accounts.find(({ userId }) => userId === site.ownerId)!
    return { siteIds: site.ids, siteName: site.siteName, loginName, ...row(device, site, world) }
  }
  return { rows: rows.map(entry), total }
}

const inverters = listOf(
  ({ inverterType }) => inverterType > 0,
  'SN',
  (device, site, world) => ({
    ...inverterRow(world, site, device),
    sn: device.serial,
    yieldToday: kWh(now(site).yieldToday * shareOf(world, site)),
  }),
)

const chargers = listOf(
  ({ charger }) => charger !== undefined,
  'wifiSn',
  (device, _, world) => ({
    ...chargerRow(world, device),
    ...upgradeFields(device),
    wifiSNId: device.registrationNumber,
    version: '1.12',
    wifiVersion: '2.034.06',
    plugStatus: device.charger?.isOffline ? null : 'B',
  }),
)

const thermlets = listOf(
  ({ family }) => family === 'Thermlet',
  'wsn',
  device => ({
    ...upgradeFields(device),
    id: device.serial,
    wifiSn: device.registrationNumber,
    wsn: device.serial,
    wifiId: device.registrationNumber,
    onLineStatus: 1,
    version: '1.05',
    ...thermletState(device),
  }),
)

/** Hubs gather what hangs on their four ports; a new one has nothing there yet. */
const gridnooks = listOf(
  ({ family }) => family === 'Gridnook',
  'dataLoggerSn',
  device => ({
    id: device.serial,
    wifiSn: device.registrationNumber,
    onLineStatus: 1,
    updateFlag: 0,
    progress: null,
    moduleVersion: '3.021',
    configVersion: '1.4',
    ...Object.fromEntries(
      [
        ['Inversor', 8, 8],
        ['Inversor', 6, 5],
        ['Medidor', 1, 1],
        ['', 0, 0],
      ].flatMap(([type, count, online], port) => [
        [`deviceType${port + 1}`, type],
        [`deviceNum${port + 1}`, count],
        [`onlineNum${port + 1}`, online],
      ]),
    ),
  }),
)

export const deviceLists: CloudEndpoints = {
  signedIn: {
    '/inverter/getPage': (...request) => ({ success: true, result: inverters(...request) }),
    '/devchargepile/getUpdatePage': chargers,
    '/devheatpump/getUpdatePage': thermlets,
    '/devdatalogger/page': gridnooks,
  },
}
