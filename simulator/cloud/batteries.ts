/*
 * Derives battery readings from the simulated power flow of a site. The flow belongs to the whole
 * site, so an inverter's part comes from multiplying the battery's power by the inverter's share,
 * while the charge is the same for each of them. The present state and the curve of a day go
 * through the same sample, which keeps their figures consistent. A site whose plant has no battery
 * size answers with empty lists.
 */
import type { Device } from '../devices/device.ts'
import { dayUntil, type Flow } from '../devices/power.ts'
import type { Site, World } from '../world.ts'
import { type CloudEndpoints, type Fields, timeText } from './endpoints.ts'
import { invertersOf, now, ofSite, shareOf, success } from './siteView.ts'

const daysSinceFitted = 400

/**
 * Gives 2, 4, 6 or 8: type 5 has 4 modules. The number is even, since the serials are handed out
 * per pair, and it stays within the 8 that info goes through.
 */
const modulesOf = ({ inverterType }: Device) => 2 + 2 * (inverterType % 4)
/** The oldest inverters still work with lead. */
const isLithium = ({ inverterType }: Device) => inverterType > 4

/** One inverter's battery, from the flow of its site. */
function sample(flow: Flow, share: number) {
  // A charge of 100 gives 54 V. With a battery power of 4000 and a share of 0.5, the power is
  // 2000, the current 37 and the temperature 21 + 5 + 5 = 31. The temperature takes the power
  // without its sign, so charging and discharging warm alike.
  const batVoltage1 = Math.round((47.5 + flow.charge * 0.065) * 10) / 10
  const batPower1 = Math.round(flow.battery * share)
  return {
    batVoltage1,
    batPower1,
    current: Math.round((batPower1 / batVoltage1) * 10) / 10,
    temperature: Math.round((21 + flow.charge / 20 + Math.abs(batPower1) / 400) * 10) / 10,
    batteryCapacity: flow.charge,
  }
}

/**
 * Undefined for a site without a battery, even when the serial is right.
 */
const carrier = (world: World, site: Site, serial: string | undefined) =>
  site.plant.batterySize ? invertersOf(world, site).find(device => device.serial === serial) : undefined

function info(device: Device, site: Site, share: number) {
  const flow = now(site)
  const { batVoltage1, batPower1, ...values } = sample(flow, share)
  const modules = Array.from({ length: 8 }, (_, index) => index + 1).filter(module => module <= modulesOf(device))
  // Module 0 is the master. With 4 modules, slave1_2SN ends in 01 and slave3_4SN in 03: a pair
  // goes by its first module.
  const serial = (module: number) => `B${device.serial.slice(1, 9)}${String(module).padStart(2, '0')}`
  return {
    ...values,
    voltage: batVoltage1,
    power: batPower1,
    lastUpdateTimes: timeText(flow.time),
    masterSN: serial(0),
    batteryMasterVer: '2.14',
    batterySlaveNum: modules.length,
    ...Object.fromEntries(modules.map(module => [`batterySlaveVer${module}`, '2.08'])),
    ...Object.fromEntries(
      modules.filter(module => module % 2).map(module => [`slave${module}_${module + 1}SN`, serial(module)]),
    ),
  }
}

/** The samples of a day as far as it has gone; none before the battery was fitted. */
function dayOf(site: Site, share: number, { datestr = '' }: Fields) {
  // Without a date the year becomes 0, which Date takes for 1900, so the check below answers with
  // an empty list.
  const [year = 0, month = 1, day = 1] = datestr.split('-').map(Number)
  const [midnight, nextMidnight] = [new Date(year, month - 1, day), new Date(year, month - 1, day, 23, 59)]
  const present = new Date()
  if (midnight > present || midnight.getTime() < present.getTime() - daysSinceFitted * 86_400_000) return []
  // Today's curve stops at the present moment, an earlier day's at 23:59. The slice keeps the
  // hours and minutes of the text.
  return dayUntil(site.plant, nextMidnight > present ? present : nextMidnight).map(flow => ({
    time: timeText(flow.time).slice(11, 16),
    ...sample(flow, share),
  }))
}

export const batteries: CloudEndpoints = {
  signedIn: {
    '/mysitenew/getBatteryData.do': ofSite((site, _, world) => {
      const { batteryCapacity, batPower1 } = sample(now(site), shareOf(world, site))
      const carriers = site.plant.batterySize ? invertersOf(world, site) : []
      return success(
        carriers.map(device => ({
          inverterSn: device.serial,
          wsn: device.registrationNumber,
          inverterType: device.inverterType,
          batteryCapacity,
          batPower1,
          batteryType: isLithium(device) ? 1 : 0,
        })),
      )
    }),

    '/mysite/getBatteryInfo': ofSite((site, { inverterSn }, world) => {
      const device = carrier(world, site, inverterSn)
      return success(device ? [info(device, site, shareOf(world, site))] : [])
    }),

    '/battery/getBatteryData': ofSite((site, fields, world) =>
      success(carrier(world, site, fields.sn) ? dayOf(site, shareOf(world, site), fields) : []),
    ),

    '/battery/getTempType': () => 0,
  },
}
