import type { SettingsPage } from '../../kit/page'
import { command } from '../../kit/rows'

export const orrinSuper: SettingsPage = {
  title: 'SuperSetting',
  back: '/setting',
  groups: [{ title: 'Reset', rows: [command('ResetInverterE2PROM', { reg: 66 })] }],
}
