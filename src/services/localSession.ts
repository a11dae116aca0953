/** What the phone knows of the dongle that it has joined. The passwords stay in memory: never store or log them. */
export const localSession = {
  /** The one that the dongle accepted at the local sign-in. */
  password: '',
  /** Of the device behind it, once that has answered. */
  serial: undefined as string | undefined,
  /** Read by the camera for the local sign-in, which takes it over and empties this. */
  scannedPassword: '',
}

/** A device's serial says whether it is an EV charger. */
export const isCharger = (serial: string | undefined): boolean => serial?.startsWith('SC') === true
