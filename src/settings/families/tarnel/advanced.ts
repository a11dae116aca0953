/*
 * Assembles the advanced page of a Tarnel for either of two protocols. Most rows come from
 * rowsIn(protocol), so a section is written once and the protocol settles how its values travel.
 * Two things decide which rows apply: the grid code, read from word 4, and settings such as
 * factMode, PFreqEnable or SoftStartEnable that other rows depend on. The smaller builders return
 * one or more groups, and tarnelAdvanced puts them in order.
 */
import { rowsIn } from '../../kit/eitherProtocol'
import {
  all,
  choices,
  type Group,
  grid,
  is,
  literal,
  mode,
  not,
  numbered,
  type Protocol,
  type SettingsPage,
} from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { number } from '../../kit/rows'
import { whole } from '../../kit/words'
import { lockPoints, measuredTrips, newPassword, resetLogs, voltageRanges, voltageRates, voltWatt } from '../olderMap'

/** Australia and New Zealand. */
const australian = grid(2, 22)
/** The grid codes that offer every power-factor mode. */
const everyMode = [2, 6, 7, 9, 22, 23, 24, 26, 27, 28, 29, 30]
/** Power falls while the frequency is too high. */
const droops = all(is('PFreqEnable', 1), grid(1, 6, 7, 9, 23, 24, 26, 27, 28, 29, 30))

/**
 * A constant, so that rows can take it by shorthand. The line impedance carries it in the older
 * protocol, where its test expects the field's name in subOption and the entry in Value.
 */
const generic = true

/**
 * The form offers modes by grid code, and the rows after it serve one mode each: 3 the lock
 * points, 4 the voltage rates and ranges, 5 a signed reactive power. A grid code that isn't listed
 * is offered only modes 0 to 2, which have no further rows here.
 */
function reactivePower(protocol: Protocol): Group {
  // Grid 21 offers modes 4 and 5 but not 3, so it is added here and missing from the curve. Grids
  // 0 and 1 are the reverse, with 3 but neither 4 nor 5. A change to the offered modes has to be
  // carried into both lists.
  const followsVoltage = grid(21, ...everyMode)
  return {
    title: 'ReactivePower',
    rows: [
      powerFactorForm({
        protocol,
        excited: ['OverExcited', 'UnderExcited'],
        offered: [
          { grid: everyMode, modes: [0, 1, 2, 3, 4, 5] },
          { grid: [0, 1], modes: [1, 2, 3] },
          { grid: [21], modes: [0, 1, 2, 4, 5] },
        ],
        otherwise: [0, 1, 2],
        curve: grid(0, 1, ...everyMode),
      }),
      ...lockPoints(protocol, all(mode('factMode', 3), grid(24))),
      ...voltageRates(protocol, all(mode('factMode', 4), followsVoltage)),
      ...voltageRanges(protocol, all(mode('factMode', 4), australian)),
      rowsIn(protocol).plain('bQpower_set', 'bQpower_set', -10000, 10000, {
        word: 132,
        reg: 124,
        signed: true,
        when: all(mode('factMode', 5), followsVoltage),
      }),
    ],
  }
}

/**
 * The SlowProtect fields are the second stages of their limits. The first two stages have no grid
 * condition, while the third overvoltage stage is for grid 10 alone. NLineEnable lists Enable
 * first, so there 0 means enabled and 1 disabled.
 */
function gridProtection(protocol: Protocol): Group {
  const { choice, hertz, seconds, volts } = rowsIn(protocol)
  return {
    title: 'Grid',
    rows: [
      volts('VacMax', numbered('OVStage', 1), '40.0', '300.0', { word: 1, reg: 6 }),
      volts('VacMaxSlowProtect', numbered('OVStage', 2), '40.0', '300.0', { word: 8, reg: 13 }),
      volts('VacMin', numbered('UVStage', 1), '40.0', '300.0', { word: 0, reg: 5 }),
      volts('VacMinSlowProtect', numbered('UVStage', 2), '40.0', '300.0', { word: 7, reg: 12 }),
      choice('V10MinAvgEnable', {
        title: 'OV10MinAvgEnable',
        word: 151,
        reg: 138,
        generic,
        when: not(grid(3, 8, 10, 13, 14, 15, 20, 21, 25, 31, 38)),
      }),
      volts('Grid10MinAverage', 'OV10minset', '40.0', '300.0', { word: 6, reg: 11 }),
      hertz('FacMax', numbered('OFStage', 1), '45.00', '65.00', { word: 3, reg: 8 }),
      hertz('FacMaxSlowProtect', numbered('OFStage', 2), '45.00', '65.00', { word: 10, reg: 15 }),
      hertz('FacMin', numbered('UFStage', 1), '45.00', '65.00', { word: 2, reg: 7 }),
      hertz('FacMinSlowProtect', numbered('UFStage', 2), '45.00', '65.00', { word: 9, reg: 14 }),
      choice('FreqROCOF', {
        title: literal('FreqROCOF'),
        word: 152,
        reg: 139,
        generic,
        when: not(grid(32, 33, 34, 35, 36, 37)),
      }),
      volts('VacMiddle_slow_Protect', numbered('OVStage', 3), '100.0', '300.0', {
        word: 142,
        reg: 129,
        generic,
        when: grid(10),
      }),
      ...measuredTrips(143),
      seconds('T_Start', 'T_Start', 15, 1000, { word: 146, reg: 140, generic }),
      choice('NLineEnable', {
        title: 'NeutralLine',
        word: 154,
        reg: 141,
        generic,
        columns: choices('Enable', 'Disable'),
      }),
      seconds('Q_3Tau', literal('Q_3Tau'), 60, 600, { word: 157, reg: 144, generic, when: grid(1) }),
    ],
  }
}

