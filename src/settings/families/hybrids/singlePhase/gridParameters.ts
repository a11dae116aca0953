/*
 * Decides which grid protection settings an installer sees, from the grid code of the device.
 * Lists of codes become rules in one table, and the rows take those rules as their conditions, so
 * a row appears or disappears when the code changes. Rules that list codes are false for an
 * unknown code, while rules that merely exclude codes are true for it. Hence code 99, or a device
 * not yet read, shows just the two stage 2 voltage limits, the reconnection time and the checking
 * time. The Australian rule is also used by the power quality groups.
 */
import { all, choices, type Device, type Group, grid, literal, not, type Rule } from '../../../kit/page'
import { choice, divider, hertz, inSteps, milliseconds, percent, plain, seconds, under, volts } from '../../../kit/rows'

/** Australia and New Zealand. */
export const australian = grid(2, 19, 33, 34)

/**
 * The base for the four stage 1 limits, from which three of them take exceptions. Code 3, for
 * example, keeps the upper voltage and lower frequency limits but loses the lower voltage and
 * upper frequency ones. Adding a code here therefore shows all four rows unless it is also
 * excluded below. The stage 1 times have lists of their own and do not follow.
 */
const firstStage = [
  1, 2, 3, 4, 7, 9, 10, 12, 13, 14, 16, 17, 18, 19, 20, 21, 24, 26, 27, 28, 29, 32, 33, 34, 35, 36, 37, 38, 39, 40,
]
/**
 * Shared by the rate and delay rules on both sides, so a change here moves four rows. Codes 37 and
 * 38 are added separately because they have just half of them: the upper rate and the lower delay,
 * but not the upper delay or the lower rate.
 */
const frequencyResponse = [1, 4, 7, 9, 13, 16, 17, 18, 24, 26, 27, 29, 32, 36]

/** The grid codes that have a setting. Stage 1 trips slowly, stage 2 fast. */
const has = {
  underVoltage1: all(grid(...firstStage), not(grid(3, 14))),
  overVoltage1: all(grid(...firstStage), not(grid(1, 9, 32))),
  underFrequency1: grid(...firstStage),
  overFrequency1: all(grid(...firstStage), not(grid(3, 14))),
  time1: grid(1, 4, 7, 9, 10, 12, 13, 16, 17, 18, 21, 24, 26, 27, 29, 32, 35, 36, 37, 38, 39, 40),
  overVoltageTime1: grid(4, 7, 10, 12, 13, 16, 17, 18, 21, 24, 26, 27, 29, 35, 36, 37, 38, 39, 40),
  underVoltage2: not(grid(0, 4, 5, 6, 8, 11, 15, 22, 23, 24, 25, 29, 30, 31)),
  overVoltage2: not(grid(0, 4, 5, 6, 8, 11, 15, 22, 23, 25, 29, 30, 31)),
  frequency2: grid(2, 3, 7, 9, 10, 12, 13, 14, 16, 17, 18, 19, 26, 27, 32, 33, 34, 35, 36, 39, 40),
  underVoltageTime2: grid(1, 7, 9, 10, 12, 13, 16, 17, 18, 21, 26, 27, 32, 35, 36, 37, 38, 39, 40),
  overVoltageTime2: grid(1, 7, 9, 10, 12, 13, 16, 17, 18, 21, 24, 26, 27, 32, 35, 36, 39, 40),
  frequencyTime2: grid(7, 9, 10, 12, 13, 16, 17, 18, 26, 27, 32, 35, 36, 39, 40),
  averageVoltage: grid(1, 2, 4, 7, 9, 12, 13, 16, 17, 18, 19, 24, 26, 27, 32, 33, 34, 35, 36),
  gradient: grid(2, 4, 7, 9, 13, 24, 26, 27, 32, 33, 34, 36),
  reconnection: not(grid(0)),
  checking: not(grid(0, 6, 30, 31)),
  /** Power falls while the frequency is too high ("OFPL") and rises while it is too low ("UFPL"). */
  headings: grid(1, 2, 4, 7, 9, 19, 24, 26, 27, 29, 32, 33, 34, 36),
  curve: grid(4, 7, 9, 13, 16, 17, 18, 24, 26, 27, 29, 32, 36, 37, 38),
  stopTime: grid(4, 7, 9, 13, 16, 17, 18, 24, 26, 27, 29, 32, 36),
  upperStart: grid(1, 2, 4, 7, 9, 13, 16, 17, 18, 19, 24, 26, 27, 29, 32, 33, 34, 36),
  lowerStart: grid(1, 2, 4, 7, 9, 13, 16, 17, 18, 19, 24, 26, 27, 29, 32, 33, 34, 36, 37, 38),
  upperRate: grid(...frequencyResponse, 37, 38),
  upperDelay: grid(...frequencyResponse),
  lowerRate: grid(...frequencyResponse),
  lowerDelay: grid(...frequencyResponse, 37, 38),
  hysteresis: grid(2, 9, 16, 17, 18, 19, 32, 33, 34),
}

