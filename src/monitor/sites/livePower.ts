import { onScopeDispose } from 'vue'
import { configuration } from '@/configuration'
import { useRetries, useWhileShown } from '@/navigation/whileShown'
import { API, type SiteInverterRow } from '@/services/api'
import { presentSite, region } from '@/services/presentSite'
import { type Figures, isOne } from '@/services/replies'
import { persistent } from '@/services/stored'

/** Powers in W: of the inverters, their panels, the grid connection, the batteries and the second meter. */
export type LivePower = Figures<'acP' | 'pvP' | 'siteP' | 'batP' | 'm2P'>

/**
 * Hands over the present site's powers as the cloud service pushes them, for as long as the screen exists. To be called
 * while the screen is set up; the function returned connects, in place of the connection there may be.
 */
export function useLivePower(receive: (power: LivePower) => void): () => Promise<boolean> {
  const whileShown = useWhileShown()
  let connection: WebSocket | undefined
  /** How often in a row it ended within moments, even if it told a power. */
  let ends = 0
  let retry: ReturnType<typeof setTimeout>

  function disconnect() {
    clearTimeout(retry)
    if (!connection) return
    connection.onopen = connection.onmessage = connection.onclose = null
    connection.close()
  }
  onScopeDispose(disconnect)

  function connect(subscription: string) {
    disconnect()
    const opened = new WebSocket(address())
    const start = Date.now()
    opened.onopen = () => opened.send(subscription)
    opened.onmessage = ({ data }) => {
      const power = pushedPower(data)
      if (power) receive(power)
    }
    // The service ends it in an orderly way too, when it restarts or nothing was said for long.
    opened.onclose = () => {
      ends = Date.now() - start < moments ? ends + 1 : 1
      retry = setTimeout(() => connect(subscription), pauseAfter(ends))
    }
    connection = opened
  }

  return useRetries(async () => {
    const site = presentSite()
    const { result } = await whileShown(API.tsinverter(region(), { siteId: site.siteId }))
    if (!isOne(result)) return true
    const inverters = await whileShown(API.siteInvList(region(), site))
    if (inverters.success) connect(subscriptionTo(site.siteId, inverters.result))
    return inverters.success === true
  })
}

const moments = 10_000

/**
 * Within 2 s the first time, then within 4 s, 8 s and so on up to a minute: by chance, since a service that restarts ends
 * the connections of all phones at once.
 */
const pauseAfter = (ends: number) => Math.min(2 ** ends, 60) * 1_000 * Math.random()

const subscriptionTo = (siteId: string | null, inverters: readonly SiteInverterRow[]) =>
  JSON.stringify({
    type: 1,
    data: { siteId, devs: inverters.map(({ wifiSN, inverterSN }) => ({ wifiSn: wifiSN, inverterSn: inverterSN })) },
  })

function pushedPower(message: unknown): LivePower | undefined {
  try {
    const { type, tsVo } = JSON.parse(String(message))
    return type === 2 && tsVo ? tsVo : undefined
  } catch {
    return undefined
  }
}

function address(): URL {
  const [first, second] = configuration.webSocketHosts
  const account = encodeURIComponent(persistent.get('accountName') ?? '')
  const host = region() === '0' ? second : first
  const url = new URL(`${host}/websocket/${account}${connectionId()}`, location.href)
  // The simulated service has no host of its own.
  url.protocol = url.protocol.replace('http', 'ws')
  return url
}

/** 32 hexadecimal digits in the service's own form of a random UUID. */
function connectionId(): string {
  const digits = Array.from(crypto.getRandomValues(new Uint8Array(32)), byte => byte % 16)
  digits[14] = 4
  digits[19] = 8 + (digits[19]! % 4)
  digits[8] = digits[13] = digits[18] = digits[23]!
  return digits.map(digit => digit.toString(16)).join('')
}
