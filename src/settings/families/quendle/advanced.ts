import { all, type Group, is, literal, type SettingsPage } from '../../kit/page'
import {
  choice,
  choiceGroup,
  command,
  divider,
  factoryReset,
  gridCode,
  password,
  wordHigh,
  wordLow,
} from '../../kit/rows'
import { high, low } from '../../kit/words'
import { generator, homeBackup } from './generator'
import { gridProtection, gridRecovery, nominalFrequency } from './gridParameters'
import { highByte, isEnabled, lowByte, switches } from './image'
import {
  backupOutput,
  charger,
  microGrid,
  parallel,
  powerByFrequency,
  powerByVoltage,
  powerLimits,
} from './powerControl'
import { reactivePower } from './reactivePower'

/** The transformers' settings share one register, whose low byte says which of them is meant. */
const transformer = (index: 1 | 2 | 3) => ({ reg: 200, half: 'high', other: () => index, columns: switches }) as const

const currentTransformers: Group = {
  title: literal('HUB CT Reverse'),
  rows: [
    divider(literal('CT L1')),
    choice('CTL1Value', {
      title: literal('DirectionReverse'),
      read: high(223),
      reg: 234,
      half: 'low',
      other: wordLow(224),
      columns: switches,
    }),
    divider(literal('CT L2')),
    choice('CTL2Value', {
      title: literal('DirectionReverse'),
      read: low(224),
      reg: 234,
      half: 'high',
      other: wordHigh(223),
      columns: switches,
    }),
    choice('SwapValue', {
      title: literal('CT L1 & CT L2 Swap'),
      read: high(224),
      reg: 235,
      half: 'low',
      other: wordLow(328),
      columns: switches,
    }),
    divider(literal('CT1')),
    choice('CT1Value', { title: literal('CT1'), read: low(248), ...transformer(1) }),
    divider(literal('CT2')),
    choice('CT2Value', { title: literal('CT2'), read: high(248), ...transformer(2) }),
    choice('Swap2Value', { title: literal('CT1 & CT2 Swap'), read: low(249), ...transformer(3) }),
  ],
}

const isHestleH = is('MachineStyleValue', 19)
const machineStyle: Group = {
  title: 'MachineStyle',
  rows: [
    choice('MachineStyleValue', {
      title: 'MachineStyle',
      read: low(5),
      reg: 46,
      columns: [
        { text: literal('Hestle H'), code: 19 },
        { text: literal('Hestle A'), code: 20 },
      ],
    }),
    choice('PVOnlyenableValue', {
      title: 'PVOnlyenable',
      ...highByte(199, 51),
      columns: switches,
      when: isHestleH,
    }),
    choice('PresencseOfGridMeterValue', {
      title: 'PresenceOfMeter',
      ...lowByte(200, 52),
      other: nominalFrequency,
      columns: switches,
      when: all(isHestleH, isEnabled('PVOnlyenableValue')),
    }),
  ],
}

export const quendleAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: high(4),
  back: '/setting',
  groups: [
    {
      title: 'Safety',
      rows: [gridCode({ word: 4, ...highByte(4, 5), deviceType: 19 })],
    },
    gridRecovery,
    gridProtection,
    reactivePower,
    powerByFrequency,
    powerByVoltage,
    microGrid,
    charger,
    backupOutput,
    powerLimits,
    parallel,
    choiceGroup('PresenceOfHUB', 'PresenceOfVaskelValue', {
      word: 186,
      reg: 47,
      columns: [
        { text: 'Enable', code: 0 },
        { text: 'Disable', code: 1 },
      ],
    }),
    currentTransformers,
    machineStyle,
    {
      title: 'Reset',
      rows: [
        command('ClearBatBreakOpenFault', { reg: 168, send: 256 }),
        command('ClearEPSBatPowerLowFault', { reg: 160, half: 'low', other: wordHigh(33) }),
        factoryReset(command('Restorefactorysettings', { reg: 8, send: 256 })),
      ],
    },
    { title: 'NewPassword', rows: [password({ reg: 6 })] },
    generator,
    homeBackup,
  ],
}
