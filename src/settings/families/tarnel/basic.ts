/*
 * Assembles the basic page for either protocol: clock, language and a self-test that is tied to
 * grid 24.
 */
import { choices, grid, type Protocol, type SettingsPage } from '../../kit/page'
import { selfTest } from '../../kit/rows'
import { whole } from '../../kit/words'
import { datetime, language } from '../olderMap'

/**
 * The code is the position, so inserting a language would shift those after it.
 */
const languages = choices('English', 'German', 'Portuguese', 'Polish', 'French', 'Chinese', 'Spanish')

export const tarnelBasic = (protocol: Protocol): SettingsPage => ({
  title: 'BasicSetting',
  protocol,
  gridCode: whole(4),
  back: '/setting',
  groups: [datetime(protocol), language(protocol, languages), selfTest(grid(24))],
})
