import { choices, literal, type SettingsPage } from '../../kit/page'
import { choice, clock, command } from '../../kit/rows'
import { high, packedClock } from '../../kit/words'
import { lowByte } from './image'
import { smartCircuits } from './smartCircuits'
import { smartOutputs } from './smartOutputs'
import { systemSwitch, workMode } from './workModes'

export const quendleBasic: SettingsPage = {
  title: 'BasicSetting',
  gridCode: high(4),
  back: '/setting',
  groups: [
    { title: 'Datetime', rows: [clock(packedClock(7))] },
    {
      title: 'Language',
      rows: [choice('lang', { title: 'Language', ...lowByte(4, 5), columns: choices('English') })],
    },
    systemSwitch,
    workMode,
    {
      title: literal('ARC Detection'),
      rows: [command('ResetARC', { reg: 169 }), command('ARCSelfTest', { reg: 169, send: 256 })],
    },
    smartOutputs,
    smartCircuits,
    { title: 'ClearOverloadFault', rows: [command('ClearOverloadFault', { reg: 168 })] },
  ],
}
