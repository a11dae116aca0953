import { router } from '@/navigation/router'
import { perLaunch } from '@/services/stored'

/** Opens the page that orders an upgrade of the device in this row. */
export function openUpgrade(row: object, path: string): void {
  perLaunch.set('UpgradeData', JSON.stringify(row))
  perLaunch.set('upgradePage', path)
  router.push(path)
}
