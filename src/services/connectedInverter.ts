import { onScopeDispose } from 'vue'
import type { Numeric } from './validators'
import type { Clock } from './writers'

/** The inverter that the phone is connected to over Bluetooth. Whatever gets no answer rejects with a `NoAnswer`. */
export interface ConnectedInverter {
  /** Known from its first answer on. */
  readonly inverterType: number | undefined
  realTime(): Promise<readonly number[]>
  settings(): Promise<readonly number[]>
  /** False when it refuses. */
  setRegister(register: number, value: Numeric): Promise<boolean>
  setClock(clock: Clock): Promise<boolean>
  /** Whether it takes a settings password. */
  unlock(password: string): Promise<boolean>
}
/** Opens the inverter for a screen: the pages opened next show this one. */
type Connection = (isWanted: () => boolean) => ConnectedInverter

let connection: Connection | undefined

export const isConnectionOpen = (): boolean => connection !== undefined
export function setConnection(next?: Connection): void {
  connection = next
}

/** To be called while a screen is set up: what the screen still wants when it is left isn't asked for any more. */
export function useConnectedInverter(): ConnectedInverter {
  let isShown = true
  onScopeDispose(() => {
    isShown = false
  })
  if (!connection) throw new Error('No inverter is connected')
  return connection(() => isShown)
}
