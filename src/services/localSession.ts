/** Passwords of the dongle that the phone has joined. They stay in memory: never store or log them. */
export const localSession = {
  /** The one that the dongle accepted at the local sign-in. */
  password: '',
  /** Read by the camera for the local sign-in, which takes it over and empties this. */
  scannedPassword: '',
}
