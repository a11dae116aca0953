import { dayUntil, type Flow } from '../devices/power.ts'
import { energyInAll, energyOfMonth, report } from '../energy.ts'
import type { Account, Site, World } from '../world.ts'
import { chargerInUse, chargerPower } from './chargers.ts'
import type { CloudEndpoints, Fields } from './endpoints.ts'

type SiteView = (site: Site, fields: Fields, world: World) => unknown

/** An installer sees every site, an owner the own ones. */
const ofSite =
  (view: SiteView, refusal: unknown = { success: false, result: null }) =>
  (fields: Fields, world: World, { userType, userId }: Account) => {
    const site = world.sites.find(({ ids }) => String(ids) === fields.siteId)
    return site && (userType === 3 || site.ownerId === userId) ? view(site, fields, world) : refusal
  }

const success = (result: unknown) => ({ success: true, result })
const kWh = (energy: number) => Math.round(energy * 100) / 100
const now = (site: Site): Flow => dayUntil(site.plant, new Date()).at(-1)!

const invertersOf = (world: World, site: Site) =>
  world.devices.filter(({ siteId, inverterType }) => siteId === site.ids && inverterType > 0)

/** The inverters of a site share its sun evenly. */
const shareOf = (world: World, site: Site) => 1 / Math.max(1, invertersOf(world, site).length)

const batteryCapacity = (site: Site) => (site.plant.batterySize ? now(site).charge : null)

const timeText = (time: Date) => {
  const two = (part: number) => String(part).padStart(2, '0')
  const date = [time.getFullYear(), two(time.getMonth() + 1), two(time.getDate())].join('-')
  return `${date} ${two(time.getHours())}:${two(time.getMinutes())}:00`
}

const bars = ({ plant }: Site, { reportType, year, month }: Fields) =>
  report(plant, Number(reportType), Number(year), Number(month))

const dayCurve = ofSite((site, _, world) => {
  const share = shareOf(world, site)
  return dayUntil(site.plant, new Date()).map(({ time, pv, output }) => ({
    uploadTimeValue: timeText(time),
    powerdc: Math.round(pv * share),
    gridpower: Math.round(output * share),
    epsPower: 0,
  }))
}, null)

export const monitoring: CloudEndpoints = {
  signedIn: {
    '/pdtsite/exist': (_, world, { userId }) => ({
      success: world.sites.some(({ ownerId }) => ownerId === userId),
    }),

    '/mysite/getSiteInverterInfo.do': ofSite(({ plant, ...site }) => {
      const today = new Date()
      const { yieldToday } = now({ plant, ...site })
      const totalEnergy = energyInAll(plant).yieldToday
      return success({
        dailyEnergy: kWh(yieldToday),
        monthlyEnergy: kWh(energyOfMonth(plant, today.getFullYear(), today.getMonth() + 1).yieldToday),
        totalEnergy: kWh(totalEnergy),
        CO2Reduction: kWh(totalEnergy * 0.38),
      })
    }),

    '/inverter/getInverterPowerForUser.do': ofSite(site => {
      const { output, pv, feedIn } = now(site)
      return success({ inverterPower: output, pvPower: pv, gridPower: feedIn })
    }),

    '/mysite/getYield': ofSite((site, fields) =>
      success(
        bars(site, fields).map(({ time, energy }) => ({
          time,
          yieldtoday: energy && kWh(energy.yieldToday),
          feedinenergy: energy && kWh(energy.fedIn),
          consumeenergy: energy && kWh(energy.consumed),
          epsEnergy: 0,
        })),
      ),
    ),

    '/devchargepile/existPile': ofSite((site, _, world) => chargerInUse(world, site) !== undefined),

    '/mysite/getFlowChart': ofSite((site, _, world) => {
      const flow = now(site)
      const sample = {
        powerdc1: Math.ceil(flow.pv / 2),
        powerdc2: Math.floor(flow.pv / 2),
        gridpower: flow.output,
        batPower1: flow.battery,
        feedinpower: flow.feedIn - chargerPower(world, site, flow),
        feedinenergy: kWh(energyInAll(site.plant).fedIn),
        consumeenergy: kWh(energyInAll(site.plant).consumed),
      }
      return success([JSON.stringify(sample)])
    }),

    '/mysite/getSiteBatterys': ofSite(site => ({ avgSoc: batteryCapacity(site) })),

    '/devchargepile/getSiteCharge': ofSite((site, _, world) => ({
      totalPower: chargerPower(world, site, now(site)),
      feedinpower: 0,
    })),

    '/mysitenew/getPvData.do': ofSite(site => success({ systemSize: site.capacity, realtimepower: now(site).pv })),

    '/mysitenew/getGridData.do': ofSite((site, _, world) => {
      const flow = now(site)
      const { consumed, fedIn } = flow
      const realtimepower = flow.feedIn - chargerPower(world, site, flow)
      return success({ realtimepower, consumeenergy: kWh(consumed), feedinenergy: kWh(fedIn) })
    }),

    '/inverter/getInverterMeterState': ofSite(() => success({ meter1ComState: 1, meter2ComState: 0 })),

    '/mysitenew/getLoadData.do': ofSite(site => {
      const today = new Date()
      const used = ({ yieldToday, fedIn, consumed }: Pick<Flow, 'yieldToday' | 'fedIn' | 'consumed'>) =>
        kWh(yieldToday - fedIn + consumed)
      return success({
        todayConsumpiton: used(now(site)),
        thisMonthConsumption: used(energyOfMonth(site.plant, today.getFullYear(), today.getMonth() + 1)),
        meter2ComState: 0,
      })
    }),

    '/mysite/getInverterInfo': ofSite((site, _, world) => {
      const { yieldToday, output } = now(site)
      const share = shareOf(world, site)
      return success(
        invertersOf(world, site).map(device => ({
          inverterSN: device.serial,
          wifiSN: device.registrationNumber,
          inverterType: device.inverterType,
          transportType: device.registerProtocol ? 1 : 0,
          enableFlag: 1,
          authorizeFlag: 1,
          todayYield: kWh(yieldToday * share),
          gridPower: Math.round(output * share),
          batteryFlag: site.plant.batterySize ? 1 : 0,
          batteryCapacity: batteryCapacity(site),
        })),
      )
    }),

    '/inverter/getInverterState.do': (fields, world, account) => {
      const device = world.devices.find(({ serial }) => serial === fields.inverterSn)
      return dayCurve({ ...fields, siteId: String(device?.siteId) }, world, account)
    },

    '/inverter/getYield.do': ofSite(
      (site, fields, world) => ({
        returnList: bars(site, fields).map(({ time, energy }) => ({
          time,
          yieldtoday: energy && kWh(energy.yieldToday * shareOf(world, site)),
          epsEnergy: 0,
        })),
      }),
      { returnList: null },
    ),
  },
}
