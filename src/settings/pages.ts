import type { SettingsPage } from './kit/page'

/** A page's table and the road to its device. */
export interface OpenedPage {
  page: SettingsPage
  road: 'cloud' | 'dongle'
}

/** One table for both roads: the cloud page, and the dongle page with "bd" before its name. */
const twins = (name: string, load: () => Promise<SettingsPage>) => ({
  [`/${name}`]: async (): Promise<OpenedPage> => ({ page: await load(), road: 'cloud' }),
  [`/bd${name}`]: async (): Promise<OpenedPage> => ({ page: await load(), road: 'dongle' }),
})

/** Every settings page by its route. The tables load one by one and need no browser. */
export const settingsPages: Readonly<Record<string, () => Promise<OpenedPage>>> = {
  ...twins('meter', async () => (await import('./common/meter')).meterPage('older')),
  ...twins('meterPT', async () => (await import('./common/meter')).meterPage('register')),
  ...twins('relay1', async () => (await import('./relays/relay')).relay1),
  ...twins('relay2', async () => (await import('./relays/relay')).relay2),
  ...twins('relay1PT', async () => (await import('./relays/relay')).relay1PT),
  ...twins('relay2PT', async () => (await import('./relays/relay')).relay2PT),
  ...twins('fennicset', async () => (await import('./menu/quickSettings')).fennic),
  ...twins('gossamset', async () => (await import('./menu/quickSettings')).gossam),
  ...twins('hollinset', async () => (await import('./menu/quickSettings')).hollin),
  ...twins('jessopset', async () => (await import('./menu/quickSettings')).jessop),
  ...twins('lunnetset', async () => (await import('./menu/quickSettings')).lunnet),
  ...twins('fennicbasic', async () => (await import('./families/fennic/basic')).fennicBasic),
  ...twins('fennicadvanced', async () => (await import('./families/fennic/advanced')).fennicAdvanced),
  ...twins('fennicsuper', async () => (await import('./families/fennic/super')).fennicSuper),
  ...twins('gossambasic', async () => (await import('./families/gossam/basic')).gossamBasic),
  ...twins('gossamadvanced', async () => (await import('./families/gossam/advanced')).gossamAdvanced),
  ...twins('gossamsuper', async () => (await import('./families/gossam/super')).gossamSuper),
}
