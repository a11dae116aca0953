/*
 * Joins the shared clock and language groups into the basic page, with English and Portuguese on
 * offer.
 */
import type { SettingsPage } from '../../kit/page'
import { datetime, language } from '../olderMap'

export const denwickBasic: SettingsPage = {
  title: 'BasicSetting',
  back: '/setting',
  groups: [
    datetime('register'),
    language('register', [
      { text: 'English', code: 0 },
      { text: 'Portuguese', code: 4 },
    ]),
  ],
}
