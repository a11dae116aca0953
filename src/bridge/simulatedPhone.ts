import { configuration } from '@/configuration'

/** The phone of the simulated world, which lends a browser the functions that it lacks. */
interface SimulatedPhone {
  network: string
  address: string
  location: 'precise' | 'approximate' | 'refused'
  photosAllowed: boolean
  bluetooth: 'on' | 'refused' | 'off' | 'missing' | 'withoutLocation'
  latitude: number
  longitude: number
}

/** Where it answers; undefined in an app for a real service. */
export const { simulatedPhone } = configuration

/** Tells its state, after the change if there is one. Rejects what the simulated world doesn't allow. */
export async function phoneState(change?: Partial<SimulatedPhone> & { left?: string }): Promise<SimulatedPhone> {
  const reply = await fetch(simulatedPhone!, change && { method: 'POST', body: JSON.stringify(change) })
  if (!reply.ok) throw new Error(await reply.text())
  return reply.json()
}
