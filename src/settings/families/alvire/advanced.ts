/*
 * Lays out the advanced settings of one inverter family as data for the settings kit. Most groups
 * come from makers in olderMap, called for the register protocol and given the grid codes in which
 * their rows apply. Which rows show depends on the grid code in word 4 and on values chosen in
 * other rows, such as factMode and MeterMode.
 */
import { all, choices, grid, is, literal, mode, not, type Row, type SettingsPage, wordIs } from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { choice, command, gridCode, hertz, percent, plain, switchChoices } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  batteryCurrents,
  demandResponse,
  droopDelay,
  exportControl,
  fixedReactivePower,
  frequencyDroop,
  gridLimits,
  lockPoints,
  newPassword,
  powerGradient,
  resetLogs,
  systemSwitch,
  tripTimes,
  voltageRanges,
  voltageRates,
  voltWatt,
  withBattery,
} from '../olderMap'

/** Australia and New Zealand. */
const australasian = grid(2, 19)
/**
 * Grid code 9 alone. It brings in the lock points, the droop delay, the trip times and the lower
 * frequency start point.
 */
const italian = grid(9)
/**
 * Shared by the form that offers modes 4 and 5 and by the row for mode 5, so that the mode is
 * offered exactly where its row can show.
 */
const reactivePowerCodes = [2, 6, 7, 9, 19]

/**
 * The form chooses factMode, and the rows after it show for one mode in certain grids. With code
 * 9, mode 3 shows the lock points, mode 4 the voltage rates and mode 5 the fixed reactive power.
 * With code 2, mode 4 shows the voltage ranges instead. Codes outside the list are offered modes 0
 * to 3 only.
 */
const reactivePower: readonly Row[] = [
  powerFactorForm({
    protocol: 'register',
    excited: ['OverExcited1', 'UnderExcited1'],
    offered: [{ grid: reactivePowerCodes, modes: [0, 1, 2, 3, 4, 5] }],
    otherwise: [0, 1, 2, 3],
  }),
  ...lockPoints('register', all(mode('factMode', 3), italian)),
  ...voltageRates('register', all(mode('factMode', 4), grid(6, 7, 9))),
  ...voltageRanges('register', all(mode('factMode', 4), australasian)),
  fixedReactivePower('register', all(mode('factMode', 5), grid(...reactivePowerCodes))),
]

const meterOrTransformer = choices('Meter', literal('CT'))
const directions = choices('Orrin.Positive', 'Orrin.Nesitive')
/**
 * MeterFunction shows only while MeterMode is 0; the IDs, directions and resets don't depend on
 * it. Here too word and reg differ: 165 is read, 152 is written.
 */
const meters: readonly Row[] = [
  choice('MeterMode', { title: literal('Select'), word: 165, reg: 152, columns: meterOrTransformer }),
  choice('MeterFunction', { title: 'MeterFunction', word: 146, reg: 140, when: is('MeterMode', 0) }),
  plain('Meter1_ID', 'Meter1_ID', 1, 200, { word: 147, reg: 141 }),
  plain('Meter2_ID', 'Meter2_ID', 1, 200, { word: 148, reg: 142 }),
  choice('MeterCT1Dir', { title: literal('Meter/CT1 Direction'), word: 166, reg: 153, columns: directions }),
  choice('MeterCT2Dir', { title: literal('Meter/CT2 Direction'), word: 167, reg: 154, columns: directions }),
  command('ResetMeter1Energy', { reg: 134 }),
  command('ResetMeter2Energy', { reg: 143 }),
]

/**
 * gridCode names the same word 4 that the Safety row shows, so the rules and that row must keep to
 * one place. Limits given as text, such as '47.00', carry their decimals.
 */
export const alvireAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(4),
  back: '/setting',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 4, reg: 9, deviceType: 9, italian: wordIs(152, 0) })] },
    { title: 'PowerFactor', rows: reactivePower },
    {
      title: 'Grid',
      rows: [
        ...gridLimits('register', withBattery, { average: not(grid(0, 1, 3, 8, 10, 13, 14, 20, 21)) }),
        ...frequencyDroop('register', grid(6, 7)),
        droopDelay('register', italian),
        ...tripTimes('register', italian),
        hertz('ufplStartPoint', 'UFPL_StartPoint', '47.00', '49.90', { word: 161, reg: 148, when: italian }),
        hertz('ofplStartPoint', literal('OFPL_StartPoint'), '50.10', '52.00', {
          word: 162,
          reg: 149,
          when: grid(7, 9, 22, 23, 25, 26),
        }),
      ],
    },
    {
      title: 'Charger',
      rows: [
        // Only a lead-acid battery has a minimum to set.
        percent('BatteryMinEnergy', 'MinCapacity', 10, 100, { word: 31, reg: 32, when: wordIs(32, 1) }),
        ...batteryCurrents('register', '35.00'),
      ],
    },
    exportControl('register'),
    voltWatt('register', 121, australasian),
    demandResponse('register', australasian),
    powerGradient('register', australasian),
    systemSwitch('register', switchChoices),
    { title: 'Reset', rows: resetLogs('register', 144) },
    { title: 'MeterSetting', rows: meters },
    newPassword('register'),
  ],
}
