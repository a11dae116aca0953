/*
 * Lays out three groups of grid-support settings: reactive power, active power that follows the
 * voltage, and voltage ride-through. Each group has a switch or mode row, and the rows after it
 * are wrapped in conditions on that row's value. The grid-code rules kept beside the groups narrow
 * the rows further, so a setting needs both the right mode and the right grid code. A row's `reg`
 * is one higher than the word it reads, and the two have to change together.
 */
import { all, any, type Choice, type Device, type Group, grid, is, literal, mode, not, numbered } from '../../kit/page'
import {
  choice,
  number,
  percent,
  plain,
  powerFactor,
  seconds,
  under,
  visibleUnder,
  volts,
  wordSigned,
} from '../../kit/rows'
import { signed } from '../../kit/words'
import { factorModes } from '../hybrids'
import { australian } from './image'

/** The power-factor modes that the grid code allows. */
export function getPowerFactory(device: Device): readonly Choice[] {
  // Mode 3 is the power-factor curve and mode 4 the response to voltage. On grid code 12 both go,
  // which leaves modes 0, 1, 2 and 5 to choose from; on code 7 only mode 4 goes.
  const forbidden = grid(7)(device) ? [4] : grid(12, 16, 17, 18, 20, 24)(device) ? [3, 4] : []
  // Filtering drops entries but leaves the `code` of the rest alone, so Q-Set is still written as
  // 5 when it has moved up the list. It also gives a new array, and the shared list stays whole.
  return factorModes.filter(({ code }) => !forbidden.includes(code))
}

/**
 * Has to match the place of PF(P) in `factorModes`, counted from 0.
 */
const isCurve = mode('factMode', 3)
/**
 * Has to match the place of Q(u) in `factorModes`, counted from 0.
 */
const followsVoltage = mode('factMode', 4)

/** The grid codes that have a setting of the curve by which the power factor follows the power. */
const lowPower = grid(1, 2, 4, 5, 9, 10, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42)
/**
 * One code wider than `lowPower`: in mode 3 on grid code 13, the rows P3Value to P6Value apply,
 * but the four with P1PFValue, P2PFValue and their powers don't.
 */
const highPower = any(lowPower, grid(13))
/**
 * Adds grid code 0, which has the time constant of the curve but none of its points.
 */
const curveDelay = any(lowPower, grid(0))
/**
 * These codes are all in `lowPower` as well, so the lock-in and lock-out percentages come together
 * with the full curve.
 */
const lock = grid(9, 10, 23, 25, 29, 33, 37, 38, 39, 42)

/** The grid codes that have a setting of the reactive power that follows the voltage. */
const response = {
  voltages: not(grid(1, 7, 10, 11, 12, 15, 16, 17, 18, 20, 22, 24, 30)),
  slope: grid(9, 38, 39, 40, 41, 43, 44),
  slowness: grid(0, 1, 2, 4, 5, 19, 23, 25, 29, 33, 34, 35, 36, 37, 42),
  delay: grid(9, 38, 39),
  lock: grid(12, 16, 17, 18, 23, 25, 33, 36, 37, 42),
  lockPoints: grid(23, 25, 29, 33, 37, 42),
}

/**
 * The codes are the slopes themselves, not positions in a list. The row scales by 10 both ways, so
 * 0.1 goes with a register value of 1 and -0.1 with -1; the read has to be signed for the second
 * one to match.
 */
const slopes: readonly Choice[] = [
  { text: literal('-0.1'), code: -0.1 },
  { text: literal('0.1'), code: 0.1 },
]

/**
 * `factMode` steers the group: 1 and 2 show a single power factor, 3 the curve, 4 the response to
 * voltage and 5 a fixed reactive power. The limits of that fixed value are read from the device,
 * the minimum from word 80 and the maximum from word 79. QuLockEnCode stands outside the mode 4
 * block and depends on the grid code alone, while its two thresholds also need mode 4: grid code
 * 12 gets the switch without the thresholds.
 */
