import { onScopeDispose } from 'vue'

export interface Announcements {
  /** Data words of a Bluetooth real-time reply. */
  realDatas: number[]
  /** Data words of a Bluetooth settings block. */
  saveDatas: number[]
  /** The inverter accepted the Bluetooth unlock. */
  unlock: 1
}

type Handler<Name extends keyof Announcements> = (value: Announcements[Name]) => void

const subscribers: { [Name in keyof Announcements]: Set<Handler<Name>> } = {
  realDatas: new Set(),
  saveDatas: new Set(),
  unlock: new Set(),
}

export const eventBus = {
  publish<Name extends keyof Announcements>(name: Name, value: Announcements[Name]) {
    for (const handler of [...subscribers[name]]) handler(value)
  },
  /** To be called while a screen is set up; the subscription ends with the screen. */
  subscribe<Name extends keyof Announcements>(name: Name, handler: Handler<Name>) {
    subscribers[name].add(handler)
    onScopeDispose(() => subscribers[name].delete(handler))
  },
}
