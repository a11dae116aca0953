import { choices, type SettingsPage } from '../../kit/page'
import { choiceGroup, clock } from '../../kit/rows'
import { packedClock } from '../../kit/words'

const languages = choices(
  'English',
  'German',
  'Polish',
  'French',
  'Portuguese',
  'Chinese',
  'Spanish',
  'Italian',
  'Dutch',
)

export const orrinBasic: SettingsPage = {
  title: 'BasicSetting',
  back: '/setting',
  groups: [
    { title: 'Datetime', rows: [clock(packedClock(24))] },
    choiceGroup('Language', 'lang', { word: 61, reg: 58, columns: languages }),
  ],
}
