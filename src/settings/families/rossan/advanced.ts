/*
 * Holds the advanced settings page as a constant, for the register protocol alone: the helpers
 * shared with the older map are called with 'register'. Since the page is built once, before a
 * device is known, whatever depends on the grid code or the model is given as a rule or a function
 * of the device.
 */
import { type Group, grid, literal, model, type SettingsPage } from '../../kit/page'
import {
  amperes,
  choice,
  choiceGroup,
  command,
  divider,
  duration,
  gridCode,
  hertz,
  percent,
  plain,
  under,
  watts,
} from '../../kit/rows'
import { whole } from '../../kit/words'
import { batteryAwaken, exportControl, newPassword, resetLogs } from '../olderMap'
import { gridSupport } from './gridSupport'

/**
 * The two currents are held in hundredths of an ampere but set in tenths: 48.0 becomes 4800.
 * MinCapacity appears twice, as word 31 for general use and as word 191 below the Grid-tied
 * divider.
 */
const charger: Group = {
  title: 'Charger',
  rows: [
    percent('MinCapacityValue', 'MinCapacity', 10, 100, { word: 31, reg: 32 }),
    amperes('ChargeMaxCurrentValue', 'ChargeMaxCurrent', '0.0', '48.0', { word: 35, reg: 36, fixed: 100, decimals: 1 }),
    amperes('DischargeMaxCurrentValue', 'DischargeMaxCurrent', '0.0', '54.0', {
      word: 36,
      reg: 37,
      fixed: 100,
      decimals: 1,
    }),
    choice('LowSocChgFromGridValue', { title: 'LowSocChgFromGrid', word: 189, reg: 180 }),
    batteryAwaken('register'),
    divider('Grid-tiedMinCapacity'),
    choice('NormalMidSocENCode', { title: 'FuncSelect', word: 190, reg: 181 }),
    percent('wMidSocValue', 'MinCapacity', 10, 100, { word: 191, reg: 182 }),
  ],
}

/**
 * Used both as a condition for rows and, called directly, to choose a bound.
 */
const hasLimits = grid(0, 2)
/** When the inverter may come back to the grid. */
const reconnection: Group = {
  title: literal('ReConnection Set'),
  rows: [
    duration('ReConnectionTime', {
      word: 169,
      reg: 158,
      min: '01:00',
      // Grid codes 0 and 2 may wait up to 10:00, the others up to 05:00.
      max: device => (hasLimits(device) ? '10:00' : '05:00'),
    }),
    ...under(hasLimits, [
      percent('MaxVoltValue', literal('MaxVolt'), 101, 110, { word: 121, reg: 113 }),
      percent('MinVoltValue', literal('MinVolt'), 88, 99, { word: 122, reg: 114 }),
      plain('MaxFreqValue', literal('MaxFreq'), '60.1', '61.0', { word: 123, reg: 115, unit: 'Hz', fixed: 10 }),
      plain('MinFreqValue', literal('MinFreq'), '59.0', '59.9', { word: 124, reg: 116, unit: 'Hz', fixed: 10 }),
    ]),
  ],
}

/**
 * Shown for model 11 only, whatever the grid code.
 */
const microGrid: Group = {
  title: 'MicroGrid',
  when: model(11),
  rows: [
    hertz('StartFreqValue', 'StartFreq', '60.00', '66.00', { word: 170, reg: 161 }),
    watts('InvMaxPowValue', 'InvMaxPow', 0, 10000, { word: 171, reg: 162 }),
    percent('FreqDroopValue', 'FreqDroop', 0, 100, { word: 172, reg: 163 }),
    percent('FreqReverBatCapValue', literal('FreqReverBatCap'), 30, 80, { word: 173, reg: 164 }),
  ],
}

/**
 * The groups appear in this order, with those of gridSupport spread in after the grid code on
 * which their conditions depend. GridConfigurationSelect offers a single choice, whose code is 1
 * and not 0, so it is written out.
 */
export const rossanAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(4),
  back: '/setting',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 4, reg: 9, deviceType: 10 })] },
    ...gridSupport,
    charger,
    exportControl('register'),
    choiceGroup('GlblMPPTFunction', 'GlblMPPTFunctionCode', { word: 142, reg: 132 }),
    { title: 'Reset', rows: [...resetLogs('register', 144), command('ResetMeter1Energy', { reg: 134 })] },
    choiceGroup('GridConfigurationSelect', 'GridConfigurationSelect', {
      word: 165,
      reg: 154,
      columns: [{ text: literal('240V'), code: 1 }],
    }),
    reconnection,
    newPassword('register'),
    choiceGroup('MeterCTReverseEn', 'MeterCTReverseEnCode', { word: 193, reg: 184 }),
    microGrid,
  ],
}
