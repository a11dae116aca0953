import { homeNetwork } from '../world.ts'
import type { DongleKinds, DongleRequest } from './index.ts'

interface Told {
  ssid: string
  password: string
  /** Only "cfgWiFi" tells how to get an address. */
  DHCP?: Record<string, string | number>
}

function told({ fields, dongle, world }: DongleRequest): Told | undefined {
  try {
    const network: Told = JSON.parse(fields.data ?? '')
    const { ssid, DHCP } = network
    world.writes.push({
      road: 'dongle',
      device: dongle.registrationNumber,
      optType: fields.optType!,
      registers: [],
      fields: { ssid, password: '****', ...(DHCP && { DHCP: JSON.stringify(DHCP) }) },
    })
    return network
  } catch {
    return undefined
  }
}

/** How a dongle gets into the network at home. */
export const homeNetworkKinds: DongleKinds = {
  cfgWiFi: request => {
    const network = told(request)
    if (!network) return 'N'
    request.dongle.joining = { network: network.ssid, steps: 0 }
    return 'Y'
  },

  /** Takes the network, or tells how far the dongle has got into the one that it took before: a step each time. */
  ssidAndPwd: request => {
    const { dongle, device } = request
    const { joining } = dongle
    if (!joining || !device.registerProtocol) {
      const inReach = told(request)?.ssid === homeNetwork
      if (inReach) dongle.network = homeNetwork
      return inReach ? 'Y' : 'N'
    }
    joining.steps = Math.min(joining.steps + 1, joining.network === homeNetwork ? 3 : 1)
    if (joining.steps === 3) dongle.network = homeNetwork
    const reached = (step: number) => (joining.steps >= step ? 1 : 0)
    return { data: { Inverter: reached(1), router: reached(2), mqtt: reached(3) } }
  },
}
