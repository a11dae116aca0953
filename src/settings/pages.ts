import type { Component } from 'vue'
import type { Family } from '@/device/models'
import type { DeviceKind } from './devices'
import type { SettingsPage } from './kit/page'
import { type MenuRoad, type Path, pathOn, type Road } from './kit/roads'
import { SettingsRouteTable } from './menu/levels'

type Load = () => Promise<SettingsPage>
type Screen = () => Promise<{ default: Component }>

/** What a settings path opens: a screen, the road to its device, whose inverters it is for, and from which level on. */
export interface Opened {
  screen: Screen
  road: Road
  /** What it is for when that's no inverter. */
  device?: Exclude<DeviceKind, 'inverter'>
  families: readonly Family[]
  level: 0 | 1 | 2 | 3
}
/** A page with a table. */
export interface OpenedPage extends Opened {
  page: SettingsPage
}

const settings: Screen = () => import('./SettingsScreen.vue')
const quickSettings: Screen = () => import('./menu/QuickSettingsScreen.vue')
const relays: Screen = () => import('./relays/RelayScreen.vue')
const throughCloud: Screen = () => import('./ConnectedScreen.vue')
const periods: Screen = () => import('./periods/PeriodsScreen.vue')

/** An entry for each road. */
function onBothRoads<Entry>(path: Path, entry: (road: MenuRoad) => Entry): Record<string, Entry> {
  return { [pathOn('cloud', path)]: entry('cloud'), [pathOn('dongle', path)]: entry('dongle') }
}

/** Everybody, the user, the installer, the manufacturer. */
type Level = Opened['level']

const page = (name: string, level: Level, families: readonly Family[], load: Load, screen = settings) =>
  onBothRoads(`/${name}`, road => async (): Promise<OpenedPage> => {
    return { page: await load(), screen, road, families, level }
  })

/** A page of what is no inverter: no password stands before it. */
const pageFor = (device: NonNullable<Opened['device']>, path: Path, load: Load, screen = settings) =>
  onBothRoads(path, road => async (): Promise<OpenedPage> => {
    return { page: await load(), screen, road, device, families: [], level: 0 }
  })

/** A page that the Bluetooth menu opens for the inverter that is connected there. */
const connectedPage = (family: Family, name: string, level: Level, load: Load, screen = settings) => ({
  [pathOn('bluetooth', `/${family}${name}`)]: async (): Promise<OpenedPage> => {
    return { page: await load(), screen, road: 'bluetooth', families: [family], level }
  },
})

type LevelName = 'basic' | 'advanced' | 'super'
const levels: Readonly<Record<LevelName, Level>> = { basic: 1, advanced: 2, super: 3 }

/**
 * The pages of a family, by what their names add to its own; "PT" marks those in registers where there are others. Only
 * behind quick settings the first level needs a password.
 */
function pagesOf(family: Family, pages: Readonly<Partial<Record<'set' | LevelName | `${LevelName}PT`, Load>>>) {
  const entries = Object.entries(pages).map(([name, load]) => {
    if (name === 'set') return page(`${family}set`, 0, [family], load, quickSettings)
    const level = levels[name.replace('PT', '') as LevelName]
    return page(family + name, level === 1 && !pages.set ? 0 : level, [family], load)
  })
  return Object.assign({}, ...entries) as ReturnType<typeof page>
}

const quick = async () => (await import('./menu/quickSettings')).quickSettings
const relay = async () => (await import('./relays/relay')).relays
const meter = async () => (await import('./common/meter')).meterPage

