import { type DecodedValues, invAdres } from '@/device/invAdres'
import type { InverterType } from '@/device/inverterType'
import { ifNull } from '@/services/filters'
import type { Code } from '@/services/replies'
import type { RealTimeReply } from '@/services/setapi'
import { persistent } from '@/services/stored'
import type { Reading } from './dataViews'

/** Which inverter it is, and how its real-time words are to be read. */
interface Model {
  inverterType: InverterType
  transportType: Code | null | undefined
}

/** From type 8 on all speak in registers; of the others the dongle tells it by a 1. */
const speaksRegisters = ({ inverterType, transportType }: Model) =>
  Number(inverterType) >= 8 || Number(transportType) === 1

export const modelOf = ({ Information }: RealTimeReply): Model => ({
  inverterType: Information[1],
  transportType: Information[9],
})

/** Nothing for an inverter whose words nobody knows. */
export const valuesOf = (model: Model, { Data }: RealTimeReply): DecodedValues | undefined =>
  speaksRegisters(model) ? invAdres.getRealTimeData(model.inverterType, Data) : invAdres.getOlderData(Data)

export function readingOf(model: Model, reply: RealTimeReply): Reading | undefined {
  const values = valuesOf(model, reply)
  if (!values) return undefined
  const [, , serial, olderSerial, dsp, olderDsp, arm, olderArm] = reply.Information
  return speaksRegisters(model)
    ? { values, serial, dsp, arm }
    : { values, serial: olderSerial, dsp: ifNull(olderDsp), arm: ifNull(olderArm) }
}

/** The other tabs and the settings pages follow the inverter that answered last. */
export function selectInverter(reply: RealTimeReply): void {
  const model = modelOf(reply)
  const [moduleType, workMode] = reply.Information.slice(10)
  persistent.set('inverterType', model.inverterType ?? '')
  persistent.set('transportType', speaksRegisters(model) ? 1 : (model.transportType ?? ''))
  persistent.set('dongleModType', moduleType ?? '')
  persistent.set('dongleWorkMode', workMode ?? '')
  persistent.set('sn', reply.SN || reply.sn || '')
}

export const selectedModel = (): Model => ({
  inverterType: persistent.get('inverterType'),
  transportType: persistent.get('transportType'),
})

/** A dongle that can't reach its inverter, or wasn't given its password, answers otherwise. */
export const hasReading = (reply: Partial<RealTimeReply>): reply is RealTimeReply =>
  Array.isArray(reply.Information) && Array.isArray(reply.Data)
