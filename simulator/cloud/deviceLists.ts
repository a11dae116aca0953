/*
 * Serves the paged, searchable lists of inverters, chargers, thermlets and gridnooks. Each list is
 * made by listOf from three things: which devices belong to it, which request field holds the
 * search text, and how a device becomes a row. The shared part restricts devices to the sites in
 * the account's reach, searches, pages and adds the owner. Three of the paths wrap their result in
 * success, while the other three return the rows and the total bare.
 */
import type { Device } from '../devices/device.ts'
import { thermletState } from '../devices/thermlet.ts'
import type { Account, Site, World } from '../world.ts'
import { chargerRow } from './chargers.ts'
import { type CloudEndpoints, type Fields, page } from './endpoints.ts'
import { inverterRow, kWh, now, shareOf, sitesInReach, success, yieldInAll } from './siteView.ts'
import { hubFields, upgradeFields } from './upgrades.ts'

/**
 * The row adds to the site and owner fields that listOf fills in, and wins where names coincide.
 */
type ListOf = (
  isListed: (device: Device) => boolean,
  searchField: string,
  row: (device: Device, site: Site, world: World) => object,
) => (fields: Fields, world: World, account: Account) => { rows: object[]; total: number }

/** An installer sees the devices of every customer, an owner the own ones. */
const listOf: ListOf = (isListed, searchField, row) => (fields, world, account) => {
  // A device whose site isn't in this map drops out below, and so does one that belongs to no
  // site.
  const sites = new Map(sitesInReach(world, account).map(site => [site.ids, site]))
  const siteOf = ({ siteId }: Device) => sites.get(siteId)
  // Only the search text is raised to upper case, not the device's numbers. It may match the
  // serial or the registration number, whatever the request field is called; without it, each
  // device matches.
  const search = (fields[searchField] ?? '').toUpperCase()
  const devices = world.devices.filter(
    device => isListed(device) && siteOf(device) && `${device.serial} ${device.registrationNumber}`.includes(search),
  )
  const { rows, total } = page(devices, fields)
  // Runs for the devices of the requested page only, so the costlier figures of a row aren't
  // worked out for the rest.
  const entry = (device: Device) => {
    const site = siteOf(device)!
    // Relies on each site having an owner among the accounts; without one, the destructuring would
    // throw.
    const { loginName, userName } = world.accounts.find(({ userId }) => userId === site.ownerId)!
    return { siteIds: site.ids, siteName: site.siteName, loginName, userName, ...row(device, site, world) }
  }
  return { rows: rows.map(entry), total }
}

/**
 * The yield of the site is split by share, so an inverter with a share of 0.5 shows 6 of the
 * site's 12 kWh.
 */
const inverters = listOf(
  ({ inverterType }) => inverterType > 0,
  'SN',
  (device, site, world) => ({
    ...inverterRow(world, site, device),
    sn: device.serial,
    yieldToday: kWh(now(site).yieldToday * shareOf(world, site)),
  }),
)

/** The same inverters as an installer's lists show them. */
const installersInverters = (searchField: string) =>
  listOf(
    ({ inverterType }) => inverterType > 0,
    searchField,
    (device, site, world) => {
      // The same share scales the yields and the rated power: 10,000 W with a share of 0.5 become
      // 5 kW.
      const share = shareOf(world, site)
      return {
        ...inverterRow(world, site, device),
        ...upgradeFields(device),
        id: device.registrationNumber,
        deviceSN: device.serial,
        // Customers may keep their settings to themselves.
        authorizeFlag: device.serial.endsWith('7') ? 0 : 1,
        todayYield: kWh(now(site).yieldToday * share),
        totalYield: kWh(yieldInAll(site) * share),
        ratedPower: (site.ratedPower * share) / 1000,
        wifiVersion: '2.034.06',
        armVersion: '1.18',
        inverterVersion: '1.05',
        batteryMasterVer: site.plant.batterySize ? '3.02' : null,
        biVersion: null,
        blockFlag: device.serial.endsWith('4') ? 1 : 0,
      }
    },
  )
/**
 * Both lists build the same rows and differ in the request field that holds the search text.
 */
const invertersByDongle = installersInverters('wifiSN')
const invertersBySerial = installersInverters('deviceSN')

/**
 * The row starts from the one in the chargers' own list, so the state and energy shown agree in
 * both places.
 */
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

/**
 * Here wsn is the serial and wifiSn the registration number. The state is spread last and wins
 * over the fields before it.
 */
const thermlets = listOf(
  ({ family }) => family === 'thermlet',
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

/** Hubs gather what hangs on their four ports. */
const gridnooks = listOf(
  ({ family }) => family === 'gridnook',
  'dataLoggerSn',
  device => ({
    id: device.serial,
    wifiSn: device.registrationNumber,
    onLineStatus: 1,
    ...hubFields(device),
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
    '/inverter/getPage': (...request) => success(inverters(...request)),
    '/devwifi/getPage': (...request) => success(invertersByDongle(...request)),
    '/update/getUpdatePage': (fields, world, account) =>
      success({ ...invertersBySerial(fields, world, account), roleCode: account.upgradeRole }),
    '/devchargepile/getUpdatePage': chargers,
    '/devheatpump/getUpdatePage': thermlets,
    '/devdatalogger/page': gridnooks,
  },
}
