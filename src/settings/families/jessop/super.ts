import type { SettingsPage } from '../../kit/page'
import { whole } from '../../kit/words'

/** These inverters have nothing for their manufacturer to set. */
export const jessopSuper: SettingsPage = {
  title: 'ManufactorySetting',
  gridCode: whole(60),
  back: '/jessopsetlist',
  groups: [],
}
