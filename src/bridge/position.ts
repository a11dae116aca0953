import { phoneState, simulatedPhone } from './simulatedPhone'

export interface Position {
  latitude: number
  longitude: number
}

/** Where the phone is. Rejects when its user doesn't allow that, or when it isn't found in so many milliseconds. */
export async function findPosition(timeout: number): Promise<Position> {
  if (simulatedPhone) {
    const phone = await phoneState()
    if (!phone.locationAllowed) throw new Error('Location access is off')
    return phone
  }
  const { Geolocation } = await import('@capacitor/geolocation')
  const { coords } = await Geolocation.getCurrentPosition({ enableHighAccuracy: true, maximumAge: 3000, timeout })
  return coords
}

/** Whether the app may know exactly where the phone is. Rejects while the phone's location is off. */
export async function isPlaceAllowed(): Promise<boolean> {
  if (simulatedPhone) return (await phoneState()).locationAllowed
  const { Geolocation } = await import('@capacitor/geolocation')
  return (await Geolocation.checkPermissions()).location === 'granted'
}
