import {
  all,
  any,
  type Choice,
  type Group,
  grid,
  is,
  type Live,
  literal,
  mode,
  not,
  numbered,
  type Rule,
} from '../../../kit/page'
import {
  choice,
  choiceGroup,
  number,
  percent,
  plain,
  powerFactor,
  seconds,
  under,
  visibleUnder,
  volts,
  wordSigned,
} from '../../../kit/rows'
import { signed } from '../../../kit/words'
import { australian } from './gridParameters'

const isCurve = mode('factMode', 3)
const followsVoltage = mode('factMode', 4)

// The curve by which the power factor follows the power has points for low and for high power.
const hasLowPower = grid(1, 2, 4, 5, 9, 10, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42)
const hasHighPower = any(hasLowPower, grid(13))
const hasLockIn = grid(9, 10, 23, 25, 29, 33, 37, 38, 39, 42)
const hasLock = grid(12, 16, 17, 18, 23, 25, 33, 36, 37, 42)
const hasLockPoints = grid(23, 25, 29, 33, 37, 42)

/** The grid codes that have a setting of reactive power, where the families differ. */
interface ReactivePower {
  modes: Live<readonly Choice[]>
  mode: Rule
  factor: Rule
  curveLockOut: Rule
  curveDelay: Rule
  /** While reactive power follows the voltage. */
  ratios: Rule
  voltages: Rule
  slope: Rule
  slowness: Rule
  delay: Rule
  /** While it is fixed. */
  fixed: Rule
}

const slopes: readonly Choice[] = [
  { text: literal('-0.1'), code: -0.1 },
  { text: literal('0.1'), code: 0.1 },
]

export const reactivePower = (has: ReactivePower): Group => ({
  title: 'PowerFactor',
  rows: [
    choice('factMode', { title: 'ModeSelect', word: 61, reg: 62, columns: has.modes, when: has.mode }),
    powerFactor('P2Value', 'PFValue', '0.80', '1.00', {
      word: 62,
      reg: 63,
      visible: all(mode('factMode', 1, 2), has.factor),
    }),
    ...visibleUnder(all(isCurve, hasHighPower), [
      powerFactor('P3Value', literal('P4_PF'), '0.90', '1.00', { word: 63, reg: 64 }),
      powerFactor('P4Value', literal('P3_PF'), '0.90', '1.00', { word: 64, reg: 65 }),
      powerFactor('P5Value', literal('Power4'), '0.00', '1.00', { word: 65, reg: 66 }),
      powerFactor('P6Value', literal('Power3'), '0.00', '1.00', { word: 66, reg: 67 }),
    ]),
    ...under(all(isCurve, hasLowPower), [
      powerFactor('P1PFValue', literal('P1_PF'), '0.90', '1.00', { word: 124, reg: 125 }),
      powerFactor('P2PFValue', literal('P2_PF'), '0.90', '1.00', { word: 123, reg: 124 }),
      powerFactor('Power1Value', literal('Power1'), '0.00', '1.00', { word: 126, reg: 127 }),
      powerFactor('Power2Value', literal('Power2'), '0.00', '1.00', { word: 125, reg: 126 }),
    ]),
    ...under(isCurve, [
      percent('PfLockInPointValue', 'Carrow.PfLockInPoint', 105, 110, { word: 67, reg: 68, when: hasLockIn }),
      percent('PfLockOutPointValue', 'Carrow.PfLockOutPoint', 90, 98, { word: 68, reg: 69, when: has.curveLockOut }),
      seconds('tauValue', literal('3Tau'), 3, 180, { word: 129, reg: 130, when: has.curveDelay }),
    ]),
    ...under(followsVoltage, [
      percent('SetQurangeV1Value', 'VoltRatio1', 0, 60, { word: 69, reg: 70, when: has.ratios }),
      percent('SetQurangeV4Value', 'VoltRatio4', 0, 60, { word: 70, reg: 71, when: has.ratios }),
      ...under(has.voltages, [
        volts('QuResponseV1Value', literal('QuResponseV1'), '180.0', '253.0', { word: 71, reg: 72 }),
        volts('QuResponseV2Value', literal('QuResponseV2'), '180.0', '253.0', { word: 72, reg: 73 }),
        volts('QuResponseV3Value', literal('QuResponseV3'), '195.5', '253.0', { word: 73, reg: 74 }),
        volts('QuResponseV4Value', literal('QuResponseV4'), '195.5', '253.0', { word: 74, reg: 75 }),
      ]),
      choice('kValue', {
        title: literal('K'),
        read: signed(75, 10),
        reg: 76,
        columns: slopes,
        pre: 10,
        when: has.slope,
      }),
      seconds('ReactiveDelayTimeValue', literal('3Tau'), 6, 180, { word: 76, reg: 77, when: has.slowness }),
      seconds('QuDelayTimerValue', 'QuDelayTimer', 0, 30, { word: 77, reg: 78, when: has.delay }),
    ]),
    choice('QuLockEnCode', { title: 'QuLockEn', word: 145, reg: 146, when: hasLock }),
    ...under(all(followsVoltage, is('QuLockEnCode', 1), hasLockPoints), [
      plain('QuLockInValue', 'QuLockIn', '0.00', '0.20', { word: 127, reg: 128, fixed: 100 }),
      plain('QuLockOutValue', 'QuLockOut', '0.00', '0.20', { word: 128, reg: 129, fixed: 100 }),
    ]),
    number('bQpower_setValue', {
      title: 'bQpower_set',
      unit: '×10 var',
      word: 78,
      reg: 79,
      signed: true,
      min: wordSigned(80),
      max: wordSigned(79),
      when: all(mode('factMode', 5), has.fixed),
    }),
  ],
})

