import pLimit from 'p-limit'
import { mayKnowPlace } from '@/bridge/position'
import { wifi } from '@/bridge/wifi'
import { configuration } from '@/configuration'
import { reachDongle } from './http'

/** A phone is in one network at a time: whoever wants to change it waits for the change before. */
const inTurn = pLimit(1)

const accessPointOf = (registrationNumber: string) => `Wifi_${registrationNumber}`
/** Homes have such names too, but none with a registration number. */
const isAccessPoint = (network: string) => /^Wifi_(?=.*\d)[A-Z\d]{7,}$/.test(network)

/** The phone tells about its networks only when the app may know exactly where it is. */
export class LocationOff extends Error {}

/**
 * Name of the network at home, which the phone is in once it has left the last dongle: empty when it is in none or in a
 * dongle's own, undefined when it doesn't tell.
 */
export async function homeNetwork(): Promise<string | undefined> {
  if (!(await mayKnowPlace())) return undefined
  const network = await inTurn(wifi.network).catch(() => '')
  return isAccessPoint(network) ? '' : network
}

/** The phone is in another network than the one that counts, or in none. */
export class AnotherNetwork extends Error {}

/** Rejects unless the phone is in this dongle's own network. */
export async function confirmNetwork(registrationNumber: string): Promise<void> {
  const network = await wifi.network().catch(() => undefined)
  if (network !== accessPointOf(registrationNumber)) throw new AnotherNetwork()
}

/** Tries again and again for some seconds, until it succeeds or the signal ends it. */
async function patiently<Result>(attempt: () => Promise<Result>, signal?: AbortSignal): Promise<Result> {
  const end = Date.now() + 10_000
  for (;;) {
    try {
      return await attempt()
    } catch (error) {
      if (signal?.aborted || Date.now() >= end) throw error
      await new Promise(resolve => setTimeout(resolve, 500))
    }
  }
}

/** Brings the phone into a dongle's own network. Rejects when it ends up elsewhere, or the signal came first. */
export async function joinDongle(registrationNumber: string, signal: AbortSignal): Promise<void> {
  if (!(await mayKnowPlace())) throw new LocationOff()
  await inTurn(async () => {
    signal.throwIfAborted()
    await wifi.join(accessPointOf(registrationNumber)).catch(() => {
      throw new AnotherNetwork()
    })
    await patiently(() => confirmNetwork(registrationNumber), signal)
  })
  signal.throwIfAborted()
}

// Where there is nothing to leave, all is well.
const leave = (network: () => string | Promise<string>) =>
  inTurn(async () => {
    await wifi.leave(await network())
  }).catch(() => undefined)

export const leaveDongle = (registrationNumber: string): Promise<void> => leave(() => accessPointOf(registrationNumber))
export const leaveNetwork = (): Promise<void> => leave(wifi.network)

/** Which of its two addresses the dongle has for a phone in its network. Rejects when the phone can't reach it. */
export async function addressOfDongle(): Promise<0 | 1> {
  const own = await wifi.ownAddress().catch(() => undefined)
  if (own) return own.includes(configuration.secondDongleNetwork) ? 1 : 0
  // At its first request an iPhone asks its user whether the app may use the local network, and refuses meanwhile.
  return patiently(findDongle)
}

/** The address at which a dongle answers. */
async function findDongle() {
  const found = new AbortController()
  const ask = async (address: 0 | 1) => {
    await reachDongle(address, found.signal)
    return address
  }
  return Promise.any([ask(0), ask(1)]).finally(() => found.abort())
}
