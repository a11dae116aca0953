import type { MessageKey } from '@/messages'
import { confirmNetwork, joinDongle, LocationOff, leaveDongle } from '@/services/dongleNetwork'
import { countDown } from '../countdown'
import { askSteps, type HomeNetwork, settle } from './homeNetwork'

/** How it goes with one of several dongles. What isn't decided yet is undefined. */
export interface BatchRow {
  registrationNumber: string
  busy?: 'joining' | 'initialising'
  joined?: boolean
  configured?: boolean
  secondsLeft?: number
  /** Why it isn't in the home network, as a message key. */
  failure?: MessageKey
}

/** Brings the dongles into the home network, one after the other, until the signal ends it. */
export async function runBatch(rows: BatchRow[], network: HomeNetwork, signal: AbortSignal): Promise<void> {
  let previous: BatchRow | undefined
  for (const row of rows) {
    if (signal.aborted) return
    row.busy = 'joining'
    if (previous) await leaveDongle(previous.registrationNumber)
    await bringIn(row, network, signal)
    if (row.joined && !row.configured && !signal.aborted) {
      // Here too the phone slips out of the dongle's network, and misses its answer.
      await confirmNetwork(row.registrationNumber).catch(() => retryLater(row, network, signal))
    }
    previous = row
  }
}

/** A dongle that takes the home network starts its own anew. */
async function retryLater(row: BatchRow, network: HomeNetwork, signal: AbortSignal) {
  Object.assign(row, { busy: 'joining', failure: undefined })
  await new Promise(resolve => setTimeout(resolve, 10_000))
  if (!signal.aborted) await retry(row, network, signal)
}

export async function retry(row: BatchRow, network: HomeNetwork, signal: AbortSignal): Promise<void> {
  Object.assign(row, { busy: 'joining', joined: undefined, configured: undefined, failure: undefined })
  await leaveDongle(row.registrationNumber)
  await bringIn(row, network, signal)
}

async function bringIn(row: BatchRow, network: HomeNetwork, signal: AbortSignal) {
  row.failure = await joinDongle(row.registrationNumber, signal).then(
    () => undefined,
    error => (error instanceof LocationOff ? 'OpenLocation' : 'WifiConnErr'),
  )
  row.joined = !row.failure
  if (row.joined) {
    row.busy = 'initialising'
    row.configured = await configure(row, network, signal).catch(() => false)
    if (!row.configured) row.failure = 'SettingFaild'
  }
  row.busy = undefined
}

async function configure(row: BatchRow, network: HomeNetwork, signal: AbortSignal) {
  const dongle = await settle(row.registrationNumber, 10_000, signal)
  const stopCounting = countDown(29, left => {
    row.secondsLeft = left ? left + 1 : undefined
  })
  try {
    const steps = await askSteps(dongle, network, signal)
    return Array.isArray(steps) && steps.every(Boolean)
  } finally {
    stopCounting()
    row.secondsLeft = undefined
  }
}