/**
 * The protocols share the word and the condition but count differently: the register takes 0.25 as
 * 250, while the older protocol sends 250 as typed. The upper bound of 65.535 becomes 65535, the
 * most that 16 bits hold.
 */
function lineImpedance(protocol: Protocol): Group {
  const { choice, plain } = rowsIn(protocol)
  const ohms = { word: 139, reg: 126, unit: 'Ω', visible: is('LineImpedanceEnable', 1) }
  return {
    title: 'LineImpedanceEnable',
    when: australian,
    rows: [
      choice('LineImpedanceEnable', { title: 'LineImpedanceEnable', word: 138, reg: 125, generic }),
      // Only the register counts thousandths, and it holds no more of them.
      protocol === 'older'
        ? plain('LineImpedanceValue', 'LineImpedanceEnableFlag', 0, 1000, { ...ohms, generic })
        : number('LineImpedanceValue', { title: 'LineImpedanceEnableFlag', min: 0, max: 65.535, ...ohms, fixed: 1000 }),
    ],
  }
}

/** How the inverter lowers its power while the frequency is too high. */
function frequencyResponse(protocol: Protocol): readonly Group[] {
  // The droop rows need the switch at 1 and a fitting grid code at once. The switch's own grids
  // are a wider set, so on grid 0 or 2 it stands without any droop rows. The delay is narrower
  // still, for grid 24 only.
  const { choiceGroup, hertz, milliseconds, percent } = rowsIn(protocol)
  return [
    choiceGroup('P(freq)', 'PFreqEnable', {
      word: 147,
      reg: 132,
      generic,
      when: not(grid(3, 4, 8, 13, 14, 15, 25, 31, 32, 33, 34, 35, 36, 37, 38)),
    }),
    {
      title: 'wFreqSetPoint',
      when: droops,
      rows: [hertz('wFreqSetPoint', 'wFreqSetPoint', '50.20', '51.00', { word: 99, reg: 91 })],
    },
    {
      title: 'wFreqDroopRate',
      when: droops,
      rows: [percent('wFreqDroopRate', 'wFreqDroopRate', 2, 12, { word: 100, reg: 92 })],
    },
    {
      title: literal('wFreDroopDelayTime'),
      when: all(is('PFreqEnable', 1), grid(24)),
      rows: [milliseconds('wFreDroopDelayTime', literal('wFreDroopDelayTime'), 0, 1000, { word: 101, reg: 93 })],
    },
  ]
}

/**
 * The soft start switch is offered for grids 0, 1, 2 and 22, but SetWgra only for 2 and 22, and
 * only while the switch is 1. ExportLimit likewise waits for wMeterType to be 1. The gridCode
 * reader has to point at the word with the code, or the grid conditions would pick the wrong rows.
 */
export function tarnelAdvanced(protocol: Protocol): SettingsPage {
  const { choice, choiceGroup, gridCode, percent, watts } = rowsIn(protocol)
  return {
    title: 'AdvancedSetting',
    protocol,
    gridCode: whole(4),
    back: '/setting',
    groups: [
      { title: 'Safety', rows: [gridCode(7)] },
      reactivePower(protocol),
      gridProtection(protocol),
      choiceGroup('H/LVRTFunction', 'H/LVRT', { word: 158, reg: 145, generic }),
      {
        title: 'ExportControl',
        rows: [
          choice('wMeterType', { title: 'ExportControl', word: 135, reg: 96 }),
          watts('ExportLimit', 'UserValue', 0, 60000, { word: 63, reg: 66, visible: is('wMeterType', 1) }),
        ],
      },
      choiceGroup('DRMFunction', 'wAS4777PowerManagerEnable', {
        word: 153,
        reg: 131,
        generic,
        when: australian,
      }),
      lineImpedance(protocol),
      voltWatt(protocol, 121, australian),
      ...frequencyResponse(protocol),
      choiceGroup('SoftStart', 'SoftStartEnable', { word: 148, reg: 133, generic, when: grid(0, 1, 2, 22) }),
      {
        title: 'SetWgra',
        when: all(is('SoftStartEnable', 1), australian),
        rows: [percent('SetWgra', 'SetWgra', '5.00', '100.00', { word: 125, reg: 117, fixed: 100 })],
      },
      choiceGroup('ConditionConn', 'ConditionConnectEnable', { word: 149, reg: 134, generic }),
      choiceGroup('InverterStartStop', 'Inverter_Start_Stop', { word: 155, reg: 142, generic }),
      choiceGroup(literal('Earth Detect'), 'EarthDetect', { word: 156, reg: 143, generic }),
      { title: 'Reset', rows: resetLogs(protocol, 136) },
      newPassword(protocol),
    ],
  }
}
