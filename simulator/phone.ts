import { homeNetwork, type Phone, type World } from './world.ts'

/** The networks in reach: the one at home, and the access point of every dongle. */
export const networksInReach = (world: World) => [
  homeNetwork,
  ...world.dongles.map(({ registrationNumber }) => `Wifi_${registrationNumber}`),
]

interface PhoneChange extends Partial<Phone> {
  /** The app leaves this network; the phone then goes home by itself. */
  left?: string
}

/** Changes what is given. The phone's own address follows the network; a network out of reach is refused. */
export function changePhone(world: World, { left, ...change }: PhoneChange): boolean {
  const { phone } = world
  if (change.network && !networksInReach(world).includes(change.network)) return false
  Object.assign(phone, change)
  if (left === phone.network || phone.staysHome) phone.network = homeNetwork
  phone.address = change.address ?? ownAddress(world)
  return true
}

function ownAddress({ phone, dongles }: World) {
  if (!phone.network) return ''
  const dongle = dongles.find(({ registrationNumber }) => phone.network === `Wifi_${registrationNumber}`)
  if (!dongle) return '192.168.0.23'
  return dongle.address === 0 ? '10.10.100.150' : '192.168.10.150'
}
