import { phoneState, simulatedPhone } from './simulatedPhone'

export interface NearbyDevice {
  id: string
  name?: string
}

/**
 * Why the phone's Bluetooth can't be used: its user doesn't allow it, it is switched off, there is none, or the phone's
 * location is switched off, without which Androids find nothing.
 */
export type BluetoothObstacle = 'refused' | 'off' | 'missing' | 'withoutLocation'

/** A device's service and one characteristic of it, by their short numbers. */
interface Place {
  service: number
  characteristic: number
}

/** The phone's Bluetooth LE. Whatever it can't do rejects. */
interface Bluetooth {
  /** Asks the user for it when that is still to be done. Resolves with what is in the way, if anything. */
  obstacle(): Promise<BluetoothObstacle | undefined>
  /** Tells of every device in reach, again and again, until the search is stopped. A name may come later. */
  search(onFound: (device: NearbyDevice) => void): Promise<void>
  stopSearch(): Promise<void>
  connect(id: string, onLost: () => void): Promise<void>
  disconnect(id: string): Promise<void>
  /** Hands over every message that the device sends from now on. */
  listen(id: string, place: Place, onMessage: (bytes: Uint8Array) => void): Promise<void>
  send(id: string, place: Place, bytes: Uint8Array): Promise<void>
}

const plugin = () => import('@capacitor-community/bluetooth-le')

const phoneBluetooth: Bluetooth = {
  async obstacle() {
    const { BleClient } = await plugin()
    try {
      await BleClient.initialize()
    } catch (error) {
      return /denied/i.test(String(error)) ? 'refused' : 'missing'
    }
    if (!(await BleClient.isEnabled())) return 'off'
    // Only Androids can tell.
    const isLocationOn = await BleClient.isLocationEnabled().catch(() => true)
    return isLocationOn ? undefined : 'withoutLocation'
  },
  async search(onFound) {
    const { BleClient } = await plugin()
    await BleClient.requestLEScan({ allowDuplicates: true }, ({ device, localName }) =>
      onFound({ id: device.deviceId, name: localName ?? device.name }),
    )
  },
  async stopSearch() {
    const { BleClient } = await plugin()
    await BleClient.stopLEScan()
  },
  async connect(id, onLost) {
    const { BleClient } = await plugin()
    // Some Android phones refuse a device that they were connected to before.
    await BleClient.disconnect(id).catch(() => undefined)
    await BleClient.connect(id, onLost)
  },
  async disconnect(id) {
    const { BleClient } = await plugin()
    await BleClient.disconnect(id)
  },
  async listen(id, { service, characteristic }, onMessage) {
    const { BleClient, numberToUUID } = await plugin()
    await BleClient.startNotifications(id, numberToUUID(service), numberToUUID(characteristic), ({ buffer }) =>
      onMessage(new Uint8Array(buffer)),
    )
  },
  async send(id, { service, characteristic }, bytes) {
    const { BleClient, numberToUUID } = await plugin()
    const value = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
    await BleClient.writeWithoutResponse(id, numberToUUID(service), numberToUUID(characteristic), value)
  },
}

/** Each message gets its answer at once, as hexadecimal digits. */
const radio = (question?: { device: string; message?: string }) =>
  fetch(
    new URL('radio', location.origin + simulatedPhone),
    question && { method: 'POST', body: JSON.stringify(question) },
  )
const connectionLost = 410

const connections = new Map<string, { onLost(): void; onMessage(bytes: Uint8Array): void }>()

const simulatedBluetooth: Bluetooth = {
  async obstacle() {
    const { bluetooth } = await phoneState()
    return bluetooth === 'on' ? undefined : bluetooth
  },
  async search(onFound) {
    const devices: NearbyDevice[] = await (await radio()).json()
    devices.forEach(onFound)
  },
  async stopSearch() {},
  async connect(device, onLost) {
    if (!(await radio({ device })).ok) throw new Error('It lets nobody connect')
    connections.set(device, { onLost, onMessage() {} })
  },
  async disconnect(device) {
    connections.delete(device)
  },
  async listen(device, _, onMessage) {
    Object.assign(connections.get(device) ?? {}, { onMessage })
  },
  async send(device, _, bytes) {
    const message = Array.from(bytes, byte => byte.toString(16).padStart(2, '0')).join('')
    const reply = await radio({ device, message })
    if (reply.status === connectionLost) return connections.get(device)?.onLost()
    const answer = await reply.text()
    if (!reply.ok) throw new Error(answer)
    const sent = Uint8Array.from(answer.match(/../g) ?? [], byte => Number.parseInt(byte, 16))
    if (sent.length) connections.get(device)?.onMessage(sent)
  },
}

export const bluetooth = simulatedPhone ? simulatedBluetooth : phoneBluetooth
