import { evAdres } from '@/device/evAdres'
import { API } from '@/services/api'
import { presentDevice, selectedCharger } from '@/services/presentDevice'
import { language, region } from '@/services/presentSite'
import { isRefusal } from '@/services/replies'
import type { RealTimeReply } from '@/services/setapi'
import { perLaunch } from '@/services/stored'
import { toNumber } from '@/services/validators'
import { type Channel, channels, toInverter } from './kit/channels'
import type { Facts, Protocol } from './kit/page'
import type { MenuRoad } from './kit/roads'

/** What a settings page is for. */
export type DeviceKind = 'inverter' | 'charger' | 'thermlet'

/** What the pages of a charger ask for besides its settings. A code may come as text; what is none is unknown. */
function codes(told: Readonly<Partial<Record<'connector' | 'power' | 'phases', unknown>>>): Facts {
  const numbers = Object.entries(told).map(([name, code]) => [name, toNumber(code)] as const)
  return Object.fromEntries(numbers.filter(([, code]) => !Number.isNaN(code)))
}

function factsAtDongle({ Data, OCPPServer, OCPPChargerId }: Partial<RealTimeReply>): Facts {
  const { CP_State, Type_power, Tpye_phase } = evAdres.getRealTimeData(Data)
  return {
    ...codes({ connector: CP_State.value, power: Type_power.value, phases: Tpye_phase.value }),
    OCPPServer: OCPPServer ?? undefined,
    OCPPChargerId: OCPPChargerId ?? undefined,
  }
}

function chargerInCloud(): Channel {
  const channel = channels.cloud(presentDevice.charger())
  const charger = { ...selectedCharger(), lang: language() }
  const model = codes({ power: perLaunch.get('Type_power'), phases: perLaunch.get('Tpye_phase') })
  return {
    ...channel,
    banner: false,
    noAnswer: 'EVChargerNoResponse',
    async read(learn) {
      if (learn) {
        learn(model)
        // Of a failure the transport tells; the connector then counts as it did.
        API.getEVdetailChar(region(), charger).then(
          reply => isRefusal(reply) || learn(codes({ connector: reply.cpState })),
          () => {},
        )
      }
      return channel.read()
    },
  }
}

/** The road to each kind of device: to the one that the user has opened, or whose dongle the phone has joined. */
export const roadsTo: Readonly<Record<DeviceKind, Readonly<Record<MenuRoad, (protocol?: Protocol) => Channel>>>> = {
  inverter: toInverter,
  charger: {
    cloud: chargerInCloud,
    dongle: () => ({
      ...channels.dongle(presentDevice.behindDongle(), 'register', {
        noAnswer: 'EVChargerNoResponse',
        factsIn: factsAtDongle,
      }),
      opener: () => '/evlocal/localflow',
    }),
  },
  thermlet: {
    cloud: () => ({ ...channels.cloud(presentDevice.thermlet()), banner: false, noAnswer: 'Thermlet.NoResponse' }),
    dongle: () => ({
      ...channels.dongle(presentDevice.behindDongle(), 'register', { noAnswer: 'Thermlet.NoResponse' }),
      opener: () => '/localin',
    }),
  },
}
