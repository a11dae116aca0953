import { bluetooth } from '@/bridge/bluetooth'
import { router } from '@/navigation/router'
import { returnTo } from '@/navigation/steps'
import { NoAnswer } from '@/services/act'
import { setConnection } from '@/services/connectedInverter'
import { alert } from '@/services/feedback'
import { connectInverter } from '@/services/presentDevice'
import { openLink } from './link'
import { isItsScreen } from './routes'

const service = 0x2b00
const replies = { service, characteristic: 0x2b10 }
const requests = { service, characteristic: 0x2b11 }

let connected: { device: string; link: ReturnType<typeof openLink> } | undefined
/** The user's last wish to connect; none when he has changed his mind. */
let wish: symbol | undefined

/** Rejects when the device lets nobody connect, or when nobody wants it any more by then. */
export async function connect(device: string): Promise<void> {
  disconnect()
  const mine = Symbol(device)
  wish = mine
  await bluetooth.connect(device, () => wish === mine && lose())
  if (wish !== mine) {
    leave(device)
    throw new Error('Too late to connect over Bluetooth')
  }
  const ready = bluetooth.listen(device, replies, reply => link.receive(reply)).catch(() => alert('BluetoothSilent'))
  const link = openLink(request => bluetooth.send(device, requests, request), ready)
  connected = { device, link }
  setConnection(link.inverter)
}

function lose() {
  if (!connected) return
  disconnect(new Error('The Bluetooth connection is lost'))
  if (!isItsScreen(router.currentRoute.value.path)) return
  alert('BluetoothLost')
  returnTo('/bluetoothlist')
}

/**
 * Also gives up what is still connecting. An inverter shows in no search while it is connected. The user hears of a save
 * that this cuts off, unless another reason is given.
 */
export function disconnect(reason: Error = new NoAnswer('InvNoResponse')): void {
  wish = undefined
  if (!connected) return
  const { device, link } = connected
  connected = undefined
  link.close(reason)
  setConnection()
  connectInverter()
  leave(device)
}

const leave = (device: string) => bluetooth.disconnect(device).catch(() => undefined)
