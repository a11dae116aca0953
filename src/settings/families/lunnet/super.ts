import type { SettingsPage } from '../../kit/page'

/** The manufacturer has nothing to set here. */
export const lunnetSuper: SettingsPage = { title: 'ManufactorySetting', back: '/lunnetsetlist', groups: [] }
