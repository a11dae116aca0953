import type { SettingsPage } from '../../kit/page'
import { clockInRegisters } from '../../kit/rows'
import { language } from './registers'

export const pardoBasic: SettingsPage = {
  title: 'BasicSetting',
  back: '/setting',
  groups: [{ title: 'Pardo.Datetime', rows: [clockInRegisters({ words: [10, 9, 8], regs: [3, 2, 1] })] }, language],
}
