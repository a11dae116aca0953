import { choices, type Protocol, type SettingsPage } from '../../kit/page'
import { selfTest } from '../../kit/rows'
import { whole } from '../../kit/words'
import { datetime, language } from '../olderMap'
import { gridCodes } from './gridCodes'

const languages = choices('English', 'German', 'Polish', 'French', 'Portuguese', 'Spanish', 'Chinese', 'Italian')

export const pimbrelBasic = (protocol: Protocol): SettingsPage => ({
  title: 'BasicSetting',
  protocol,
  gridCode: whole(4),
  back: '/setting',
  groups: [
    datetime(protocol),
    language(protocol, protocol === 'register' ? languages : languages.slice(0, 6)),
    selfTest(gridCodes(protocol).italian),
  ],
})
