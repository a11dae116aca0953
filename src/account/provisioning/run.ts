import type { MessageKey } from '@/messages'
import { askDongle, type NewDongle } from '@/services/dongle'
import { AnotherNetwork, joinDongle, LocationOff } from '@/services/dongleNetwork'
import { tipsShow } from '@/services/feedback'
import { type Addressing, askSteps, type HomeNetwork, type Steps, settle } from './homeNetwork'

/** How it goes to bring one dongle into the home network. */
export interface Run {
  /** The phone is in the dongle's own network; then come the dongle's steps. */
  stages: [joined: boolean, ...Steps]
  /** Until the app gives up; only while it counts. */
  secondsLeft?: number
  /** How it has ended, as a message key. */
  outcome?: MessageKey
}

export const newRun = (): Run => ({
  stages: [false, false, false, false],
  secondsLeft: undefined,
  outcome: undefined,
})

/** Brings a dongle into the home network, and notes in `run` how it goes. The function returned gives it up. */
export function startRun(
  run: Run,
  registrationNumber: string,
  network: HomeNetwork,
  addressing: Addressing,
): () => void {
  const ending = new AbortController()
  const { signal } = ending
  const atEnd = (task: () => void) => signal.addEventListener('abort', task)

  function end(outcome: Run['outcome']) {
    ending.abort()
    run.secondsLeft = undefined
    run.outcome = outcome
  }

  async function bringIn() {
    await joinDongle(registrationNumber, signal)
    run.stages[0] = true
    const dongle = await settle(registrationNumber, 5000, signal)
    run.secondsLeft = 300
    // Not by the clock: while the phone sleeps nobody asks the dongle, and it may have succeeded.
    const counting = setInterval(() => {
      run.secondsLeft!--
      if (run.secondsLeft === 1) end('Network_configuration_failed')
    }, 1000)
    atEnd(() => clearInterval(counting))
    await configure(dongle)
    const polling = setInterval(() => poll(dongle), 5000)
    atEnd(() => clearInterval(polling))
  }

  async function configure(dongle: NewDongle) {
    const data = JSON.stringify({ ssid: network.ssid, password: network.password, DHCP: addressing })
    const reply = await askDongle(dongle, { optType: 'cfgWiFi', data }, signal).catch(error => {
      if (error instanceof AnotherNetwork) throw error
    })
    signal.throwIfAborted()
    const isTaken = reply !== undefined && !String(reply).startsWith('N')
    if (!addressing.en && !isTaken) throw new OnlyDhcp()
    // Without an answer it may be on its way into the home network already.
    if (reply === undefined) tipsShow('Connecting')
  }

  async function poll(dongle: NewDongle) {
    const steps = await askSteps(dongle, network, signal).catch(error => {
      if (error instanceof AnotherNetwork) return 'elsewhere'
    })
    if (signal.aborted) return
    if (steps === 'elsewhere') return comeBack()
    if (steps === 'refused') return end('Network_configuration_failed')
    if (!steps) return tipsShow('Connecting')
    run.stages = [true, ...steps]
    if (steps.every(Boolean)) end('Network_configuration_succeeded')
  }

  let isComingBack = false
  /** A dongle that takes the home network starts its own anew, and the phone slips out of it meanwhile. */
  async function comeBack() {
    if (isComingBack) return
    isComingBack = true
    // If it fails, the next poll tries again.
    await joinDongle(registrationNumber, signal).catch(() => undefined)
    isComingBack = false
  }

  function fail(error: unknown) {
    if (signal.aborted) return
    if (error instanceof LocationOff) end('OpenLocation')
    else if (error instanceof AnotherNetwork) end('WifiConnErr')
    else if (error instanceof OnlyDhcp) end('OnlyDhcp')
    else end('Network_configuration_failed')
  }

  bringIn().catch(fail)
  return () => ending.abort()
}

/** The dongle hasn't taken the network with a fixed address. */
class OnlyDhcp extends Error {}
