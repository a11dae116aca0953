import { router } from '@/app/router'
import { selectCharger } from '@/charger/chargerSelection'
import type { ChargerRow, GridnookRow, ThermletRow } from '@/services/api'
import { perLaunch, persistent } from '@/services/stored'
import { type InverterSelection, selectInverter } from '../inverters/inverterSelection'

// Each page finds its device in the stores, and its back arrow leads to `returnPath`.

function open(path: string, returnPath: string) {
  perLaunch.set('setFrom', returnPath)
  router.push(path)
}

export function openInverter(inverter: InverterSelection, returnPath: string): void {
  selectInverter(inverter)
  open('/inverterdetail', returnPath)
}

export function openCharger(charger: ChargerRow, returnPath: string): void {
  selectCharger(charger)
  perLaunch.set('evFrom', returnPath)
  router.push('/chargerdetail')
}

export function openThermlet(thermlet: ThermletRow, returnPath: string): void {
  perLaunch.set('Adapter', JSON.stringify(thermlet))
  open('/adapterDetail', returnPath)
}

export function openThermletSettings({ wifiSn }: ThermletRow, returnPath: string): void {
  persistent.set('adapterWifiSn', wifiSn)
  open('/adaptermain', returnPath)
}

export function openGridnook(gridnook: GridnookRow, returnPath: string): void {
  perLaunch.set('Gridnook', JSON.stringify(gridnook))
  open('/gridnookDetail', returnPath)
}
