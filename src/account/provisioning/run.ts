import { askDongle, type NewDongle } from '@/services/dongle'
import { AnotherNetwork, joinDongle, LocationOff } from '@/services/dongleNetwork'
import { tipsShow, tipsShowLong } from '@/services/feedback'
import { countDown } from '../countdown'
import { type Addressing, askSteps, type HomeNetwork, type Steps, settle } from './homeNetwork'

/** How it goes to bring one dongle into the home network. */
export interface Run {
  /** The phone is in the dongle's own network; then come the dongle's steps. */
  stages: [joined: boolean, ...Steps]
  /** Until the app gives up; only while it counts. */
  secondsLeft?: number
  outcome?: 'succeeded' | 'failed'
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
    await joinDongle(registrationNumber, { locationTimeout: 50_000, signal })
    run.stages[0] = true
    const dongle = await settle(registrationNumber, 5000, signal)
    atEnd(
      countDown(299, left => {
        run.secondsLeft = left + 1
        if (!left) end('failed')
      }),
    )
    await configure(dongle)
    const polling = setInterval(() => poll(dongle).catch(fail), 5000)
    atEnd(() => clearInterval(polling))
  }

  async function configure(dongle: NewDongle) {
    const data = JSON.stringify({ ssid: network.ssid, password: network.password, DHCP: addressing })
    try {
      const reply = await askDongle(dongle, { optType: 'cfgWiFi', data }, signal)
      if (!addressing.en && String(reply).startsWith('N')) throw new OnlyDhcp()
    } catch (error) {
      signal.throwIfAborted()
      if (error instanceof AnotherNetwork) throw error
      if (!addressing.en) throw new OnlyDhcp()
      // It may be on its way into the home network already.
      tipsShow('Connecting')
    }
  }

  async function poll(dongle: NewDongle) {
    const steps = await askSteps(dongle, network, signal).catch(error => {
      if (error instanceof AnotherNetwork) return comeBack()
    })
    if (signal.aborted) return
    if (steps === 'refused') return end('failed')
    if (!steps) return tipsShow('Connecting')
    run.stages = [true, ...steps]
    if (steps.every(Boolean)) end('succeeded')
  }

  /** Its access point goes for a while when it takes the home network, and the phone with it. */
  let comingBack: Promise<undefined> | undefined
  const comeBack = () =>
    (comingBack ??= joinDongle(registrationNumber, { locationTimeout: 5000, signal })
      .then(
        () => undefined,
        () => undefined,
      )
      .finally(() => {
        comingBack = undefined
      }))

  function fail(error: unknown) {
    if (signal.aborted) return
    end('failed')
    if (error instanceof LocationOff) tipsShow('OpenLocation')
    if (error instanceof AnotherNetwork) tipsShow('WifiConnErr')
    if (error instanceof OnlyDhcp) {
      tipsShowLong('OnlyDhcp')
    }
  }

  bringIn().catch(fail)
  return () => ending.abort()
}

class OnlyDhcp extends Error {}
