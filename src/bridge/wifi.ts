import { phoneState, simulatedPhone } from './simulatedPhone'

/** The phone's Wi-Fi. Networks go by their names; each function rejects when the phone can't or mayn't do it. */
interface Wifi {
  /** Joins an open network. Some phones are in it only a while after this has resolved. */
  join(network: string): Promise<unknown>
  leave(network: string): Promise<unknown>
  network(): Promise<string>
  /** The phone's own address in the network that it has joined. iPhones don't tell it. */
  ownAddress(): Promise<string>
}

const isIphone = async () => (await import('@capacitor/core')).Capacitor.getPlatform() === 'ios'

const phoneWifi: Wifi = {
  async join(ssid) {
    const { CapacitorWifi } = await import('@capgo/capacitor-wifi')
    if (await isIphone()) {
      // It refuses to join the network that it is in already.
      if ((await this.network().catch(() => '')) === ssid) return
    } else {
      // Android else keeps to what it was asked for before.
      await this.leave(ssid).catch(() => undefined)
    }
    // Without this, Android sends the app's requests past a network that has no internet.
    return CapacitorWifi.connect({ ssid, autoRouteTraffic: true })
  },
  async leave(ssid) {
    const { CapacitorWifi } = await import('@capgo/capacitor-wifi')
    return CapacitorWifi.disconnect({ ssid })
  },
  async network() {
    const { CapacitorWifi } = await import('@capgo/capacitor-wifi')
    const { ssid } = await CapacitorWifi.getSsid()
    // Android's way to say that it has joined none.
    if (ssid === '<unknown ssid>') throw new Error('No Wi-Fi network')
    return ssid
  },
  async ownAddress() {
    // Mostly one of the newer kind, which says nothing of the dongle's.
    if (await isIphone()) throw new Error('Unknown')
    const { CapacitorWifi } = await import('@capgo/capacitor-wifi')
    return (await CapacitorWifi.getIpAddress()).ipAddress
  },
}

const known = (text: string) => text || Promise.reject(new Error('No Wi-Fi network'))

const simulatedWifi: Wifi = {
  join: network => phoneState({ network }),
  leave: left => phoneState({ left }),
  network: async () => known((await phoneState()).network),
  ownAddress: async () => known((await phoneState()).address),
}

export const wifi = simulatedPhone ? simulatedWifi : phoneWifi
