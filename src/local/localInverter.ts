import { type DecodedValues, invAdres } from '@/device/invAdres'
import { type InverterKind, speaksRegisters } from '@/device/models'
import { serialIn } from '@/services/dongle'
import { ifNull } from '@/services/filters'
import { chooseInverter } from '@/services/presentDevice'
import type { RealTimeReply } from '@/services/setapi'
import { persistent } from '@/services/stored'
import type { Reading } from './dataViews'

export const inverterIn = ({ Information }: RealTimeReply): InverterKind => ({
  inverterType: Information[1],
  transportType: Information[9],
})

/** Nothing for an inverter whose words nobody knows. */
export const valuesOf = (inverter: InverterKind, { Data }: RealTimeReply): DecodedValues | undefined =>
  speaksRegisters(inverter) ? invAdres.getRealTimeData(inverter.inverterType, Data) : invAdres.getOlderData(Data)

export function readingOf(inverter: InverterKind, reply: RealTimeReply): Reading | undefined {
  const values = valuesOf(inverter, reply)
  if (!values) return undefined
  const [, , serial, olderSerial, dsp, olderDsp, arm, olderArm] = reply.Information
  return speaksRegisters(inverter)
    ? { values, serial, dsp, arm }
    : { values, serial: olderSerial, dsp: ifNull(olderDsp), arm: ifNull(olderArm) }
}

/** The other tabs and the settings pages follow the inverter behind the dongle. */
export function selectInverter(reply: RealTimeReply): void {
  const { inverterType, transportType } = inverterIn(reply)
  const [moduleType, workMode] = reply.Information.slice(10)
  persistent.set('dongleModType', moduleType ?? '')
  persistent.set('dongleWorkMode', workMode ?? '')
  chooseInverter({
    sn: serialIn(reply) ?? '',
    inverterType,
    transportType: speaksRegisters({ inverterType, transportType }) ? 1 : transportType,
  })
}

/** A dongle that can't reach its inverter, or wasn't given its password, answers otherwise. */
export const hasReading = (reply: Partial<RealTimeReply>): reply is RealTimeReply =>
  Array.isArray(reply.Information) && Array.isArray(reply.Data)
