/*
 * Describes the advanced page for either protocol, choosing rows by grid code, by factMode and by
 * what the device says it can tell. Rules that are the same for both protocols are made once at
 * the top; those that differ are built inside the function from registersOnly or inRegisters. Most
 * rows come from rowsIn, which knows the protocol, while the export limit is written out
 * separately for each, since the two send it differently. The modes offered for a grid and the
 * rules of the rows below them are separate lists, so a new grid code has to be considered in
 * both.
 */
import { bit16 } from '@/services/registers'
import { mulFunction } from '@/services/validators'
import { rowsIn } from '../../kit/eitherProtocol'
import { older } from '../../kit/olderRows'
import {
  all,
  bit,
  type Choice,
  grid,
  is,
  literal,
  mode,
  not,
  numbered,
  type Protocol,
  type Read,
  type SettingsPage,
  wordIs,
} from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { readOnly, under, visibleUnder, watts } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  batteryAwaken,
  demandResponse,
  droopDelay,
  fixedReactivePower,
  frequencyDroop,
  gridLimits,
  lockPoints,
  newPassword,
  powerGradient,
  powerLimit,
  resetLogs,
  responseVoltages,
  roles,
  tripTimes,
  voltageRanges,
  withBattery,
} from '../olderMap'

/**
 * The codes are ten times the slopes shown, and slope below brings what the device holds to these
 * codes.
 */
const slopes: readonly Choice[] = [
  { text: literal('-0.1'), code: -1 },
  { text: literal('0.1'), code: 1 },
]
/** Devices tell the slope as it is written, or as it is shown. */
const slope: Read = words => {
  // Read as a signed number of 16 bits, so a register holding 65535 gives -1.
  const held = bit16(0, words[166])
  // A value between -1 and 1 is the slope as shown and is multiplied by ten: -0.1 becomes -1, the
  // code of the first choice. A value of -1 or 1 is already a code and stays. Undefined passes
  // through, so a word not yet read isn't taken for a slope.
  return held !== undefined && Math.abs(held) < 1 ? held * 10 : held
}

/**
 * One grid code under both protocols, so the rule can be shared by rows far apart: delays,
 * read-only values and the 3Tau group.
 */
const austrian = grid(5)
const australian = grid(2, 19)
/**
 * Governs both the voltage ranges and the four response voltages of mode 4, so that the two appear
 * together.
 */
const hasVoltageCurve = grid(2, 5, 6, 19, 23)
/**
 * Used just inside registersOnly, so it has no effect on the older protocol. It mostly guards
 * values that can be read but not set; Pf_Enable is the one setting among them.
 */
const tellsMore = bit(196, 2)

