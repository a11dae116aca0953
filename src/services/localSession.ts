import type { ChosenInverter } from './presentDevice'

/** What the phone knows of the dongle that the user has signed in to. The passwords stay in memory: never store or log them. */
export const localSession = {
  /** The one that the dongle accepted; none while nobody is signed in. */
  password: '',
  /** The device behind it, once that has answered. The pages at the dongle are for this one. */
  device: undefined as ChosenInverter | undefined,
  /** Read by the camera for the local sign-in, which takes it over and empties this. */
  scannedPassword: '',
}

export function endLocalSession(): void {
  localSession.password = ''
  localSession.device = undefined
}

/** A device's serial says whether it is an EV charger. */
export const isCharger = (serial: string | undefined): boolean => serial?.startsWith('SC') === true
