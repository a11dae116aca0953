/*
 * Describes the manufacturer settings page: the shared COM port choice and one choice between
 * Europe and Australia, read from word 117.
 */
import { choices, literal, type SettingsPage } from '../../kit/page'
import { choiceGroup } from '../../kit/rows'
import { comPort } from '../hybrids/common'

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
