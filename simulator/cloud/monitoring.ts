/*
 * Answers the monitoring pages: present powers, energies by period and the curve of the day for a
 * site or one of its inverters. Present figures come from the site's flow of this moment, longer
 * periods from the energies summed in the energy module. Both describe the whole site, so views of
 * a single inverter multiply by its share. What chargers draw is taken off the feed-in separately,
 * because the site's flow doesn't include it.
 */
import { chargerInUse, chargerPower } from '../devices/charging.ts'
import { dayUntil, type Flow } from '../devices/power.ts'
import type { Site } from '../world.ts'
import { type CloudEndpoints, type Fields, timeText } from './endpoints.ts'
import { energyInAll, energyOfMonth, report } from './energy.ts'
import { batteryCapacity, inverterRow, invertersOf, kWh, now, ofSite, sampleOf, shareOf, success } from './siteView.ts'

/**
 * Request fields are texts, hence the conversions. Days that haven't begun come back without an
 * energy, which is why the views test it before they convert.
 */
const bars = ({ plant }: Site, { reportType, year, month }: Fields) =>
  report(plant, Number(reportType), Number(year), Number(month))

const dayCurve = ofSite((site, _, world) => {
  // The curve runs from the start of the day to the present and holds one inverter's part of the
  // site's powers.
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
      // The site was taken apart to get at its plant, and now needs it whole again.
      const { yieldToday } = now({ plant, ...site })
      // Covers the present calendar year and the three before it. Days still to come add nothing
      // to the sums, so the month is a total to date as well.
      const totalEnergy = energyInAll(plant).yieldToday
      return success({
        dailyEnergy: kWh(yieldToday),
        monthlyEnergy: kWh(energyOfMonth(plant, today.getFullYear(), today.getMonth() + 1).yieldToday),
        totalEnergy: kWh(totalEnergy),
        CO2Reduction: kWh(totalEnergy * 0.38),
      })
    }),

    '/inverter/getInverterPowerForUser.do': ofSite((site, _, world) => {
      const flow = now(site)
      const { gridpower, feedinpower } = sampleOf(world, site, flow)
      return success({ inverterPower: gridpower, pvPower: flow.pv, gridPower: feedinpower })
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
      const { fedIn, consumed } = energyInAll(site.plant)
      // The totals of all years come after the sample, so they replace any energies of the same
      // name in it.
      const sample = { ...sampleOf(world, site, now(site)), feedinenergy: kWh(fedIn), consumeenergy: kWh(consumed) }
      // The sample travels as JSON text inside a list of one, not as an object.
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
      // Negative while more is drawn than fed in: a feed-in of 1500 with a charger at 2200 gives
      // -700.
      const realtimepower = flow.feedIn - chargerPower(world, site, flow)
      return success({ realtimepower, consumeenergy: kWh(consumed), feedinenergy: kWh(fedIn) })
    }),

    '/inverter/getInverterMeterState': ofSite(() => success({ meter1ComState: 1, meter2ComState: 0 })),

    '/mysitenew/getLoadData.do': ofSite(site => {
      const today = new Date()
      // What the panels made and didn't feed in, plus what came from the grid: 20 made, 12 fed in
      // and 5 drawn make 13 kWh used. It works for a day and for a month, as both carry the same
      // three energies.
      const used = ({ yieldToday, fedIn, consumed }: Pick<Flow, 'yieldToday' | 'fedIn' | 'consumed'>) =>
        kWh(yieldToday - fedIn + consumed)
      return success({
        todayConsumpiton: used(now(site)),
        thisMonthConsumption: used(energyOfMonth(site.plant, today.getFullYear(), today.getMonth() + 1)),
        meter2ComState: 0,
      })
    }),

    '/mysite/getInverterInfo': ofSite((site, _, world) => {
      // Worked out once, since the inverters of a site have equal parts.
      const todayYield = kWh(now(site).yieldToday * shareOf(world, site))
      return success(
        invertersOf(world, site).map(device => ({
          ...inverterRow(world, site, device),
          inverterSN: device.serial,
          authorizeFlag: 1,
          todayYield,
        })),
      )
    }),

    '/inverter/getInverterState.do': (fields, world, account) => {
      // The request names an inverter, but dayCurve needs a site, so the device's site is put into
      // the fields. For an unknown serial that is the text "undefined".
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
