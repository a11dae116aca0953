/*
 * Tells which settings levels the menu of an inverter lists and which route each opens. `levelsOf`
 * goes from the inverter type to its family, then to that family's routes for the protocol spoken.
 * The routes are put together from family, level and a suffix: families with both protocols have
 * `PT` on their register pages, those with the register protocol alone have none.
 */
import { type Family, familyOf, type InverterType } from '@/device/models'
import type { MessageKey } from '@/messages'
import type { Protocol } from '../kit/page'

export type Level = 'basic' | 'advanced' | 'super' | 'meter' | 'rfControl'

export const levelRows: Readonly<Record<Level, { title: MessageKey; icon: string }>> = {
  basic: { title: 'BasicSetting', icon: 'setting-o' },
  advanced: { title: 'AdvancedSetting', icon: 'filter-o' },
  super: { title: 'SuperSetting', icon: 'shield-o' },
  meter: { title: 'Meter', icon: 'bar-chart-o' },
  rfControl: { title: 'RFControl', icon: 'cluster-o' },
}

type Routes = Readonly<Partial<Record<Level, string>>>

/**
 * For 'brommet' and 'PT' this gives `/brommetbasicPT` and `/brommetadvancedPT`.
 */
const userAndInstaller = (family: string, suffix = '') => ({
  basic: `/${family}basic${suffix}`,
  advanced: `/${family}advanced${suffix}`,
})
const allLevels = (family: string, suffix = '') => ({
  ...userAndInstaller(family, suffix),
  super: `/${family}super${suffix}`,
})
const rfControl = '/rfcontrol'

/** Where the settings levels of a family lead, by the protocol that an inverter speaks. */
export const SettingsRouteTable: Readonly<Partial<Record<Family, { register: Routes; older?: Routes }>>> = {
  brommet: {
    register: { ...allLevels('brommet', 'PT'), meter: '/meterPT', rfControl },
    older: { ...allLevels('brommet'), meter: '/meter', rfControl },
  },
  pimbrel: { register: allLevels('pimbrel', 'PT'), older: allLevels('pimbrel') },
  carrow: {
    register: { ...allLevels('carrow', 'PT'), meter: '/meterPT' },
    older: { ...allLevels('carrow'), meter: '/meter' },
  },
  quillon: { register: allLevels('quillon', 'PT'), older: allLevels('quillon') },
  tarnel: { register: allLevels('tarnel', 'PT'), older: allLevels('tarnel') },
  denwick: { register: allLevels('denwick') },
  alvire: { register: allLevels('alvire') },
  rossan: { register: allLevels('rossan') },
  sabrel: { register: userAndInstaller('sabrel') },
  orrin: { register: allLevels('orrin') },
  mordell: { register: userAndInstaller('mordell') },
  sorvat: { register: allLevels('sorvat') },
  quendle: { register: allLevels('quendle') },
  pardo: { register: allLevels('pardo') },
}

/** The levels that an inverter's menu lists, and where each leads. */
export function levelsOf(inverterType: InverterType, protocol: Protocol): { level: Level; route: string }[] {
  const family = familyOf(inverterType)
  // Undefined for an unknown family, one without an entry, or one that has no pages for this
  // protocol; the menu is then empty.
  const routes = family && SettingsRouteTable[family]?.[protocol]
  // Entries come in the order in which the table's objects were built, so the spreads above also
  // set the order of the menu: basic, advanced, super, then meter and rfControl.
  return Object.entries(routes ?? {}).map(([level, route]) => ({ level: level as Level, route }))
}
