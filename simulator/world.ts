import { createHash } from 'node:crypto'
import { familyOf, models } from '../src/device/models.ts'
import { customerSites, customers } from './customers.ts'
import type { ChargerKind, Device } from './devices/device.ts'
import { type DeviceFamily, families, wordOf } from './devices/families.ts'
import type { Plant } from './devices/power.ts'
import { twoRelays } from './devices/relays.ts'
import { startValues } from './devices/startValues.ts'
import { orderUpgrade } from './devices/upgrade.ts'

/** The cloud service runs in two regions that know nothing of each other's accounts. */
export type Region = 0 | 1

export interface Account {
  region: Region
  loginName: string
  /** Several accounts can share one; empty when the owner never gave one. */
  email: string
  /** As the app sends it: the MD5 digest in lower-case hexadecimal. */
  passwordDigest: string
  userId: number
  userName: string
  /** 5 = end user, 3 = installer. */
  userType: 3 | 5
  activated: boolean
  tokenId: string
  /** Lets an installer upgrade firmware; a "test" role that of batteries too. */
  upgradeRole?: 'test'
}

export interface Site {
  ids: number
  ownerId: number
  siteName: string
  /** Watts of all inverters together. */
  ratedPower: number
  /** Kilowatt-peak of the panels. */
  capacity: number
  plant: Plant
}

export interface Dongle {
  registrationNumber: string
  password: string
  /** Which of the two fixed addresses it answers at. */
  address: 0 | 1
  /** The Wi-Fi network through which it reaches the cloud service; empty until somebody tells it one. */
  network: string
  /** A network that it was told, and how many of the three steps into it are done. */
  joining?: { network: string; steps: number }
}

export interface Phone {
  /** Name of the Wi-Fi network that it has joined; empty when none. */
  network: string
  /** Its own address in that network; empty when none. */
  address: string
  /** Phones do this with networks that have no internet: it seems to join one, and is back in the one at home. */
  staysHome: boolean
  /** How much of its position the app may know. */
  location: 'precise' | 'approximate' | 'refused'
  photosAllowed: boolean
  /** Whether the app can use it, or else why not. */
  bluetooth: 'on' | 'refused' | 'off' | 'missing' | 'withoutLocation'
  latitude: number
  longitude: number
}

/** What a device was told. Settings passwords show as "****". */
export interface Write {
  road: 'cloud' | 'dongle' | 'bluetooth'
  /** Serial number. */
  device: string
  optType: string
  registers: { reg: number; val: number | string }[]
  /** Of writes that name no registers. */
  fields?: Record<string, string>
  /** Only when the device refused. */
  refused?: true
}

export interface World {
  accounts: Account[]
  sites: Site[]
  devices: Device[]
  dongles: Dongle[]
  phone: Phone
  writes: Write[]
}

export const demoPassword = 'sunshine1'
export const donglePassword = 'admin'
/** In their boxes still, each with an inverter to plug it into. */
export const newDongles = ['SWNEW24001', 'SWNEW24002', 'SWNEW24003']
export const noSite = 0
/** Whatever the cloud service sends by e-mail. */
export const emailedCode = '123456'
export const homeNetwork = 'Casa Duarte'
const settingsPasswords = { owner: 1111, installer: 2222 }

export const digest = (text: string) => createHash('md5').update(text).digest('hex')
const demoDigest = digest(demoPassword)

function account(
  userId: number,
  region: Region,
  loginName: string,
  userName: string,
  userType: 3 | 5,
  email = loginName,
): Account {
  return {
    region,
    loginName,
    email,
    passwordDigest: demoDigest,
    userId,
    userName,
    userType,
    activated: true,
    // The same at every start, so that a browser stays signed in when the server restarts.
    tokenId: digest(`${loginName} 1`),
  }
}

export function site(ids: number, ownerId: number, siteName: string, kilowatts: number, batterySize: number): Site {
  const [ratedPower, capacity] = [kilowatts * 1000, Math.round(kilowatts * 12.4) / 10]
  const plant = { peakPower: capacity * 850, ratedPower, batterySize, baseLoad: kilowatts * 70 }
  return { ids, ownerId, siteName, ratedPower, capacity, plant }
}

/** Long enough for the pages of every family. */
const blockLength = 340

function firstWords(family: DeviceFamily) {
  const words: number[] = Object.assign(Array(blockLength).fill(0), startValues[family])
  for (const [level, register] of Object.entries(families[family].passwords)) {
    words[wordOf(families[family], register)] = settingsPasswords[level as keyof typeof settingsPasswords]
  }
  return words
}

function device(siteId: number, family: DeviceFamily, inverterType: number, serial: string, dongle: string): Device {
  let words: number[] | undefined
  return {
    serial,
    family,
    inverterType,
    registerProtocol: true,
    registrationNumber: dongle,
    siteId,
    // Of thousands of devices only a few are ever asked for them.
    get words() {
      words ??= firstWords(family)
      return words
    },
    clockAhead: 0,
  }
}

/** The type code stands in an inverter's serial and in its dongle's registration number: 015 is a Fennic. */
function inverter(siteId: number, family: DeviceFamily, type: number, registerProtocol = true): Device {
  const code = String(type).padStart(3, '0')
  const [serial, dongle] = registerProtocol
    ? [`H${code}J23060412`, `SWKR7M2${code}`]
    : [`H${code}F19110738`, `SWCT4P9${code}`]
  const switchesLoads = family === 'brommet' || family === 'alvire'
  return {
    ...device(siteId, family, type, serial, dongle),
    registerProtocol,
    ...(switchesLoads && { relays: twoRelays() }),
  }
}