/**
 * A curve that has not been read counts as symmetric, which keeps the stop time hidden. The stop
 * time also needs its own grid rule: codes 37 and 38 offer the curve but show no stop time
 * whichever curve is chosen.
 */
const isAsymmetric: Rule = device => (device.value('OFPLCurveCode') ?? 0) !== 0

const isDanish = grid(7, 27)
/**
 * Returns a function of the device, not a number, because the rows are built once, before any grid
 * code is known. With danish(50000, 9999) the bound works out as 50000 for codes 7 and 27 and as
 * 9999 for code 4.
 */
const danish = (bound: number, elsewhere: number) => (device: Device) => (isDanish(device) ? bound : elsewhere)
/**
 * Shared by the two stage 1 voltage times. The minimum of 10000 lies above the ordinary maximum of
 * 9999, so minimum and maximum must switch on the same codes; otherwise no value would be valid.
 * For code 7 the ranges become 10000 to 50000 for undervoltage and 10000 to 60000 for overvoltage.
 */
const leastTime1 = danish(10000, 0)

/**
 * The order of the rows is the order on the page, not that of the registers; the Australian words
 * 162 to 165, for instance, alternate between the upper and lower sections. SetWgraValue occurs
 * twice on register 81, with a range of 0.05 to 1 in general and 0.0001 to 6 for code 29. The two
 * never meet because the gradient rule leaves out 29, and adding it there would show the same
 * field twice. The scale of 10000 turns 6.0000 into 60000, which still fits in an unsigned 16-bit
 * register.
 */
