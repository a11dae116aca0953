import { choices, literal, type SettingsPage } from '../../kit/page'
import { comPort } from '../hybrids'
import { choiceGroup } from '../shared'

export const gossamSuper: SettingsPage = {
  title: 'ManufactorySetting',
  back: '/gossamsetlist',
  groups: [
    comPort,
    choiceGroup(literal('RlyEPSN Setting'), 'RlyEPSNValue', {
      word: 117,
      reg: 118,
      columns: choices(literal('Europe'), literal('Australia')),
    }),
  ],
}
