/** What belongs to an account, in the store that keeps it. It goes with the account; any other key is the phone's. */
export const accountKeys = {
  persistent: [
    // The name that signed in; "userName" is the one typed last.
    'loginName',
    'role',
    'tokenId',
    // Whose sites are in view: a customer's hide the id of the installer, which then stands in "installerId".
    'userId',
    'installerId',
    // The site in view.
    'siteId',
    'siteName',
    // The devices chosen last.
    'adapterWifiSn',
    'dongleModType',
    'dongleWorkMode',
    'inverterType',
    'pileSn',
    'pileType',
    'pileWifiSn',
    'sn',
    'transportType',
    'updateFlag',
    'wifiSN',
    // The home network of a new site.
    'wifiConnect_SSID',
  ],
  perLaunch: [
    'accountArr',
    'angentBack',
    'isInApp',
    // The dongle that the service has let a new site have.
    'newSiteDongle',
    // Where the back arrow of a screen that several others open leads, and that of the screen before.
    'setFrom',
    'setFromBefore',
    // The charger chosen last with its site, and where its detail page leads back to.
    'Type_power',
    'Tpye_phase',
    'Type_charger',
    'OCPP_offline_mode',
    'evIsOnline',
    'evSiteId',
    'evSiteName',
    'evFrom',
    // A row of a device list as JSON text, for the page that it opens.
    'Adapter',
    'Gridnook',
    'UpgradeData',
    // The page that the row is for, the installer's role, and the Gridnooks that were sent an upgrade.
    'upgradePage',
    'userTypeRole',
    'upgradeArr',
    // The inverter's grid code, and the level that was unlocked for it.
    'safety',
    'setOption',
    // What the screens that bring dongles into the home network hand on; its password isn't among it.
    'wifiConfigArr',
    'wifiConnect_SN',
    'wifiConnect_SSID',
    'wifiConnect_checked',
    'ipaddress',
    'subnetmask',
    'defaultGateway',
    'PreferDNSServer',
    'StandbyDNSServer',
  ],
} as const

/** Keys that outlive the launch. Never a secret: those live in memory or in the protected store (`bridge/secrets`). */
export type PersistentKey =
  (typeof accountKeys.persistent)[number] | LegendFlag | 'accountName' | 'domain' | 'lan' | 'remember' | 'userName'

/** Which lines of the site's power curve the user wants to see, "1" or "0" each. */
export type LegendFlag =
  'LoadPowerFlag' | 'GridPowerFlag' | 'epsPowerFlag' | 'BatteryPowerFlag' | 'BatteryCapacityFlag' | 'ChargeFlag'

/** Keys that end with the launch. */
export type LaunchKey =
  (typeof accountKeys.perLaunch)[number] | 'androidVer' | 'isIos' | 'LocalDomain' | 'startSetTime' | 'visit'

/** A key-value store of texts: what is written as a number or a boolean is read back as its text. */
export interface Stored<Key extends string> {
  get(key: Key): string | null
  set(key: Key, value: string | number | boolean): void
  remove(...keys: Key[]): void
  clear(): void
}

function stored<Key extends string>(storage: () => Storage): Stored<Key> {
  return {
    get: key => storage().getItem(key),
    set: (key, value) => storage().setItem(key, String(value)),
    remove: (...keys) => {
      for (const key of keys) storage().removeItem(key)
    },
    clear: () => storage().clear(),
  }
}

export const persistent = stored<PersistentKey>(() => localStorage)
export const perLaunch = stored<LaunchKey>(() => sessionStorage)
