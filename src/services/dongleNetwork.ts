import pLimit from 'p-limit'
import { findPosition } from '@/bridge/position'
import { wifi } from '@/bridge/wifi'
import { configuration } from '@/configuration'

/** A phone is in one network at a time: whoever wants to change it waits for the change before. */
const inTurn = pLimit(1)

const accessPointPrefix = 'Wifi_'
const accessPointOf = (registrationNumber: string) => accessPointPrefix + registrationNumber

/** The phone tells about its networks only when the app may know where it is. */
export class LocationOff extends Error {}

const locationOn = (timeout: number) =>
  findPosition(timeout).then(
    () => true,
    () => false,
  )

/**
 * Name of the network at home, which the phone is in once it has left the last dongle: empty when it is in none or in a
 * dongle's own, undefined when it doesn't tell.
 */
export async function homeNetwork(locationTimeout: number): Promise<string | undefined> {
  if (!(await locationOn(locationTimeout))) return undefined
  const network = await inTurn(wifi.network).catch(() => '')
  return network.startsWith(accessPointPrefix) ? '' : network
}

/** Brings the phone into a dongle's own network. Rejects when it ends up elsewhere, or the signal came first. */
export async function joinDongle(
  registrationNumber: string,
  { locationTimeout, signal }: { locationTimeout: number; signal: AbortSignal },
): Promise<void> {
  if (!(await locationOn(locationTimeout))) throw new LocationOff()
  await inTurn(async () => {
    signal.throwIfAborted()
    const accessPoint = accessPointOf(registrationNumber)
    await wifi.join(accessPoint)
    if ((await wifi.network()) !== accessPoint) throw new Error('The phone went to another network')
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

/** Which of its two addresses the dongle has for a phone in its network. Rejects when the phone has no address. */
export async function addressOfDongle(): Promise<0 | 1> {
  return (await wifi.ownAddress()).includes(configuration.secondDongleNetwork) ? 1 : 0
}
