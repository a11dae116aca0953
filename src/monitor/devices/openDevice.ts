import { openChargerDetail, selectCharger } from '@/charger/chargerSelection'
import { openFrom } from '@/navigation/returnPath'
import type { ChargerRow, GridnookRow, ThermletRow } from '@/services/api'
import { type ChosenInverter, chooseInverter } from '@/services/presentDevice'
import { perLaunch, persistent } from '@/services/stored'

// Each page finds its device in the stores, and its back arrow leads to `returnPath`.

export function openInverter(inverter: ChosenInverter, returnPath: string): void {
  chooseInverter(inverter)
  openFrom(returnPath, '/inverterdetail')
}

export function openCharger(charger: ChargerRow, returnPath: string): void {
  selectCharger(charger)
  openChargerDetail(returnPath)
}

export function openThermlet(thermlet: ThermletRow, returnPath: string): void {
  perLaunch.set('Adapter', JSON.stringify(thermlet))
  openFrom(returnPath, '/adapterDetail')
}

export function openThermletSettings({ wifiSn }: ThermletRow, returnPath: string): void {
  persistent.set('adapterWifiSn', wifiSn)
  openFrom(returnPath, '/adaptermain')
}

export function openGridnook(gridnook: GridnookRow, returnPath: string): void {
  perLaunch.set('Gridnook', JSON.stringify(gridnook))
  openFrom(returnPath, '/gridnookDetail')
}
