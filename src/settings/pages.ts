import type { Component } from 'vue'
import type { Family } from '@/device/models'
import type { SettingsPage } from './kit/page'
import { pathOn } from './kit/roads'

type Load = () => Promise<SettingsPage>
type Screen = () => Promise<{ default: Component }>

/** What a settings path opens: a screen, the road to its device, and whose inverters it is for. */
export interface Opened {
  screen: Screen
  road: 'cloud' | 'dongle'
  families: readonly Family[]
}
/** A page with a table. */
export interface OpenedPage extends Opened {
  page: SettingsPage
}

const settings: Screen = () => import('./SettingsScreen.vue')
const quickSettings: Screen = () => import('./menu/QuickSettingsScreen.vue')
const relays: Screen = () => import('./relays/RelayScreen.vue')

/** An entry for each road, under the name that the page has in the cloud. */
function onBothRoads<Entry>(name: string, entry: (road: Opened['road']) => Entry): Record<string, Entry> {
  return { [pathOn('cloud', `/${name}`)]: entry('cloud'), [pathOn('dongle', `/${name}`)]: entry('dongle') }
}

const page = (name: string, families: readonly Family[], load: Load, screen = settings) =>
  onBothRoads(name, road => async (): Promise<OpenedPage> => ({ page: await load(), screen, road, families }))

/** The pages of a family, by what their names add to its own. */
function pagesOf(family: Family, { set, ...pages }: Readonly<Record<string, Load>>) {
  const levels = Object.entries(pages).map(([level, load]) => page(family + level, [family], load))
  return Object.assign(set ? page(`${family}set`, [family], set, quickSettings) : {}, ...levels) as ReturnType<
    typeof page
  >
}

const quick = async () => (await import('./menu/quickSettings')).quickSettings
const relay = async () => (await import('./relays/relay')).relays
const meter = async () => (await import('./common/meter')).meterPage

/** Every settings page by its route. The tables load one by one and need no browser. */
export const settingsPages: Readonly<Record<string, () => Promise<OpenedPage>>> = {
  ...page('meter', ['brommet', 'carrow'], async () => (await meter())('older')),
  ...page('meterPT', ['brommet', 'carrow', 'alvire'], async () => (await meter())('register')),
  ...page('relay1', ['brommet'], async () => (await relay()).relay1, relays),
  ...page('relay2', ['brommet'], async () => (await relay()).relay2, relays),
  ...page('relay1PT', ['brommet', 'alvire'], async () => (await relay()).relay1PT, relays),
  ...page('relay2PT', ['brommet', 'alvire'], async () => (await relay()).relay2PT, relays),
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
  ...pagesOf('hollin', { set: async () => (await quick()).hollin }),
  ...pagesOf('jessop', { set: async () => (await quick()).jessop }),
  ...pagesOf('lunnet', { set: async () => (await quick()).lunnet }),
}

const menu = (name: string, families: readonly Family[], screen: Screen, load = async () => ({})) =>
  onBothRoads(name, road => async (): Promise<Opened> => ({ ...(await load()), screen, road, families }))
/** What lies behind a family's quick settings. */
const levels = (family: 'fennic' | 'gossam' | 'hollin' | 'jessop' | 'lunnet') =>
  menu(
    `${family}setlist`,
    [family],
    () => import('./menu/LevelMenu.vue'),
    async () => ({ page: (await quick())[family] }),
  )

/** Menus read nothing from the device, so they have no table. */
export const settingsMenus: Readonly<Record<string, () => Promise<Opened>>> = {
  ...menu('setting', [], () => import('./menu/SettingsMenu.vue')),
  ...menu('rfcontrol', ['brommet', 'alvire'], () => import('./relays/RelayMenu.vue')),
  ...levels('fennic'),
  ...levels('gossam'),
  ...levels('hollin'),
  ...levels('jessop'),
  ...levels('lunnet'),
}
