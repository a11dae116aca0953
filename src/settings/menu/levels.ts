import type { Protocol } from '../kit/page'

export type Level = 'basic' | 'advanced' | 'super' | 'meter' | 'rfControl'

export const levelRows: Readonly<Record<Level, { title: string; icon: string }>> = {
  basic: { title: 'BasicSetting', icon: 'setting-o' },
  advanced: { title: 'AdvancedSetting', icon: 'filter-o' },
  super: { title: 'SuperSetting', icon: 'shield-o' },
  meter: { title: 'Meter', icon: 'bar-chart-o' },
  rfControl: { title: 'RFControl', icon: 'cluster-o' },
}

type Routes = Readonly<Partial<Record<Level, string>>>

const userAndInstaller = (family: string, suffix = '') => ({
  basic: `/${family}basic${suffix}`,
  advanced: `/${family}advanced${suffix}`,
})
const allLevels = (family: string, suffix = '') => ({
  ...userAndInstaller(family, suffix),
  super: `/${family}super${suffix}`,
})
const rfControl = '/rfcontrol'

/** Where an inverter's settings levels lead, by its type and the protocol that it speaks. */
export const SettingsRouteTable: readonly { types: readonly number[]; register: Routes; older?: Routes }[] = [
  {
    types: [3],
    register: { ...allLevels('brommet', 'PT'), meter: '/meterPT', rfControl },
    older: { ...allLevels('brommet'), meter: '/meter', rfControl },
  },
  { types: [4], register: allLevels('pimbrel', 'PT'), older: allLevels('pimbrel') },
  {
    types: [5],
    register: { ...allLevels('carrow', 'PT'), meter: '/meterPT' },
    older: { ...allLevels('carrow'), meter: '/meter' },
  },
  { types: [6], register: allLevels('quillon', 'PT'), older: allLevels('quillon') },
  { types: [7], register: allLevels('tarnel', 'PT'), older: allLevels('tarnel') },
  { types: [8], register: allLevels('denwick') },
  { types: [9], register: allLevels('alvire') },
  { types: [10, 11, 12], register: allLevels('rossan') },
  { types: [13], register: userAndInstaller('sabrel') },
  { types: [16], register: allLevels('orrin') },
  { types: [17], register: userAndInstaller('mordell') },
  { types: [18, 22], register: allLevels('sorvat') },
  { types: [19, 20, 21], register: allLevels('quendle') },
  { types: [100, 101], register: allLevels('pardo') },
]

/** The levels that an inverter's menu lists, and where each leads; nowhere when it speaks the other protocol. */
export function levelsOf(inverterType: number, protocol: Protocol): { level: Level; route?: string }[] {
  const entry = SettingsRouteTable.find(({ types }) => types.includes(inverterType))
  return Object.keys(entry?.register ?? {}).map(level => ({
    level: level as Level,
    route: entry?.[protocol]?.[level as Level],
  }))
}
