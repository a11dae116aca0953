import { choices, type Group, literal, type SettingsPage } from '../../kit/page'
import { choice, clock, command } from '../../kit/rows'
import { high, packedClock } from '../../kit/words'
import { lowByte } from './image'
import { smartCircuits } from './smartCircuits'
import { smartOutputs } from './smartOutputs'
import { systemSwitch, workMode } from './workModes'

export const language: Group = {
  title: 'Language',
  rows: [choice('lang', { title: 'Language', ...lowByte(4, 5), columns: choices('English') })],
}
export const arcDetection: Group = {
  title: literal('ARC Detection'),
  rows: [command('ResetARC', { reg: 169 }), command('ARCSelfTest', { reg: 169, send: 256 })],
}

export const quendleBasic: SettingsPage = {
  title: 'BasicSetting',
  gridCode: high(4),
  back: '/setting',
  groups: [
    { title: 'Datetime', rows: [clock(packedClock(7))] },
    language,
    systemSwitch,
    workMode,
    arcDetection,
    smartOutputs,
    smartCircuits,
    { title: 'ClearOverloadFault', rows: [command('ClearOverloadFault', { reg: 168 })] },
  ],
}
