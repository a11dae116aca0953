/*
 * Describes a manufacturer settings page that holds nothing but the shared COM port choice.
 */
import type { SettingsPage } from '../../kit/page'
import { whole } from '../../kit/words'
import { comPort } from '../hybrids/common'

export const hollinSuper: SettingsPage = {
  title: 'ManufactorySetting',
  gridCode: whole(60),
  back: '/hollinsetlist',
  groups: [comPort],
}
