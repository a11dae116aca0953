import type { Region, World } from '../world.ts'
import { account } from './account.ts'
import { alarms } from './alarms.ts'
import { batteries } from './batteries.ts'
import { chargers } from './chargers.ts'
import { deviceLists } from './deviceLists.ts'
import type { CloudEndpoints, Fields } from './endpoints.ts'
import { monitoring } from './monitoring.ts'
import { newSites } from './newSites.ts'
import { overview } from './overview.ts'
import { portal } from './portal.ts'
import { registration } from './registration.ts'
import { settings } from './settings.ts'
import { sites } from './sites.ts'
import { upgrades } from './upgrades.ts'

/** Every area of the service has a file of its own beside this one. */
const areas: CloudEndpoints[] = [
  account,
  alarms,
  batteries,
  chargers,
  deviceLists,
  monitoring,
  newSites,
  overview,
  portal,
  registration,
  settings,
  sites,
  upgrades,
]
const open: NonNullable<CloudEndpoints['open']> = Object.assign({}, ...areas.map(area => area.open))
const signedIn: NonNullable<CloudEndpoints['signedIn']> = Object.assign({}, ...areas.map(area => area.signedIn))

/** The service's answer to an unknown or expired sign-in. */
export const expired = { success: false, result: 'tokenId不合法!登陆过期!' }

/** undefined when the service has no such path. */
export function answerCloud(path: string, fields: Fields, tokenId: string | undefined, region: Region, world: World) {
  if (open[path]) return open[path](fields, world, region)
  if (!signedIn[path]) return undefined
  const account = world.accounts.find(account => account.region === region && account.tokenId === tokenId)
  return account ? signedIn[path](fields, world, account) : expired
}
