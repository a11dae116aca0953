/** The password that the dongle accepted at the local sign-in. It stays in memory: never store or log it. */
export const localSession = { password: '' }
