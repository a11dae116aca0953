import { openFrom } from '@/navigation/returnPath'
import { router } from '@/navigation/router'
import type { ChargerRow } from '@/services/api'
import { perLaunch, persistent } from '@/services/stored'

/** The detail and settings pages show the charger chosen last. */
export function selectCharger(charger: ChargerRow): void {
  persistent.set('pileSn', charger.pileSn)
  persistent.set('pileWifiSn', charger.wifiSn)
  persistent.set('pileType', charger.pileType)
  perLaunch.set('Type_power', charger.typePower)
  perLaunch.set('Tpye_phase', charger.typePhase)
  perLaunch.set('Type_charger', charger.typeCharger || 0)
  perLaunch.set('OCPP_offline_mode', charger.ocppOfflineMode || 0)
  // Without a status the pages take it for online.
  perLaunch.set('evIsOnline', charger.onLineStatus ?? 1)
  perLaunch.set('evSiteId', charger.siteId || charger.siteIds || (persistent.get('siteId') ?? ''))
  perLaunch.set('evSiteName', charger.siteName ?? '')
}

/** Shows the selected charger to its owner; the back arrow leads to `returnPath`, also past its settings. */
export function openChargerDetail(returnPath: string): void {
  perLaunch.set('evFrom', returnPath)
  router.push('/chargerdetail')
}
export const detailOpener = (): string => perLaunch.get('evFrom') || '/chargerlist'

/** At home or, speaking OCPP, in public. */
export type ChargerKind = 'private' | 'ocpp'

const settingsPages: Readonly<Record<ChargerKind, string>> = {
  private: '/chargersetting',
  ocpp: '/chargerSettingsOperate',
}

const selectedKind = () => (['private', 'ocpp'] as const)[Number(perLaunch.get('Type_charger'))]

/** Opens the page with all settings of the selected charger; its back arrow leads to `returnPath`. */
export function openChargerPage(returnPath: string, kind = selectedKind()): void {
  if (!kind) return
  openFrom(returnPath, settingsPages[kind])
}

/**
 * What a tap on the selected charger's settings icon does: answers the kind of popup that the caller has to show, or
 * opens the settings page when the charger takes no quick orders.
 */
export function openChargerSettings(returnPath: string): ChargerKind | undefined {
  const kind = selectedKind()
  const isOffline = kind === 'ocpp' && Number(perLaunch.get('OCPP_offline_mode')) !== 0
  if (!isOffline) return kind
  openChargerPage(returnPath, kind)
  return undefined
}
