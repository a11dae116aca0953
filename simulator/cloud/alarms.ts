/*
 * Makes up the alarms of a customer's inverters and answers with advice on each kind of alarm. The
 * list isn't stored: each request builds it afresh from the present time, so an alarm keeps its
 * age while its dates move along with the clock. The advice table also supplies the names in that
 * list, so the message of a listed alarm is itself the key to its advice.
 */
import type { Device } from '../devices/device.ts'
import type { World } from '../world.ts'
import { type CloudEndpoints, page, timeText } from './endpoints.ts'

/** By the name that the service gives an alarm. */
const advice: Record<string, { reason: string; userSuggestion: string }> = {
  'Sobretensão da rede': {
    reason: 'A tensão da rede ultrapassou o limite permitido pela norma local.',
    userSuggestion:
      'O inversor volta a funcionar sozinho quando a tensão se normaliza. Se o alarme se repetir, peça ao instalador que meça a tensão no ponto de conexão.',
  },
  'Perda da rede': {
    reason: 'O inversor não detecta a rede elétrica.',
    userSuggestion: 'Verifique se há falta de energia na região e se o disjuntor CA está ligado.',
  },
  'Falha de isolamento': {
    reason: 'A resistência entre os painéis e a terra está baixa demais, muitas vezes por umidade nos conectores.',
    userSuggestion: 'Não toque nos cabos dos painéis. Peça ao instalador que verifique o cabeamento CC.',
  },
  'Temperatura elevada': {
    reason: 'O inversor reduziu a potência para se resfriar.',
    userSuggestion: 'Mantenha livre o espaço ao redor do inversor e proteja-o do sol direto.',
  },
  // Nobody has written why yet.
  'Comunicação com o medidor interrompida': {
    reason: '',
    userSuggestion: 'Verifique o cabo entre o inversor e o medidor.',
  },
}
/**
 * A new entry in the table joins the cycle of listed alarms as well.
 */
const names = Object.keys(advice)

const count = 25
const hour = 3_600_000

/** An owner's alarms, the latest first: the first is still active. */
function alarmsOf(world: World, userId: number) {
  const sites = world.sites.filter(({ ownerId }) => ownerId === userId)
  const inverters = world.devices.filter(
    ({ siteId, inverterType }) => inverterType > 0 && sites.some(({ ids }) => ids === siteId),
  )
  // With no inverter, the modulo below would give NaN and there would be no device to read from.
  if (!inverters.length) return []
  return Array.from({ length: count }, (_, index) => {
    // With three inverters, the indexes 0, 1, 2 and 3 pick the devices 0, 1, 2 and 0.
    const device: Device = inverters[(index * 7) % inverters.length]!
    // Index 0 was raised 2 hours ago, index 1 33 hours ago and index 24 746 hours ago. An alarm
    // that is over lasted 0.4 hours, or 24 minutes.
    const raised = Date.now() - (index * 31 + 2) * hour
    return {
      inverterSn: device.serial,
      wsn: device.registrationNumber,
      errorMessage: names[index % names.length],
      timeStringVal: timeText(new Date(raised)),
      recoveryTime: index === 0 ? '' : timeText(new Date(raised + 0.4 * hour)),
      siteName: sites.find(({ ids }) => ids === device.siteId)?.siteName,
      deviceType: 1,
    }
  })
}

export const alarms: CloudEndpoints = {
  signedIn: {
    '/alarm/getAlarmData': (fields, world, { userId }) => {
      // Filtering comes before paging, so the total counts the matches alone. Without a serial in
      // the request, each alarm matches.
      const rows = alarmsOf(world, userId).filter(({ inverterSn }) => inverterSn.includes(fields.inverterSn ?? ''))
      return { success: true, result: page(rows, fields) }
    },

    '/alarm/getAlarmMsgNew.do': ({ alarmName = '' }) => advice[alarmName] ?? {},
  },
}