export function carrowAdvanced(protocol: Protocol): SettingsPage {
  const { choice, choiceGroup, gridCode, hertz, percent, seconds, volts, registersOnly, olderOnly } = rowsIn(protocol)
  // Also moves some limits, not only rows: the battery minimum starts at 8 with registers and at 5
  // otherwise, and T_Start at 0 instead of 15.
  const inRegisters = protocol === 'register'
  const generic = true
  // Codes 32 and 39 count here with registers alone. Some rows name 32 for both protocols
  // themselves, so this rule can't replace their lists: with the older protocol, grid 32 gets
  // UFPL_StartPoint but not the trip times.
  const italian = grid(9, ...registersOnly(32, 39))
  // In mode 4, grid 5 shows the voltage ranges, the four response voltages and the reactive delay,
  // while grid 9 shows Qu_K instead, having no voltage curve here. The upper limit of
  // OFPL_RemovePoint is a function because it follows another setting of the device: the shown
  // wFreqSetPoint with registers, word 99 otherwise. It is thus worked out from the device's
  // current state, not when the page is built.
  return {
    title: 'AdvancedSetting',
    protocol,
    gridCode: whole(4),
    back: '/setting',
    groups: [
      { title: 'Safety', rows: [gridCode(5)] },
      {
        title: 'PowerFactor',
        rows: [
          powerFactorForm({
            protocol,
            excited: ['OverExcited1', 'UnderExcited1'],
            offered: [
              { grid: [2, 5, 9, 19, 32, ...registersOnly(39)], modes: [0, 1, 2, 3, 4, 5] },
              { grid: [0, 1, 7, 36], modes: [0, 1, 2, 3, 5] },
              { grid: [3, 14, 22, 24, 27, 28, 29, 30, 31, 33, 34, 35, ...registersOnly(37, 38)], modes: [0, 1, 2, 5] },
              { grid: [6, 23, 25, 26], modes: [0, 1, 2, 4, 5] },
              { grid: [21], modes: [0, 1, 2] },
            ],
            otherwise: [0, 1, 2, 3],
            curve: grid(0, 1, 2, 4, 5, 7, 8, 9, 10, 11, 12, 13, 15, 16, 17, 18, 19, 20, ...registersOnly(32, 36, 39)),
          }),
          ...lockPoints(
            protocol,
            all(mode('factMode', 3), grid(7, 9, 32, 36, ...registersOnly(39))),
            inRegisters ? ['Carrow.PfLockInPoint', 'Carrow.PfLockOutPoint'] : undefined,
          ),
          ...voltageRanges(protocol, all(mode('factMode', 4), hasVoltageCurve), ['VoltRatio1', 'VoltRatio4']),
          fixedReactivePower(
            protocol,
            all(
              mode('factMode', 5),
              inRegisters
                ? not(grid(4, 8, 10, 11, 12, 13, 15, 16, 17, 18, 20, 21))
                : grid(0, 1, 2, 3, 5, 6, 7, 9, 14, 19, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34, 35, 36),
            ),
          ),
          ...under(mode('factMode', 4), [
            ...under(hasVoltageCurve, [
              volts('QuVoltResponse_V1', numbered('QuResponseV', 1), '195.0', '255.0', {
                word: 175,
                reg: 164,
                generic,
              }),
              volts('QuResponseV2', numbered('QuResponseV', 2), '216.0', '230.0', { word: 163, reg: 150, generic }),
              volts('QuResponseV3', numbered('QuResponseV', 3), '235.0', '255.0', { word: 164, reg: 151, generic }),
              volts('QuResponseV4', numbered('QuResponseV', 4), '244.0', '265.0', { word: 165, reg: 152, generic }),
            ]),
            choice('Qu_K', {
              title: literal('K'),
              word: 166,
              reg: 153,
              generic,
              read: slope,
              columns: slopes,
              when: italian,
            }),
            seconds('ReactiveDelayTime', literal('3Tau'), 3, 180, { word: 174, reg: 162, generic, when: austrian }),
          ]),
          ...registersOnly(
            ...under(all(tellsMore, austrian), [
              readOnly('cosphi', { title: literal('cosphi'), read: whole(193, 100) }),
              readOnly('ScalingFactor', { title: literal('ScalingFactor'), read: whole(81, 100) }),
            ]),
          ),
        ],
      },
      {
        title: 'Carrow.Grid',
        rows: [
          ...gridLimits(protocol, withBattery, {
            average: inRegisters ? not(grid(27, 28, 29, 30, 31, 35, 37, 38)) : undefined,
          }),
          ...frequencyDroop(protocol, grid(5, 6, 7, 22, 23, 25, 26, 36)),
          ...olderOnly(droopDelay(protocol, grid(9, 32))),
          ...tripTimes(protocol, italian),
          seconds('T_Start', literal('T_Start'), inRegisters ? 0 : 15, 300, {
            word: 160,
            reg: 147,
            generic,
            when: inRegisters ? grid(2, 4, 5, 9, 19, 23, 32, 35, 37, 38, 39) : grid(5, 7, 36),
          }),
          ...registersOnly(readOnly('T_Restart', { title: 'T_Restart', unit: 's', read: whole(187), when: tellsMore })),
          hertz('UFPL_StartPoint', 'UFPL_StartPoint', '47.00', '49.90', {
            word: 161,
            reg: 148,
            generic,
            when: grid(9, 32, ...registersOnly(39)),
          }),
          ...under(inRegisters ? grid(100) : () => true, [
            choice('OFPL_FStop', { title: literal('OFPL_FStop'), word: 182, reg: 171, generic }),
            hertz(
              'OFPL_RemovePoint',
              literal('OFPL_RemovePoint'),
              '50.00',
              device => (inRegisters ? device.shown('wFreqSetPoint') : device.word(99)),
              { word: 183, reg: 172, generic, when: is('OFPL_FStop', 1) },
            ),
          ]),
          seconds('PfdelayTimer', literal('PfdelayTimer'), 0, 2, { word: 177, reg: 166, generic, when: austrian }),
          ...registersOnly(
            choice('Pf_Enable', { title: 'Pf_Enable', word: 82, reg: 176, when: all(tellsMore, austrian) }),
          ),
        ],
      },
      {
        title: 'Charger',
        when: wordIs(32, 1),
        rows: [percent('BatteryMinEnergy', 'MinCapacity', inRegisters ? 8 : 5, 100, { word: 31, reg: 32 })],
      },
      {
        title: 'H/LVRTFunction',
        rows: [
          choice('H/LVRT', { title: 'H/LVRTFunction', word: 173, reg: 160, generic }),
          ...registersOnly(
            ...under(all(is('H/LVRT', 1), tellsMore, austrian), [
              readOnly('EntryThreshold', { title: 'EntryThreshold', unit: 'V', read: whole(184, 10) }),
              readOnly('ExitThreshold', { title: 'ExitThreshold', unit: 'V', read: whole(185, 10) }),
            ]),
          ),
        ],
      },
      {
        title: 'ExportControl',
        rows: [
          // The device counts it in tens.
          ...registersOnly(watts('ExportLimit', 'UserValue', 0, 600000, { word: 63, reg: 66, fixed: 0.1 })),
          ...olderOnly(
            older.number('ExportLimit', {
              title: 'UserValue',
              unit: 'W',
              word: 63,
              read: whole(63, 0.1),
              min: 0,
              max: 60000,
              // Undoes the scale of the read: word 63 holding 123 is shown as 1230, and a limit of
              // 1230 goes back as 123. Nothing is rounded here, so 1234 is sent as 123.4, whereas
              // the register row would write a whole number.
              send: limit => mulFunction(limit, 0.1),
            }),
          ),
        ],
      },
      choiceGroup('HotStandby', 'HotStandbyEN', { word: 178, reg: 167, generic }),
      {
        title: 'puFunction',
        when: grid(2, 5, 7, 19, 23, 36),
        rows: [
          choice('puFunction', { title: 'puFunction', word: 131, reg: 121, generic }),
          ...visibleUnder(is('puFunction', 1), [
            volts('ResponseV1', numbered('ResponseV', 1), '195.0', '255.0', { word: 176, reg: 165, generic }),
            ...responseVoltages(protocol, 'ResponseV'),
          ]),
        ],
      },
      {
        title: literal('3Tau'),
        when: all(is('puFunction', 1), austrian),
        rows: [seconds('APCM_DelayTime', literal('3Tau'), 3, 180, { word: 110, reg: 161, generic })],
      },
      demandResponse(protocol, australian, inRegisters ? 'DRMFunction' : undefined),
      powerGradient(protocol, australian),
      choiceGroup('PhasePowerBalance', 'PhasePowerBalance', { word: 144, reg: 136, generic }),
      choiceGroup('ParallelSetting', 'ParallelSetting', { word: 150, reg: 146, generic, columns: roles }),
      choiceGroup(literal('Grid service'), 'GridService', {
        word: 143,
        reg: 135,
        generic,
        when: inRegisters ? italian : undefined,
      }),
      { title: 'BatteryAwaken', rows: [batteryAwaken(protocol)] },
      powerLimit(protocol, 'PowerLimit'),
      { title: 'Reset', rows: resetLogs(protocol, 144) },
      ...registersOnly(choiceGroup('ExtendBATFUNC', 'ExtendBATFUNC', { word: 197, reg: 175, when: bit(196, 1) })),
      newPassword(protocol),
    ],
  }
}
