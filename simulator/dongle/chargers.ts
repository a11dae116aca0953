import { carryOut } from '../orders.ts'
import type { DongleKinds, DongleRequest } from './index.ts'

type Numbers = readonly number[]

/** Eight numbers of a period as the charger keeps them: in five words. */
const slot = ([
  type = 0,
  enabled = 0,
  days = 0,
  startMinute = 0,
  startHour = 0,
  endMinute = 0,
  endHour = 0,
  power = 0,
]: Numbers) => [enabled * 256 + type, days, startHour * 256 + startMinute, endHour * 256 + endMinute, power]

function payload<Payload>({ fields, device }: DongleRequest): Payload | undefined {
  try {
    return device.charger && JSON.parse(fields.data ?? '')
  } catch {
    return undefined
  }
}

/** What a charger takes without its password. */
export const chargerKinds: DongleKinds = {
  /** The periods in which it is restricted, six at most; the slots behind them are emptied. */
  offpeakPeriod: request => {
    const periods = payload<{ period: number; data: Numbers }[]>(request)
    if (!Array.isArray(periods) || periods.length > 6) return 'N'
    const words = periods.toSorted((one, other) => one.period - other.period).flatMap(({ data }) => slot(data))
    const registers = Array.from({ length: 30 }, (_, index) => ({ reg: 40 + index, val: words[index] ?? 0 }))
    return carryOut(request.world, 'dongle', request.device, { optType: 'offpeakPeriod', registers }) ? 'Y' : 'N'
  },

  /** Who manages it. */
  OCPPServerAndChargerId: request => {
    const manager = payload<{ OCPPServer: string; OCPPChargerId: string }>(request)
    if (!manager?.OCPPServer || !manager.OCPPChargerId) return 'N'
    const { world, device } = request
    device.manager = { OCPPServer: manager.OCPPServer, OCPPChargerId: manager.OCPPChargerId }
    world.writes.push({
      road: 'dongle',
      device: device.serial,
      optType: 'OCPPServerAndChargerId',
      registers: [],
      fields: { ...device.manager },
    })
    return 'Y'
  },
}
