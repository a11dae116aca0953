import { type DecodedValues, invAdres } from '@/device/invAdres'
import { type InverterKind, speaksRegisters } from '@/device/models'
import { router } from '@/navigation/router'
import { serialIn } from '@/services/dongle'
import { ifNull } from '@/services/filters'
import { isCharger, localSession } from '@/services/localSession'
import { chooseInverter } from '@/services/presentDevice'
import type { RealTimeReply } from '@/services/setapi'
import { persistent } from '@/services/stored'
import type { Reading } from './dataViews'
import { isAtDongle } from './routes'

const inverterIn = ({ Information }: RealTimeReply): InverterKind => ({
  inverterType: Information[1],
  transportType: Information[9],
})

/** Nothing for an inverter whose words nobody knows. */
export const valuesOf = (reply: RealTimeReply): DecodedValues | undefined =>
  speaksRegisters(inverterIn(reply))
    ? invAdres.getRealTimeData(inverterIn(reply).inverterType, reply.Data)
    : invAdres.getOlderData(reply.Data)

export function readingOf(reply: RealTimeReply): Reading | undefined {
  const values = valuesOf(reply)
  if (!values) return undefined
  const [, , serial, olderSerial, dsp, olderDsp, arm, olderArm] = reply.Information
  return speaksRegisters(inverterIn(reply))
    ? { values, serial, dsp, arm }
    : { values, serial: olderSerial, dsp: ifNull(olderDsp), arm: ifNull(olderArm) }
}

/** The pages at the dongle are for the device that has answered there. */
export function meetDevice(reply: Partial<RealTimeReply>): void {
  const sn = serialIn(reply)
  if (!sn) return
  if (hasReading(reply) && !isCharger(sn)) {
    const inverter = inverterIn(reply)
    localSession.device = { sn, ...inverter, ...(speaksRegisters(inverter) && { transportType: 1 }) }
    const [moduleType, workMode] = reply.Information.slice(10)
    persistent.set('dongleModType', moduleType ?? '')
    persistent.set('dongleWorkMode', workMode ?? '')
  }
  // An inverter that is busy tells no more than its serial.
  localSession.device ??= { sn }
  // Whoever has left its pages may have chosen another one in the cloud; they choose this one when they open.
  if (isAtDongle(router.currentRoute.value.path)) chooseInverter(localSession.device)
}

/** A dongle that can't reach its inverter, or wasn't given its password, answers otherwise. */
export const hasReading = (reply: Partial<RealTimeReply>): reply is RealTimeReply =>
  Array.isArray(reply.Information) && Array.isArray(reply.Data) && reply.Data.length > 0
