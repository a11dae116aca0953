import { RealtimeRecordCharger } from '../../src/device/chargerWords.ts'
import type { Site, World } from '../world.ts'
import type { Device } from './device.ts'
import { dayUntil, type Flow } from './power.ts'
import { encoded } from './realTime.ts'

/** Of several chargers on a site, the first has a car. */
export const chargerInUse = (world: World, site: Site) =>
  world.devices.find(({ siteId, charger }) => siteId === site.ids && charger && !charger.isOffline)

/** The car takes a part of what the sun leaves over, so that all figures of a charger follow from the site's. */
const share = ({ plant }: Site) => Math.min(0.5, 5000 / plant.ratedPower)
export const chargingPower = (site: Site, feedIn: number) => Math.round(Math.max(0, feedIn) * share(site))
export const chargedEnergy = (site: Site, { fedIn }: Pick<Flow, 'fedIn'>) => Math.round(fedIn * share(site) * 100) / 100

/** At home a work mode stops the charge, in public a switch. */
export const isStopped = ({ charger, words }: Device) => words[charger?.typeCharger ? 24 : 1] === 0

/** What the cars of a site draw now, in watts. */
export function chargerPower(world: World, site: Site, { feedIn }: { feedIn: number }) {
  const charger = chargerInUse(world, site)
  return charger && !isStopped(charger) ? chargingPower(site, feedIn) : 0
}

const stepMinutes = 5

/** What a charger does now; energy in kWh. Its connector tells 2 while it charges, and 0 when there is no car. */
export function charge(world: World, device: Device) {
  const site = world.sites.find(({ ids }) => ids === device.siteId)!
  const flows = dayUntil(site.plant, new Date())
  const now = flows.at(-1)!
  if (chargerInUse(world, site) !== device)
    return { site, now, flows: [], power: 0, energy: 0, minutes: 0, connector: 0 }
  const power = chargerPower(world, site, now)
  return {
    site,
    now,
    flows,
    power,
    energy: chargedEnergy(site, now),
    minutes: flows.filter(({ feedIn }) => feedIn > 0).length * stepMinutes,
    connector: power > 0 ? 2 : 0,
  }
}

/** Its real-time words. One with three phases shares the power among them. */
export function chargerWords(world: World, device: Device) {
  const { now, power, energy, minutes, connector } = charge(world, device)
  const { typeCharger, typePower, typePhase, ocppOfflineMode } = device.charger!
  const feedIn = now.feedIn - power
  const phases = typePhase === 0 ? ['A', 'B', 'C'] : ['A']
  const measured = phases.map((phase, index) => {
    const voltage = 221.4 - 0.9 * index
    const [own, grid] = [power / phases.length, feedIn / phases.length]
    return {
      [`Voltage${phase}`]: voltage,
      [`Current${phase}`]: own / voltage,
      [`ChargePower${phase}`]: own,
      [`Extern_Current${phase}`]: grid / voltage,
      [`Extern_Power${phase}`]: grid,
    }
  })
  return encoded(RealtimeRecordCharger, 90, {
    ...Object.assign({}, ...measured),
    DeviceState: power > 0 ? 2 : 0,
    DeviceMode: device.words[1],
    Total_ChargePower: power,
    EQ_Single: energy,
    EQ_Total: 1843.2 + energy,
    Extern_TotalPower: feedIn,
    Temp1_Plug: power > 0 ? 38 : 24,
    Temp2_PCB: 31,
    CP_State: connector,
    ChargingDuration: minutes * 60,
    OCPP_offline_mode: ocppOfflineMode,
    Type_power: typePower,
    Tpye_phase: typePhase,
    Type_charger: typeCharger,
  })
}