/** The grid codes by which active power follows the voltage, and those of them that follow a low one too. */
const follows = any(australian, grid(4, 5, 9, 12, 16, 17, 18, 23, 25, 29, 33, 36, 37, 38, 39, 42))
const followsLow = all(follows, not(australian))

/** Some grid codes let it follow a high voltage only. */
export const activePower = (followsOnlyHigh: Rule = grid()): Group => ({
  title: 'puFunction',
  rows: [
    choice('puFunctionEnableCode', { title: 'puFunction', word: 81, reg: 82, when: follows }),
    ...visibleUnder(is('puFunctionEnableCode', 1), [
      ...visibleUnder(followsLow, [
        volts('SetV1Value', numbered('ResponseV', 1), '207.0', '276.0', { word: 82, reg: 83 }),
        volts('SetV2Value', numbered('ResponseV', 2), '207.0', '276.0', { word: 83, reg: 84 }),
      ]),
      ...visibleUnder(any(follows, followsOnlyHigh), [
        volts('SetV3Value', numbered('ResponseV', 3), '207.0', '276.0', { word: 84, reg: 85 }),
        volts('SetV4Value', numbered('ResponseV', 4), '207.0', '276.0', { word: 85, reg: 86 }),
      ]),
      seconds('Pu_3TauValue', literal('3Tau'), 3, 180, { word: 86, reg: 87, visible: follows }),
      ...under(australian, [
        percent('SetPuPower1Value', literal('SetPuPower1'), 0, 20, { word: 161, reg: 162 }),
        percent('SetPuPower2Value', literal('SetPuPower2'), 0, 100, { word: 162, reg: 163 }),
        percent('SetPuPower3Value', literal('SetPuPower3'), 0, 100, { word: 163, reg: 164 }),
        percent('SetPuPower4Value', literal('SetPuPower4'), 0, 20, { word: 164, reg: 165 }),
      ]),
    ]),
  ],
})

export const rideThrough = (has: { switch: Rule; upper: Rule; lower: Rule }): Group => ({
  title: 'H/LVRTFunction',
  rows: [
    choice('HLVRTFunctionValue', { title: 'H/LVRTFunction', word: 120, reg: 121, when: has.switch }),
    ...under(is('HLVRTFunctionValue', 1), [
      volts('LVRTVacUpperValue', literal('LVRT VacUpper'), '230.0', '276.0', { word: 122, reg: 123, when: has.upper }),
      volts('LVRTVacLowerValue', literal('LVRT VacLower'), '46.0', '230.0', { word: 121, reg: 122, when: has.lower }),
    ]),
  ],
})

export const demandResponse = (when: Rule) =>
  choiceGroup('DRMFunction', 'DRMFunctionValue', { word: 118, reg: 119, when })
