/*
 * Shows wallbox chargers: their state, their power and energy, and their past charges. The figures
 * start from charge, which gives a charger's site, its present power and the flows of the day.
 * Past charges and the longer reports are worked out instead from the energy of the site's plant,
 * turned into charged energy by chargedEnergy. Views of a single charger pass through ofCharger,
 * which finds the device and checks the account before the view runs.
 */
import { charge, chargedEnergy, chargingPower, isStopped } from '../devices/charging.ts'
import type { Device } from '../devices/device.ts'
import type { Account, World } from '../world.ts'
import { type CloudEndpoints, type Fields, page, timeText } from './endpoints.ts'
import { energyOfDay, report } from './energy.ts'

function stateText(device: Device, power: number) {
  // The order matters: being offline outranks a power above zero, and a charger counts as stopped
  // or available only when no power flows.
  if (device.charger?.isOffline) return 'Desconectado'
  if (power > 0) return 'Carregando'
  return isStopped(device) ? 'Parado' : 'Disponível'
}

/** A charger as the lists show it. */
export function chargerRow(world: World, device: Device) {
  // The device must have a charger. Its remaining fields are spread last in the row, so they win
  // over a field of the same name.
  const { site, power, energy } = charge(world, device)
  const { isOffline, ...kind } = device.charger!
  return {
    id: device.serial,
    pileSn: device.serial,
    wifiSn: device.registrationNumber,
    pileType: 1,
    onLineStatus: isOffline ? 0 : 1,
    deviceStateStr: stateText(device, power),
    chargeEnergy: energy,
    siteIds: site.ids,
    siteId: site.ids,
    siteName: site.siteName,
    ...kind,
  }
}

const chargersOf = (world: World, owner: number) =>
  world.devices.filter(
    ({ charger, siteId }) => charger && world.sites.some(({ ids, ownerId }) => ids === siteId && ownerId === owner),
  )

/** The last 25 charges, a day each. */
function records({ site, flows }: ReturnType<typeof charge>) {
  // Zero flows make the count zero, so such a charger has no history either.
  const count = flows.length && 25
  return Array.from({ length: count }, (_, index) => {
    const day = new Date()
    // Index 0 is yesterday. A day below 1 rolls back into the month before, which is why year and
    // month are read again afterwards.
    day.setDate(day.getDate() - index - 1)
    const [year, month, date] = [day.getFullYear(), day.getMonth() + 1, day.getDate()]
    // These days have all begun, so energyOfDay has a value for each.
    const electric = chargedEnergy(site, energyOfDay(site.plant, year, month, date)!)
    // At 2.2 kW, 5.5 kWh take 150 minutes, shown as 2 hours and 30 minutes.
    const minutes = Math.round((electric / 2.2) * 60)
    return {
      electric,
      durationHour: Math.floor(minutes / 60),
      durationMinute: minutes % 60,
      startTimeStr: timeText(new Date(year, month - 1, date, 9, (date * 7) % 60)),
    }
  })
}

type ChargerView = (device: Device, fields: Fields, world: World) => unknown

/** An installer may see every charger, an owner the own ones. */
const ofCharger =
  (view: ChargerView) =>
  (fields: Fields, world: World, { userType, userId }: Account) => {
    // An unknown serial and a charger of somebody else get the same null.
    const device = world.devices.find(({ serial, charger }) => charger && serial === fields.pileSn)
    const isAllowed = device && (userType === 3 || chargersOf(world, userId).includes(device))
    return isAllowed ? view(device, fields, world) : null
  }

export const chargers: CloudEndpoints = {
  signedIn: {
    '/devchargepile/getPage': ({ userId }, world, account) =>
      account.userType === 3 || String(account.userId) === userId
        ? chargersOf(world, Number(userId)).map(device => chargerRow(world, device))
        : [],

    '/devchargepile/getFlowChartData': ofCharger((device, _, world) => {
      const { now, power, energy, minutes, connector } = charge(world, device)
      // The charger's power comes off what the site feeds in and so ends up in the load. With an
      // output of 3000, a feed-in of 1000 and a charger at 800, the feed-in shown is 200 and the
      // load 2800.
      const feedInPower = now.feedIn - power
      return {
        systemPower: now.output,
        feedInPower,
        loadPower: now.output - feedInPower,
        chargePower: power,
        chargeStatusStr: stateText(device, power),
        chargeMode: device.words[1],
        chargeEnergy: energy,
        chargeDuration: `${Math.floor(minutes / 60)}h ${minutes % 60}min`,
        cpState: connector,
      }
    }),

    '/devchargeindex/getYield': ofCharger((device, { reportType, year, month }, world) => {
      const { site, flows } = charge(world, device)
      // Type 1 is the power curve of the day; the other types give bars of energy.
      if (reportType === '1') {
        const returnList = flows.map(({ time, feedIn }) => ({
          timeStringVal: timeText(time),
          power: chargingPower(site, feedIn),
        }))
        return { returnList }
      }
      // A day that hasn't begun has no energy, and its yield stays undefined instead of being
      // converted.
      const bars = flows.length ? report(site.plant, Number(reportType), Number(year), Number(month)) : []
      return {
        returnList: bars.map(({ time, energy }) => ({ abscissa: time, yield: energy && chargedEnergy(site, energy) })),
      }
    }),

    '/devchargerecord/getPage': ofCharger((device, fields, world) => page(records(charge(world, device)), fields)),
  },
}
