/*
 * Offers the same reset command, to register 132, under a heading that depends on whether cloud or
 * dongle is used.
 */
import { on, type Row, type SettingsPage } from '../../kit/page'
import { command } from '../../kit/rows'

const rows: readonly Row[] = [command('ResetInverterE2PROM', { reg: 132 })]

export const sorvatSuper: SettingsPage = {
  title: 'SuperSetting',
  back: '/setting',
  groups: [
    { title: 'ResetInverterE2PROM', when: on('cloud'), rows },
    { title: 'Reset', when: on('dongle'), rows },
  ],
}
