import { askDongle, type NewDongle } from '@/services/dongle'
import { addressOfDongle } from '@/services/dongleNetwork'
import { isOne } from '@/services/replies'
import { accepted } from '@/services/setapi'
import { perLaunch } from '@/services/stored'

export interface HomeNetwork {
  ssid: string
  password: string
}

let known: string | undefined

/** Takes note of the phone's network, and tells whether it was in another one the last time. */
export function noteNetwork(network: string): boolean {
  const isNew = known !== undefined && known !== network
  known = network
  return isNew
}

/** A fixed address in the home network: the key that keeps each field between the screens, and the dongle's name of it. */
export const addressFields = [
  { key: 'ipaddress', name: 'ip', label: 'IP_address' },
  { key: 'subnetmask', name: 'netmask', label: 'Sub_netmask' },
  { key: 'defaultGateway', name: 'gw', label: 'Default_gateway' },
  { key: 'PreferDNSServer', name: 'PreDnsSvr', label: 'Preferred_DNS_Server' },
  { key: 'StandbyDNSServer', name: 'SecDnsSvr', label: 'Standby_DNS_Server' },
] as const

/** With `en` 1 the router gives the dongle its address, and the fields don't count. */
export type Addressing = { en: 0 | 1 } & Record<(typeof addressFields)[number]['name'], string>

export const automaticAddress: Addressing = { en: 1, ip: '', netmask: '', gw: '', PreDnsSvr: '', SecDnsSvr: '' }

export function keepAddressing(addressing: Addressing): void {
  perLaunch.set('wifiConnect_checked', addressing.en === 1)
  for (const { key, name } of addressFields) perLaunch.set(key, addressing[name])
}

export function keptAddressing(): Addressing {
  const addressing = { ...automaticAddress }
  if (perLaunch.get('wifiConnect_checked') === 'false') addressing.en = 0
  for (const { key, name } of addressFields) addressing[name] = perLaunch.get(key) ?? ''
  return addressing
}

export const forgetAddressing = (): void =>
  perLaunch.remove('wifiConnect_checked', ...addressFields.map(({ key }) => key))

/** The steps of a dongle that was told a network: it talks to its device, to the router, to the cloud service. */
export type Steps = [device: boolean, router: boolean, cloud: boolean]

const allSteps: Steps = [true, true, true]

/**
 * Tells a dongle the home network, or asks how far it has got into it. Some answer by their steps, others only yes or
 * no: all steps or none. Undefined when the answer is neither.
 */
export async function askSteps(
  dongle: NewDongle,
  { ssid, password }: HomeNetwork,
  signal: AbortSignal,
): Promise<Steps | 'refused' | undefined> {
  const reply = await askDongle(dongle, { optType: 'ssidAndPwd', data: JSON.stringify({ ssid, password }) }, signal)
  if (typeof reply === 'string') return accepted(reply) ? allSteps : 'refused'
  const flags = reply?.data
  if (!flags) return undefined
  return [isOne(flags.Inverter), isOne(flags.router), isOne(flags.mqtt)]
}

/** Resolves with the way to the dongle once the phone has settled in its network. */
export async function settle(
  registrationNumber: string,
  milliseconds: number,
  signal: AbortSignal,
): Promise<NewDongle> {
  await new Promise<void>((resolve, reject) => {
    const timer = setTimeout(resolve, milliseconds)
    signal.addEventListener('abort', () => {
      clearTimeout(timer)
      reject(signal.reason)
    })
  })
  const address = await addressOfDongle()
  signal.throwIfAborted()
  return { address, registrationNumber }
}
