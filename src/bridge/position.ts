import { phoneState, simulatedPhone } from './simulatedPhone'

export interface Position {
  latitude: number
  longitude: number
}

/** Where the phone is. Rejects when its user doesn't allow that, or when it isn't found in so many milliseconds. */
export async function findPosition(timeout: number): Promise<Position> {
  if (simulatedPhone) {
    const phone = await phoneState()
    if (phone.location === 'refused') throw new Error('Location access is off')
    return phone
  }
  const { Geolocation } = await import('@capacitor/geolocation')
  const { coords } = await Geolocation.getCurrentPosition({ enableHighAccuracy: true, maximumAge: 3000, timeout })
  return coords
}

/** Whether the app may know exactly where the phone is; asks the user who hasn't allowed it yet. */
export async function mayKnowPlace(): Promise<boolean> {
  if (simulatedPhone) return (await phoneState()).location === 'precise'
  const { Geolocation } = await import('@capacitor/geolocation')
  const isAllowed = () =>
    Geolocation.checkPermissions().then(
      ({ location }) => location === 'granted',
      // The phone's location is off.
      () => false,
    )
  if (await isAllowed()) return true
  // The phone asks its user for all that it lacks to find itself. Whether it does so in time doesn't matter.
  await findPosition(1000).catch(() => undefined)
  return isAllowed()
}
