import { bluetooth } from '@/bridge/bluetooth'
import { popAndJump } from '@/navigation/popAndJump'
import { router } from '@/navigation/router'
import { setConnection } from '@/services/connectedInverter'
import { alert, loadingShow, toastHide } from '@/services/feedback'
import { connectInverter } from '@/services/presentDevice'
import { openLink } from './link'

const service = 0x2b00
const replies = { service, characteristic: 0x2b10 }
const requests = { service, characteristic: 0x2b11 }

/** The screens of a connected inverter. */
const isItsScreen = (path: string) => /^\/(bluetooth\/|bluetoothsetting|bth)/i.test(path)

let connected: { device: string; link: ReturnType<typeof openLink> } | undefined
/** The device that the user wants. */
let wanted: string | undefined

/** Rejects when the device lets nobody connect, or isn't wanted any more when it does. */
export async function connect(device: string): Promise<void> {
  disconnect()
  wanted = device
  loadingShow()
  await bluetooth.connect(device, () => lose(device)).finally(toastHide)
  if (wanted !== device) {
    leave(device)
    throw new Error('Too late to connect over Bluetooth')
  }
  const ready = bluetooth.listen(device, replies, reply => link.receive(reply)).catch(() => alert('无法开启通知!'))
  const link = openLink(request => bluetooth.send(device, requests, request), ready)
  connected = { device, link }
  setConnection(link.inverter)
}

function lose(device: string) {
  if (connected?.device !== device) return
  disconnect()
  if (isItsScreen(router.currentRoute.value.path)) popAndJump('BluetoothLost', '/bluetoothlist')
}

/** Also gives up what is still connecting. An inverter shows in no search while it is connected. */
export function disconnect(): void {
  wanted = undefined
  if (!connected) return
  const { device, link } = connected
  connected = undefined
  link.close()
  setConnection()
  connectInverter()
  leave(device)
}

const leave = (device: string) => bluetooth.disconnect(device).catch(() => undefined)
