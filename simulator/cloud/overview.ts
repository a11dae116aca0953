/*
 * Gives a site's income, its powers over the day and the live values that are pushed between
 * samples. Income is the energy of all years times a fixed price: 1000 kWh make R$ 840.
 */
import { chargerPower } from '../devices/charging.ts'
import { dayUntil } from '../devices/power.ts'
import type { Site, World } from '../world.ts'
import type { CloudEndpoints } from './endpoints.ts'
import { energyInAll } from './energy.ts'
import { now, ofSite, sampleOf, success } from './siteView.ts'

const realPerKwh = 0.84

/** Only dongles of the newer protocol report every few seconds. */
const isLive = (world: World, site: Site) =>
  world.devices.some(({ siteId, registerProtocol }) => siteId === site.ids && registerProtocol)

/** A site's powers as they are pushed: between two samples, the house and the clouds move a little. */
export function livePower(world: World, site: Site) {
  const flow = now(site)
  // Moves a power by at most 2 percent either way: 5000 W by up to 100 W. A power of zero stays
  // zero, so panels don't flicker at night.
  const waver = (power: number) => Math.round(power * 0.04 * (Math.random() - 0.5))
  const [sun, house] = [waver(flow.pv), waver(flow.load)]
  // The same change goes into the output and the panels' power, so the two stay in step.
  const output = flow.output + sun
  return {
    acP: output,
    pvP: flow.pv + sun,
    siteP: output - flow.load - house - chargerPower(world, site, flow),
    batP: flow.battery,
    m2P: 0,
  }
}

export const overview: CloudEndpoints = {
  signedIn: {
    '/mysite/electricyPriceIncome.do': ofSite(({ plant }) =>
      success({ currency: 'R$', price: Math.round(energyInAll(plant).yieldToday * realPerKwh * 100) / 100 }),
    ),

    '/mysite/getSiteTotalPower.do': ofSite((site, _, world) =>
      dayUntil(site.plant, new Date()).map(flow => sampleOf(world, site, flow)),
    ),

    '/tsinverter/se': ofSite((site, _, world) => ({ result: isLive(world, site) ? 1 : 0 })),
  },
}
