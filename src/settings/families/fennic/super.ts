/*
 * Holds a single group, the COM port shared with other hybrids.
 */
import type { SettingsPage } from '../../kit/page'
import { comPort } from '../hybrids/common'

export const fennicSuper: SettingsPage = { title: 'ManufactorySetting', back: '/fennicsetlist', groups: [comPort] }