export const gridParameters: Group = {
  title: 'GridParameters',
  rows: [
    volts('VacMinValue', 'UnderVoltage_L2', '0.0', '300.0', { word: 0, reg: 1, when: has.underVoltage2 }),
    volts('VacMaxValue', 'OverVoltage_L2', '100.0', '300.0', { word: 1, reg: 2, when: has.overVoltage2 }),
    hertz('FacMinValue', 'UnderFreq_L2', '40.00', '65.00', { word: 2, reg: 3, when: has.frequency2 }),
    hertz('FacMaxValue', 'OverFreq_L2', '40.00', '65.00', { word: 3, reg: 4, when: has.frequency2 }),
    volts('Grid10MinAverageValue', 'Vac10MAvg', '150.0', '300.0', { word: 4, reg: 5, when: has.averageVoltage }),
    volts('VacMinSlowProtectValue', 'UnderVoltage_L1', '0.0', '300.0', { word: 5, reg: 6, when: has.underVoltage1 }),
    volts('VacMaxSlowProtectValue', 'OverVoltage_L1', '100.0', '300.0', { word: 6, reg: 7, when: has.overVoltage1 }),
    hertz('FacMinSlowProtectValue', 'UnderFreq_L1', '40.00', '65.00', { word: 7, reg: 8, when: has.underFrequency1 }),
    hertz('FacMaxSlowProtectValue', 'OverFreq_L1', '40.00', '65.00', { word: 8, reg: 9, when: has.overFrequency1 }),
    plain('SetWgraValue', literal('W(Gra)'), '0.0500', '1.0000', {
      word: 80,
      reg: 81,
      fixed: 10000,
      when: has.gradient,
    }),
    seconds('ReconnectionTimeValue', 'ReConnectionTime', 15, 600, { word: 17, reg: 18, when: has.reconnection }),
    seconds('CheckingTimeValue', 'CheckingTime', 15, 1000, { word: 18, reg: 19, when: has.checking }),
    milliseconds('TimeVacMinFastAdjValue', 'Tuvp_L2', 0, 9999, { word: 9, reg: 10, when: has.underVoltageTime2 }),
    milliseconds('TimeVacMaxFastAdjValue', 'Tovp_L2', 0, 9999, { word: 10, reg: 11, when: has.overVoltageTime2 }),
    milliseconds('TimeFacMinFastAdjValue', 'Tufp_L2', 0, 9999, { word: 11, reg: 12, when: has.frequencyTime2 }),
    milliseconds('TimeFacMaxFastAdjValue', 'Tofp_L2', 0, 9999, { word: 12, reg: 13, when: has.frequencyTime2 }),
    milliseconds('TimeVacMinSlowAdjValue', 'Tuvp_L1', leastTime1, danish(50000, 9999), {
      word: 13,
      reg: 14,
      when: has.time1,
    }),
    milliseconds('TimeVacMaxSlowAdjValue', 'Tovp_L1', leastTime1, danish(60000, 9999), {
      word: 14,
      reg: 15,
      when: has.overVoltageTime1,
    }),
    milliseconds('TimeFacMinSlowAdjValue', 'Tufp_L1', 0, 9999, { word: 15, reg: 16, when: has.time1 }),
    milliseconds('TimeFacMaxSlowAdjValue', 'Tofp_L1', 0, 9999, { word: 16, reg: 17, when: has.time1 }),
    divider('OFPL_Setting', has.headings),
    choice('OFPLCurveCode', {
      title: 'OFPL_Curve',
      word: 87,
      reg: 88,
      columns: choices('Symmetry', 'Asymmetry'),
      when: has.curve,
    }),
    seconds('OFPLTstopValue', 'OFPL_Tstop', 0, 600, { word: 88, reg: 89, when: all(has.stopTime, isAsymmetric) }),
    hertz('ofplStartPointValue', 'OFPL_FULCO', '50.10', '50.50', { word: 89, reg: 90, when: has.upperStart }),
    hertz('OFPLRemovePointValue', 'OFPL_Fhyste', '49.55', '52.00', { word: 130, reg: 131, when: has.hysteresis }),
    percent('ofplSetRateValue', 'OFPL_DropRate', 2, 12, { word: 90, reg: 91, when: has.upperRate }),
    milliseconds('ofplDelayTimeValue', 'OFPL_DelayTime', 0, 2000, { word: 91, reg: 92, when: has.upperDelay }),
    hertz('OFPL_FPminValue', 'OFPL_FPmin', '51.00', '53.00', { word: 162, reg: 163, when: australian }),
    hertz('OFPL_FtransitionValue', 'OFPL_Ftransition', '50.50', '52.00', { word: 164, reg: 165, when: australian }),
    divider('UFPL_Setting', has.headings),
    hertz('ufplStartPointValue', 'UFPL_FLLCO', '46.00', '49.90', { word: 92, reg: 93, when: has.lowerStart }),
    percent('ufplSetRateValue', 'UFPL_DropRate', 2, 12, { word: 93, reg: 94, when: has.lowerRate }),
    inSteps(50)('ufplDelayTimeValue', {
      title: 'UFPL_DelayTime',
      unit: 'ms',
      min: 0,
      max: 2000,
      word: 94,
      reg: 95,
      when: has.lowerDelay,
    }),
    hertz('UFPLRemovePointValue', 'UFPL_Fhyste', '46.00', '50.45', { word: 131, reg: 132, when: has.hysteresis }),
    hertz('UFPL_FPmaxValue', 'UFPL_FPmax', '47.00', '49.00', { word: 163, reg: 164, when: australian }),
    hertz('UFPL_FstopchValue', 'UFPL_Fstop-ch', '48.00', '49.50', { word: 165, reg: 166, when: australian }),
    ...under(grid(29), [
      divider('Connection'),
      hertz('LowFrequencyValue', 'LowFrequency', '47.00', '50.00', { word: 175, reg: 176 }),
      hertz('HighFrequencyValue', 'HighFrequency', '50.00', '52.00', { word: 176, reg: 177 }),
      volts('LowVoltageValue', 'LowVoltage', '115.0', '230.0', { word: 177, reg: 178 }),
      volts('HighVoltageValue', 'HighVoltage', '230.0', '276.0', { word: 178, reg: 179 }),
      seconds('ObservationTimeValue', 'ObservationTime', 10, 600, { word: 179, reg: 180 }),
      choice('GradientSelecctValue', { title: 'GradientSelecct', word: 180, reg: 181 }),
      plain('SetWgraValue', 'Gradient', '0.0001', '6.0000', { word: 80, reg: 81, fixed: 10000 }),
      divider('ReConnection'),
      hertz('LowFrequencyReconnValue', 'LowFrequencyReconn', '47.00', '50.00', { word: 181, reg: 182 }),
      hertz('HighFrequencyReconnValue', 'HighFrequencyReconn', '50.00', '52.00', { word: 182, reg: 183 }),
      volts('LowVoltageReconnValue', 'LowVoltageReconn', '115.0', '230.0', { word: 183, reg: 184 }),
      volts('HighVoltageReconnValue', 'HighVoltageReconn', '230.0', '276.0', { word: 184, reg: 185 }),
      seconds('ObservationTimeReconnValue', 'ObservationTimeReconn', 10, 600, { word: 185, reg: 186 }),
      choice('GradientSelecctReconnValue', { title: 'GradientSelecct', word: 186, reg: 187 }),
      plain('GradientReconnValue', 'GradientReconn', '0.01', 600, { word: 187, reg: 188, unit: '%', fixed: 100 }),
    ]),
  ],
}
