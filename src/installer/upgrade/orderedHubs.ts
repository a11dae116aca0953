import { perLaunch } from '@/services/stored'

/** Registration numbers of the Gridnooks that were sent an upgrade in this launch. */
export const orderedHubs = (): string[] => JSON.parse(perLaunch.get('upgradeArr') ?? '[]')

export const rememberHub = (registrationNumber: string): void =>
  perLaunch.set('upgradeArr', JSON.stringify([...new Set([...orderedHubs(), registrationNumber])]))