const charger = (siteId: number, serial: string, dongle: string, kind: Partial<ChargerKind> = {}): Device => ({
  ...device(siteId, 'charger', 0, serial, dongle),
  charger: { typeCharger: 0, ocppOfflineMode: 0, typePower: 2, typePhase: 1, ...kind },
})

/** A charger that somebody manages through his server; its meter doesn't answer. */
function managedCharger(siteId: number, serial: string, dongle: string): Device {
  const managed = charger(siteId, serial, dongle, { typeCharger: 1, typePhase: 0, ocppOfflineMode: 1 })
  managed.words[23] = 1
  managed.manager = { OCPPServer: 'ws://ocpp.example.com/cp?site=303&lang=pt', OCPPChargerId: 'IPE-02' }
  managed.faults = '14'
  return managed
}

/** The first three have an upgrade under way: one will end well, one fail, one stay at 100 %. */
function upgrading(devices: Device[]): Device[] {
  const upgrades = [orderUpgrade([20, 45, 80], 1), orderUpgrade([30, 70], 0), orderUpgrade([55, 100], 1)]
  return devices.map((device, index) => ({ ...device, upgrade: upgrades[index] }))
}

const many = (count: number, create: (number: string) => Device) =>
  Array.from({ length: count }, (_, index) => create(String(index + 1).padStart(2, '0')))

const [firstCustomer, firstCustomerSite] = [10_001, 1001]

export function createWorld(): World {
  const home = site(301, 7001, 'Casa Vila Mariana', 6, 10_000)
  const farm = site(302, 7001, 'Sítio Boa Vista', 15, 0)
  const showroom = site(303, 7001, 'Mostruário Ipê', 30, 20_000)
  const estate = site(304, 7007, 'Condomínio Águas Claras', 40, 0)
  const everyType = Object.entries(models).map(([type, { family }]) => ({ type: Number(type), family }))
  const devices = [
    ...upgrading(everyType.map(({ family, type }) => inverter(type === 15 ? home.ids : showroom.ids, family, type))),
    ...everyType.filter(({ type }) => type <= 7).map(({ family, type }) => inverter(farm.ids, family, type, false)),
    charger(home.ids, 'SC07J23061105', 'SWEV5H8001'),
    charger(showroom.ids, 'SC22J23080217', 'SWEV5H8002', { typeCharger: 1, typePhase: 0 }),
    managedCharger(showroom.ids, 'SC22J23080218', 'SWEV5H8003'),
    charger(showroom.ids, 'SC03J22110446', 'SWEV5H8004', { typePower: 1, isOffline: true }),
    device(home.ids, 'thermlet', 0, 'TH02J23061290', 'SWTH5H8001'),
    device(showroom.ids, 'gridnook', 0, 'GN04J23090551', 'SWGN5H8001'),
    device(estate.ids, 'hollin', 23, 'H023K24031101', 'SWKR6K2401'),
    ...upgrading(many(21, number => charger(estate.ids, `SC07K240311${number}`, `SWEV6K24${number}`))),
    ...upgrading(many(9, number => device(estate.ids, 'thermlet', 0, `TH02K240311${number}`, `SWTH6K24${number}`))),
    ...many(8, number => device(estate.ids, 'gridnook', 0, `GN04K240311${number}`, `SWGN6K24${number}`)),
    // Within reach of the phone's Bluetooth.
    device(noSite, 'earlierQuendle', 20, 'H020H21050118', 'SWQ2020'),
    ...newDongles.map((dongle, index) => device(noSite, 'fennic', 15, `H015J2402100${index + 1}`, dongle)),
  ]
  const customersSites = customerSites()
  return {
    accounts: [
      account(7001, 1, 'owner@example.com', 'Marina Duarte', 5),
      { ...account(7002, 1, 'installer@example.com', 'Solar Ipê Instalações', 3), upgradeRole: 'test' },
      account(7008, 1, 'dealer@example.com', 'Revenda Jatobá', 3),
      { ...account(7003, 1, 'new@example.com', 'Rafael Teles', 5), activated: false },
      account(7004, 1, 'silva-casa', 'Lúcia Silva', 5, 'silva@example.com'),
      account(7005, 1, 'silva-praia', 'Lúcia Silva', 5, 'silva@example.com'),
      account(7006, 1, 'no-email', 'Otávio Reis', 5, ''),
      account(7007, 1, 'estate@example.com', 'Condomínio Águas Claras', 5),
      account(8001, 0, 'other.region@example.com', 'Joana Prado', 5),
      ...customers().map(({ userName, loginName }, index) => account(firstCustomer + index, 1, loginName, userName, 5)),
    ],
    sites: [
      ...[home, farm, showroom, estate, site(401, 8001, 'Casa da Serra', 5, 0)],
      ...customersSites.map(({ owner, siteName, kilowatts, batterySize }, index) =>
        site(firstCustomerSite + index, firstCustomer + owner, siteName, kilowatts, batterySize),
      ),
    ],
    devices: [
      ...devices,
      ...customersSites.map(({ inverterType: type, number }, index) => {
        const serial = `H${String(type).padStart(3, '0')}L2405${number}`
        return device(firstCustomerSite + index, familyOf(type)!, type, serial, `SWKR8N${number}`)
      }),
    ],
    // The estate and the installer's customers are out of the phone's reach.
    dongles: devices
      .filter(({ siteId }) => siteId !== estate.ids)
      .map(({ registrationNumber, inverterType }) => ({
        registrationNumber,
        password: donglePassword,
        address: inverterType >= 100 ? 1 : 0,
        network: newDongles.includes(registrationNumber) ? '' : homeNetwork,
      })),
    phone: {
      network: homeNetwork,
      address: '192.168.0.23',
      staysHome: false,
      location: 'precise',
      photosAllowed: true,
      bluetooth: 'on',
      latitude: -23.5892,
      longitude: -46.6344,
    },
    writes: [],
  }
}
