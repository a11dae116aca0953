import type { SettingsPage } from '../../kit/page'
import { comPort } from '../hybrids'

export const fennicSuper: SettingsPage = { title: 'ManufactorySetting', back: '/fennicsetlist', groups: [comPort] }
