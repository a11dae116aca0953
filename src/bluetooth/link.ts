import { NoAnswer } from '@/services/act'
import type { ConnectedInverter } from '@/services/connectedInverter'
import { connectInverter } from '@/services/presentDevice'
import { type Information, protocol, type Readable } from './protocol'

const patience = 5_000
/**
 * An answer that takes longer is lost. Only then is the inverter asked again who it is: two answers to that couldn't be
 * told apart.
 */
const longestDelay = 10_000

/** Undefined when the reply is to something else. A refusal, or a reply without sense, is false or null. */
type Understand<Answer> = (reply: Uint8Array) => Answer | undefined

/**
 * The talk with one inverter. Its replies don't say what they answer, but they come in the order of the requests. So one
 * request goes out at a time; and when a good answer has failed to come, the inverter is first asked who it is: whatever
 * comes before that reply is too late.
 */
export function openLink(send: (request: Uint8Array) => Promise<void>, ready: Promise<unknown> = Promise.resolve()) {
  let last = ready
  /** Why nothing can be asked any more. */
  let end: Error | undefined
  let hear: (reply: Uint8Array) => void = () => {}
  let giveUp: (reason: Error) => void = () => {}
  let information: Information | undefined
  /** A good answer may still come when nobody waits for it. */
  let isOwed = false

  const isInformation = (reply: Uint8Array) =>
    JSON.stringify(protocol.analyseInfo(reply)) === JSON.stringify(information)

  function inverter(isShown: () => boolean): ConnectedInverter {
    // Another may have been chosen in the cloud meanwhile.
    if (information) connectInverter(information)

    /** What the inverter is told it is told wherever the user is by then. */
    const always = () => true

    function exchange<Answer>(
      request: Uint8Array,
      understand: Understand<Answer>,
      isWanted: () => boolean,
      wait = patience,
    ): Promise<Answer> {
      if (end) throw end
      if (!isWanted()) throw new Error('Too late to ask over Bluetooth')
      let timer: ReturnType<typeof setTimeout>
      isOwed = true
      const answer = new Promise<Answer>((resolve, reject) => {
        giveUp = reject
        timer = setTimeout(reject, wait, new NoAnswer('InvNoResponse'))
        hear = reply => {
          const understood = understand(reply)
          if (understood === undefined) return
          isOwed = !understood
          resolve(understood)
        }
        send(request).catch(() => reject(new NoAnswer('BluetoothSendFailed')))
      })
      return answer.finally(() => {
        clearTimeout(timer)
        hear = () => {}
      })
    }

    async function identify(isWanted: () => boolean) {
      const understand = (reply: Uint8Array) => {
        const told = protocol.analyseInfo(reply)
        return (information ? isInformation(reply) : told.inverterType) ? told : undefined
      }
      information = await exchange(protocol.read('information'), understand, isWanted, longestDelay)
      // The next screen of this one chooses it again.
      if (isShown()) connectInverter(information)
    }

    function ask<Answer>(
      request: Uint8Array,
      understand: (reply: Uint8Array) => Answer,
      isWanted = always,
    ): Promise<Answer> {
      const answer = last.then(async () => {
        if (isOwed || !information) await identify(isWanted)
        return exchange(request, reply => (isInformation(reply) ? undefined : understand(reply)), isWanted)
      })
      last = answer.catch(() => undefined)
      return answer
    }

    async function read(what: Readable) {
      const understand = (reply: Uint8Array) => {
        const data = protocol.isCutShort(reply) ? [] : protocol.analyseData(reply)
        return data.length ? data : null
      }
      const words = await ask(protocol.read(what), understand, isShown)
      if (!words) throw new NoAnswer('InvNoResponse')
      return words
    }

    return {
      get inverterType() {
        return information?.inverterType
      },
      realTime: () => read('realTime'),
      settings: () => read('settings'),
      setRegister: (register, value) =>
        ask(protocol.setRegister(register, value), reply => protocol.setRegisterResult(reply) !== 0),
      setClock: ([year = 0, month = 0, day = 0, hour = 0, minute = 0]) =>
        ask(protocol.setTime(year, month, day, hour, minute), protocol.setTimeResult),
      // Cut to a register, a longer password than there are could pass for another.
      unlock: async password =>
        password.length <= 4 &&
        ask(protocol.setRegister(0, password), reply => protocol.setRegisterResult(reply) === 1),
    }
  }

  return {
    inverter,
    /** Every message of the inverter. One that nobody waits for goes by. */
    receive: (reply: Uint8Array) => hear(reply),
    /** Ends what is under way and what waits, for this reason. */
    close(reason: Error) {
      end = reason
      giveUp(reason)
    },
  }
}
