import { RealtimeRecordCharger } from './chargerWords'
import { decode, type Words } from './realtime'

export const evAdres = {
  getRealTimeData: (words: Words) => decode(RealtimeRecordCharger, words),
}

export type ChargerValues = ReturnType<typeof evAdres.getRealTimeData>
