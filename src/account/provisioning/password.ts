/**
 * The home network's password on its way from the screen that asks for it to the one that hands it to the dongles.
 * Undefined while nobody was asked. It stays in memory: never store or log it.
 */
export const asked: { password?: string } = {}

/** For a screen that needs the password: whoever comes back to it through the history is asked again first. */
export const askFirst = (path: string) => () => asked.password !== undefined || { path, replace: true }
