/*
 * Holds what the answers about sites have in common: which sites an account reaches, which devices
 * are inverters, and how a plant's present flow turns into the fields of a list or sample. A plant
 * is modelled as a whole, so the figures of one inverter are an even share of its site's. Handlers
 * for a single site are wrapped by ofSite, which finds the site among those in reach before the
 * view runs.
 */
import { chargerPower } from '../devices/charging.ts'
import type { Device } from '../devices/device.ts'
import { dayUntil, type Flow } from '../devices/power.ts'
import type { Account, Site, World } from '../world.ts'
import { type Fields, timeText } from './endpoints.ts'
import { energyInAll, megawattsOf, oneMegawatt } from './energy.ts'

/** An installer sees every site of the region, an owner the own ones. */
export function sitesInReach(world: World, { userType, userId, region }: Account): Site[] {
  if (userType !== 3) return world.sites.filter(({ ownerId }) => ownerId === userId)
  // A site has no region of its own here; it takes that of its owner's account.
  const owners = new Set(world.accounts.filter(account => account.region === region).map(account => account.userId))
  return world.sites.filter(({ ownerId }) => owners.has(ownerId))
}

type SiteView = (site: Site, fields: Fields, world: World) => unknown

/**
 * Turns a view of one site into a handler. A site out of reach gets the same refusal as one that
 * doesn't exist. Ids are compared as text, since the field is text.
 */
export const ofSite =
  (view: SiteView, refusal: unknown = { success: false, result: null }) =>
  (fields: Fields, world: World, account: Account) => {
    const site = sitesInReach(world, account).find(({ ids }) => String(ids) === fields.siteId)
    return site ? view(site, fields, world) : refusal
  }

export const success = (result: unknown) => ({ success: true, result })
/**
 * Rounds to two decimals: 12.3456 becomes 12.35.
 */
export const kWh = (energy: number) => Math.round(energy * 100) / 100
/**
 * The day's last flow is the present one; there must be at least one.
 */
export const now = (site: Site): Flow => dayUntil(site.plant, new Date()).at(-1)!

export const invertersOf = (world: World, site: Site) =>
  world.devices.filter(({ siteId, inverterType }) => siteId === site.ids && inverterType > 0)

/** The inverters of a site share its sun evenly. */
export const shareOf = (world: World, site: Site) => 1 / Math.max(1, invertersOf(world, site).length)

/** For lists: a site's own energy would take too long to add up. */
export const yieldInAll = ({ plant }: Site) => energyInAll(oneMegawatt).yieldToday * megawattsOf(plant)

/**
 * Null, not 0, tells a site without a battery from one whose battery is empty.
 */
export const batteryCapacity = (site: Site) => (site.plant.batterySize ? now(site).charge : null)

/** An inverter as the lists show it. */
export function inverterRow(world: World, site: Site, device: Device) {
  // With an output of 3000 and three inverters each row shows 1000. A serial number ending in 9
  // gives an inverter that isn't enabled, so that lists have both kinds.
  return {
    wifiSN: device.registrationNumber,
    inverterType: device.inverterType,
    transportType: device.registerProtocol ? 1 : 0,
    enableFlag: device.serial.endsWith('9') ? 0 : 1,
    gridPower: Math.round(now(site).output * shareOf(world, site)),
    batteryFlag: site.plant.batterySize ? 1 : 0,
    batteryCapacity: batteryCapacity(site),
  }
}

/** What the inverters of a site report together. */
export function sampleOf(world: World, site: Site, flow: Flow) {
  // The car's power comes out of the surplus: with 3000 fed in and a ratedPower of 10000 a charger
  // in use takes half, and feedinpower is 1500.
  const totalChargePower = chargerPower(world, site, flow)
  // Rounding one half up and the other down keeps their sum: 4001 splits into 2001 and 2000.
  return {
    uploadTimeValue: timeText(flow.time),
    powerdc1: Math.ceil(flow.pv / 2),
    powerdc2: Math.floor(flow.pv / 2),
    gridpower: flow.output,
    relayPower: flow.load,
    feedinpower: flow.feedIn - totalChargePower,
    epspower: 0,
    batPower1: flow.battery,
    batteryCapacity: site.plant.batterySize ? flow.charge : null,
    totalChargePower,
  }
}