export const reactivePower: Group = {
  title: 'PowerFactor',
  rows: [
    choice('factMode', { title: 'ModeSelect', word: 61, reg: 62, columns: getPowerFactory }),
    powerFactor('P2Value', 'PFValue', '0.80', '1.00', { word: 62, reg: 63, visible: mode('factMode', 1, 2) }),
    ...visibleUnder(all(isCurve, highPower), [
      powerFactor('P3Value', literal('P4_PF'), '0.90', '1.00', { word: 63, reg: 64 }),
      powerFactor('P4Value', literal('P3_PF'), '0.90', '1.00', { word: 64, reg: 65 }),
      powerFactor('P5Value', literal('Power4'), '0.00', '1.00', { word: 65, reg: 66 }),
      powerFactor('P6Value', literal('Power3'), '0.00', '1.00', { word: 66, reg: 67 }),
    ]),
    ...under(all(isCurve, lowPower), [
      powerFactor('P1PFValue', literal('P1_PF'), '0.90', '1.00', { word: 124, reg: 125 }),
      powerFactor('P2PFValue', literal('P2_PF'), '0.90', '1.00', { word: 123, reg: 124 }),
      powerFactor('Power1Value', literal('Power1'), '0.00', '1.00', { word: 126, reg: 127 }),
      powerFactor('Power2Value', literal('Power2'), '0.00', '1.00', { word: 125, reg: 126 }),
    ]),
    ...under(isCurve, [
      percent('PfLockInPointValue', 'Carrow.PfLockInPoint', 105, 110, { word: 67, reg: 68, when: lock }),
      percent('PfLockOutPointValue', 'Carrow.PfLockOutPoint', 90, 98, { word: 68, reg: 69, when: lock }),
      seconds('tauValue', literal('3Tau'), 3, 180, { word: 129, reg: 130, when: curveDelay }),
    ]),
    ...under(followsVoltage, [
      percent('SetQurangeV1Value', 'VoltRatio1', 0, 60, { word: 69, reg: 70, when: australian }),
      percent('SetQurangeV4Value', 'VoltRatio4', 0, 60, { word: 70, reg: 71, when: australian }),
      ...under(response.voltages, [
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
        when: response.slope,
      }),
      seconds('ReactiveDelayTimeValue', literal('3Tau'), 6, 180, { word: 76, reg: 77, when: response.slowness }),
      seconds('QuDelayTimerValue', literal('QuDelayTimer'), 0, 30, { word: 77, reg: 78, when: response.delay }),
    ]),
    choice('QuLockEnCode', { title: literal('QuLockEn'), word: 145, reg: 146, when: response.lock }),
    ...under(all(followsVoltage, is('QuLockEnCode', 1), response.lockPoints), [
      plain('QuLockInValue', literal('QuLockIn'), '0.00', '0.20', { word: 127, reg: 128, fixed: 100 }),
      plain('QuLockOutValue', literal('QuLockOut'), '0.00', '0.20', { word: 128, reg: 129, fixed: 100 }),
    ]),
    number('bQpower_setValue', {
      title: 'bQpower_set',
      unit: '10Var',
      word: 78,
      reg: 79,
      signed: true,
      min: wordSigned(80),
      max: wordSigned(79),
      when: mode('factMode', 5),
    }),
  ],
}

/** The grid codes by which active power follows the voltage. */
const follows = any(australian, grid(4, 5, 9, 12, 16, 17, 18, 23, 25, 29, 33, 36, 37, 38, 39, 42))
/**
 * Australian grid codes don't get voltages 1 and 2 to set; they get the four SetPuPower
 * percentages further down instead.
 */
const followsLowVoltage = all(follows, not(australian))
/**
 * The codes added here widen the rule for voltages 3 and 4 only; the time constant and the
 * enabling choice stay with `follows`.
 */
const followsHighVoltage = any(follows, grid(7, 21, 27, 28, 31, 32, 40, 41))

/**
 * All rows after the first hang on puFunctionEnableCode being 1. Within that block the voltages
 * split into two pairs with a rule each.
 */
export const activePower: Group = {
  title: 'puFunction',
  rows: [
    choice('puFunctionEnableCode', { title: 'puFunction', word: 81, reg: 82, when: follows }),
    ...visibleUnder(is('puFunctionEnableCode', 1), [
      volts('SetV1Value', numbered('ResponseV', 1), '207.0', '276.0', {
        word: 82,
        reg: 83,
        visible: followsLowVoltage,
      }),
      volts('SetV2Value', numbered('ResponseV', 2), '207.0', '276.0', {
        word: 83,
        reg: 84,
        visible: followsLowVoltage,
      }),
      volts('SetV3Value', numbered('ResponseV', 3), '207.0', '276.0', {
        word: 84,
        reg: 85,
        visible: followsHighVoltage,
      }),
      volts('SetV4Value', numbered('ResponseV', 4), '207.0', '276.0', {
        word: 85,
        reg: 86,
        visible: followsHighVoltage,
      }),
      seconds('Pu_3TauValue', literal('3Tau'), 3, 180, { word: 86, reg: 87, visible: follows }),
      ...under(australian, [
        percent('SetPuPower1Value', literal('SetPuPower1'), 0, 20, { word: 161, reg: 162 }),
        percent('SetPuPower2Value', literal('SetPuPower2'), 0, 100, { word: 162, reg: 163 }),
        percent('SetPuPower3Value', literal('SetPuPower3'), 0, 100, { word: 163, reg: 164 }),
        percent('SetPuPower4Value', literal('SetPuPower4'), 0, 20, { word: 164, reg: 165 }),
      ]),
    ]),
  ],
}

/**
 * None of these codes is among the four that lose the ride-through switch, so the thresholds don't
 * turn up without it. The reverse can happen: grid code 9 has the switch but no thresholds.
 */
const rides = grid(0, 1, 2, 4, 5, 19, 23, 25, 27, 28, 29, 33, 34, 35, 36, 37, 42)

/**
 * The two ranges meet at 230.0, so within them the lower threshold can't pass the upper one. The
 * upper one is shown first although it lies in the later register.
 */
export const rideThrough: Group = {
  title: 'H/LVRTFunction',
  rows: [
    choice('HLVRTFunctionValue', {
      title: 'H/LVRTFunction',
      word: 120,
      reg: 121,
      when: not(grid(12, 16, 17, 18)),
    }),
    ...under(all(is('HLVRTFunctionValue', 1), rides), [
      volts('LVRTVacUpperValue', literal('LVRT VacUpper'), '230.0', '276.0', { word: 122, reg: 123 }),
      volts('LVRTVacLowerValue', literal('LVRT VacLower'), '46.0', '230.0', { word: 121, reg: 122 }),
    ]),
  ],
}