/** Every settings page by its route. The tables load one by one and need no browser. */
export const settingsPages: Readonly<Record<string, () => Promise<OpenedPage>>> = {
  ...page('meter', 2, ['brommet', 'carrow'], async () => (await meter())('older')),
  ...page('meterPT', 2, ['brommet', 'carrow', 'alvire'], async () => (await meter())('register')),
  ...page('relay1', 0, ['brommet'], async () => (await relay()).relay1, relays),
  ...page('relay2', 0, ['brommet'], async () => (await relay()).relay2, relays),
  ...page('relay1PT', 0, ['brommet', 'alvire'], async () => (await relay()).relay1PT, relays),
  ...page('relay2PT', 0, ['brommet', 'alvire'], async () => (await relay()).relay2PT, relays),
  ...pagesOf('brommet', {
    basic: async () => (await import('./families/brommet/basic')).brommetBasic,
    basicPT: async () => (await import('./families/brommet/basic')).brommetBasicPT,
    advanced: async () => (await import('./families/brommet/advanced')).brommetAdvanced('older'),
    advancedPT: async () => (await import('./families/brommet/advanced')).brommetAdvanced('register'),
    super: async () => (await import('./families/brommet/super')).brommetSuper('older'),
    superPT: async () => (await import('./families/brommet/super')).brommetSuper('register'),
  }),
  ...pagesOf('carrow', {
    basic: async () => (await import('./families/carrow/basic')).carrowBasic('older'),
    basicPT: async () => (await import('./families/carrow/basic')).carrowBasic('register'),
    advanced: async () => (await import('./families/carrow/advanced')).carrowAdvanced('older'),
    advancedPT: async () => (await import('./families/carrow/advanced')).carrowAdvanced('register'),
    super: async () => (await import('./families/carrow/super')).carrowSuper('older'),
    superPT: async () => (await import('./families/carrow/super')).carrowSuper('register'),
  }),
  ...pagesOf('tarnel', {
    basic: async () => (await import('./families/tarnel/basic')).tarnelBasic('older'),
    basicPT: async () => (await import('./families/tarnel/basic')).tarnelBasic('register'),
    advanced: async () => (await import('./families/tarnel/advanced')).tarnelAdvanced('older'),
    advancedPT: async () => (await import('./families/tarnel/advanced')).tarnelAdvanced('register'),
    super: async () => (await import('./families/tarnel/super')).tarnelSuper('older'),
    superPT: async () => (await import('./families/tarnel/super')).tarnelSuper('register'),
  }),
  ...pagesOf('quillon', {
    basic: async () => (await import('./families/quillon/basic')).quillonBasic('older'),
    basicPT: async () => (await import('./families/quillon/basic')).quillonBasic('register'),
    advanced: async () => (await import('./families/quillon/advanced')).quillonAdvanced('older'),
    advancedPT: async () => (await import('./families/quillon/advanced')).quillonAdvanced('register'),
    super: async () => (await import('./families/quillon/super')).quillonSuper('older'),
    superPT: async () => (await import('./families/quillon/super')).quillonSuper('register'),
  }),
  ...pagesOf('pimbrel', {
    basic: async () => (await import('./families/pimbrel/basic')).pimbrelBasic('older'),
    basicPT: async () => (await import('./families/pimbrel/basic')).pimbrelBasic('register'),
    advanced: async () => (await import('./families/pimbrel/advanced')).pimbrelAdvanced('older'),
    advancedPT: async () => (await import('./families/pimbrel/advanced')).pimbrelAdvanced('register'),
    super: async () => (await import('./families/pimbrel/super')).pimbrelSuper('older'),
    superPT: async () => (await import('./families/pimbrel/super')).pimbrelSuper('register'),
  }),
  ...pagesOf('fennic', {
    set: async () => (await quick()).fennic,
    basic: async () => (await import('./families/fennic/basic')).fennicBasic,
    advanced: async () => (await import('./families/fennic/advanced')).fennicAdvanced,
    super: async () => (await import('./families/fennic/super')).fennicSuper,
  }),
  ...pagesOf('gossam', {
    set: async () => (await quick()).gossam,
    basic: async () => (await import('./families/gossam/basic')).gossamBasic,
    advanced: async () => (await import('./families/gossam/advanced')).gossamAdvanced,
    super: async () => (await import('./families/gossam/super')).gossamSuper,
  }),
  ...pagesOf('quendle', {
    basic: async () => (await import('./families/quendle/basic')).quendleBasic,
    advanced: async () => (await import('./families/quendle/advanced')).quendleAdvanced,
    super: async () => (await import('./families/quendle/super')).quendleSuper,
  }),
  ...connectedPage(
    'quendle',
    'basic',
    0,
    async () => (await import('./families/quendle/connectedBasic')).quendleConnectedBasic,
  ),
  ...connectedPage(
    'quendle',
    'advanced',
    2,
    async () => (await import('./families/quendle/connectedAdvanced')).quendleConnectedAdvanced,
    throughCloud,
  ),
  ...connectedPage(
    'quendle',
    'super',
    3,
    async () => (await import('./families/quendle/connectedSuper')).quendleConnectedSuper,
    throughCloud,
  ),
  ...pagesOf('denwick', {
    basic: async () => (await import('./families/denwick/basic')).denwickBasic,
    advanced: async () => (await import('./families/denwick/advanced')).denwickAdvanced,
    super: async () => (await import('./families/denwick/super')).denwickSuper,
  }),
  ...pagesOf('alvire', {
    basic: async () => (await import('./families/alvire/basic')).alvireBasic,
    advanced: async () => (await import('./families/alvire/advanced')).alvireAdvanced,
    super: async () => (await import('./families/alvire/super')).alvireSuper,
  }),
  ...pagesOf('sorvat', {
    basic: async () => (await import('./families/sorvat/basic')).sorvatBasic,
    advanced: async () => (await import('./families/sorvat/advanced')).sorvatAdvanced,
    super: async () => (await import('./families/sorvat/super')).sorvatSuper,
  }),
  ...pagesOf('hollin', {
    set: async () => (await quick()).hollin,
    basic: async () => (await import('./families/hollin/basic')).hollinBasic,
    advanced: async () => (await import('./families/hollin/advanced')).hollinAdvanced,
    super: async () => (await import('./families/hollin/super')).hollinSuper,
  }),
  ...pagesOf('jessop', {
    set: async () => (await quick()).jessop,
    basic: async () => (await import('./families/jessop/basic')).jessopBasic,
    advanced: async () => (await import('./families/jessop/advanced')).jessopAdvanced,
    super: async () => (await import('./families/jessop/super')).jessopSuper,
  }),
  ...pagesOf('lunnet', {
    set: async () => (await quick()).lunnet,
    basic: async () => (await import('./families/lunnet/basic')).lunnetBasic,
    advanced: async () => (await import('./families/lunnet/advanced')).lunnetAdvanced,
    super: async () => (await import('./families/lunnet/super')).lunnetSuper,
  }),
  ...pagesOf('rossan', {
    basic: async () => (await import('./families/rossan/basic')).rossanBasic,
    advanced: async () => (await import('./families/rossan/advanced')).rossanAdvanced,
    super: async () => (await import('./families/rossan/super')).rossanSuper,
  }),
  ...pagesOf('sabrel', {
    basic: async () => (await import('./families/sabrel/basic')).sabrelBasic,
    advanced: async () => (await import('./families/sabrel/advanced')).sabrelAdvanced,
  }),
  ...pagesOf('mordell', {
    basic: async () => (await import('./families/mordell/basic')).mordellBasic,
    advanced: async () => (await import('./families/mordell/advanced')).mordellAdvanced,
  }),
  ...pagesOf('orrin', {
    basic: async () => (await import('./families/orrin/basic')).orrinBasic,
    advanced: async () => (await import('./families/orrin/advanced')).orrinAdvanced,
    super: async () => (await import('./families/orrin/super')).orrinSuper,
  }),
  ...pagesOf('pardo', {
    basic: async () => (await import('./families/pardo/basic')).pardoBasic,
    advanced: async () => (await import('./families/pardo/advanced')).pardoAdvanced,
    super: async () => (await import('./families/pardo/super')).pardoSuper,
  }),
  ...connectedPage('pardo', 'basic', 0, async () => (await import('./families/pardo/connected')).pardoConnectedBasic),
  ...connectedPage(
    'pardo',
    'advanced',
    2,
    async () => (await import('./families/pardo/connectedAdvanced')).pardoConnectedAdvanced,
  ),
  ...connectedPage('pardo', 'super', 3, async () => (await import('./families/pardo/connected')).pardoConnectedSuper),
  ...connectedPage(
    'pardo',
    'setdebug',
    3,
    async () => (await import('./families/pardo/connected')).pardoConnectedDebug,
  ),
  ...pageFor(
    'charger',
    { cloud: '/chargersetting', dongle: '/localEVsetFamily' },
    async () => (await import('./families/charger/private')).privateCharger,
  ),
  ...pageFor(
    'charger',
    { cloud: '/chargerSettingsOperate', dongle: '/localEVsetOperation' },
    async () => (await import('./families/charger/public')).publicCharger,
  ),
  ...pageFor(
    'charger',
    { cloud: '/EVsettingtype', dongle: '/settingtype' },
    async () => (await import('./families/charger/restrictions')).chargingRestrictions,
    periods,
  ),
  ...pageFor('thermlet', '/adaptermain', async () => (await import('./families/thermlet/main')).thermletMain),
  ...pageFor(
    'thermlet',
    '/adaptersettings',
    async () => (await import('./families/thermlet/settings')).thermletSettings,
  ),
  ...pageFor(
    'thermlet',
    '/adapterstepsetting',
    async () => (await import('./families/thermlet/steps')).thermletSteps,
    () => import('./families/thermlet/StepTable.vue'),
  ),
  ...pageFor(
    'thermlet',
    '/adapterschedule',
    async () => (await import('./families/thermlet/schedule')).thermletSchedule,
    periods,
  ),
}

const menu = (name: string, families: readonly Family[], screen: Screen, level: Level = 0, load = async () => ({})) =>
  onBothRoads(`/${name}`, road => async (): Promise<Opened> => ({ ...(await load()), screen, road, families, level }))
/** What lies behind a family's quick settings. */
const levelMenu = (family: 'fennic' | 'gossam' | 'hollin' | 'jessop' | 'lunnet') =>
  menu(
    `${family}setlist`,
    [family],
    () => import('./menu/LevelMenu.vue'),
    2,
    async () => ({ page: (await quick())[family] }),
  )

/** Menus read nothing from the device, so they have no table. */
export const settingsMenus: Readonly<Record<string, () => Promise<Opened>>> = {
  ...menu('setting', Object.keys(SettingsRouteTable) as Family[], () => import('./menu/SettingsMenu.vue')),
  ...menu('rfcontrol', ['brommet', 'alvire'], () => import('./relays/RelayMenu.vue')),
  ...levelMenu('fennic'),
  ...levelMenu('gossam'),
  ...levelMenu('hollin'),
  ...levelMenu('jessop'),
  ...levelMenu('lunnet'),
}
