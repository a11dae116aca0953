import { all, choices, type Group, grid, is, literal, not, type Rule } from '../../../kit/page'
import { centiseconds, choice, divider, hertz, percent, plain, seconds, volts } from '../../../kit/rows'

/** Australia and New Zealand. */
export const australian = grid(2, 19, 34, 35)

// Stage 1 trips slowly, stage 2 fast; a code that nobody knows has both. Power falls while the frequency is too high
// ("OFPL") and rises while it is too low ("UFPL").
const hasVoltage2 = not(grid(4, 25, 37))
const hasFrequency2 = not(grid(4, 23, 25, 37, 42))
const hasCurve = grid(23, 25, 29, 33, 36, 37, 42)
const hasUpperEnd = grid(2, 9, 10, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42)
const hasStopTime = grid(2, 9, 19, 23, 25, 29, 33, 34, 35, 36, 37, 38, 39, 42)
const isAsymmetric = is('OFPLCurveValue', 1)

/** The grid codes that have a setting, where the families differ. */
interface GridCodes {
  times1: Rule
  checking: Rule
  averageVoltage: Rule
  upperStart: Rule
  upperDelay: Rule
  lowerEnd: Rule
  lowerStart: Rule
  lowerRate: Rule
  lowerDelay: Rule
}

export const gridParameters = (has: GridCodes): Group => ({
  title: 'GridParameters',
  rows: [
    volts('VacMinValue', 'UnderVoltage_L2', '23.0', '230.0', { word: 0, reg: 1, when: hasVoltage2 }),
    volts('VacMaxValue', 'OverVoltage_L2', '230.0', '312.0', { word: 1, reg: 2, when: hasVoltage2 }),
    hertz('FacMinValue', 'UnderFreq_L2', '40.00', '65.00', { word: 2, reg: 3, when: hasFrequency2 }),
    hertz('FacMaxValue', 'OverFreq_L2', '40.00', '65.00', { word: 3, reg: 4, when: hasFrequency2 }),
    volts('Grid10MinAverageValue', 'Vac10MAvg', '230.0', '300.0', { word: 4, reg: 5, when: has.averageVoltage }),
    volts('VacMinSlowProtectValue', 'UnderVoltage_L1', '23.0', '230.0', { word: 5, reg: 6 }),
    volts('VacMaxSlowProtectValue', 'OverVoltage_L1', '230.0', '300.0', { word: 6, reg: 7 }),
    hertz('FacMinSlowProtectValue', 'UnderFreq_L1', '40.00', '65.00', { word: 7, reg: 8 }),
    hertz('FacMaxSlowProtectValue', 'OverFreq_L1', '40.00', '65.00', { word: 8, reg: 9 }),
    centiseconds('TimeVacMinFastAdjValue', 'Tuvp_L2', 1, 2000, {
      word: 9,
      reg: 10,
      when: all(hasVoltage2, has.times1),
    }),
    centiseconds('TimeVacMaxFastAdjValue', 'Tovp_L2', 1, 2000, {
      word: 10,
      reg: 11,
      when: all(hasVoltage2, has.times1),
    }),
    centiseconds('TimeFacMinFastAdjValue', 'Tufp_L2', 1, 2000, {
      word: 11,
      reg: 12,
      when: all(hasFrequency2, has.times1),
    }),
    centiseconds('TimeFacMaxFastAdjValue', 'Tofp_L2', 1, 2000, {
      word: 12,
      reg: 13,
      when: all(hasFrequency2, has.times1),
    }),
    centiseconds('TimeVacMinSlowAdjValue', 'Tuvp_L1', 1, 10000, { word: 13, reg: 14, when: has.times1 }),
    centiseconds('TimeVacMaxSlowAdjValue', 'Tovp_L1', 1, 10000, { word: 14, reg: 15, when: has.times1 }),
    centiseconds('TimeFacMinSlowAdjValue', 'Tufp_L1', 1, 10000, { word: 15, reg: 16, when: has.times1 }),
    centiseconds('TimeFacMaxSlowAdjValue', 'Tofp_L1', 1, 10000, { word: 16, reg: 17, when: has.times1 }),
    seconds('ReconnectionTimeValue', 'ReConnectionTime', 15, 600, { word: 17, reg: 18 }),
    seconds('CheckingTimeValue', 'CheckingTime', 15, 1000, { word: 18, reg: 19, when: has.checking }),
    plain('ConnectSlopValue', literal('ConnectSlop'), '0.0001', '1.0000', {
      word: 155,
      reg: 156,
      fixed: 10000,
      when: australian,
    }),
    plain('ReconnectSlopValue', literal('ReconnectSlop'), '0.0001', '1.0000', {
      word: 156,
      reg: 157,
      fixed: 10000,
      when: australian,
    }),
    divider('OFPL_Setting'),
    choice('OFPLCurveValue', {
      title: 'OFPL_Curve',
      word: 90,
      reg: 91,
      columns: choices('Symmetry', 'Asymmetry'),
      when: hasCurve,
    }),
    hertz('ofplRemovePointValue', literal('OFPL_RemovePoint'), '50.00', '62.00', {
      word: 91,
      reg: 92,
      when: all(isAsymmetric, hasUpperEnd),
    }),
    hertz('ofplStartPointValue', literal('OFPL_StartPoint'), '50.00', '62.00', {
      word: 92,
      reg: 93,
      when: has.upperStart,
    }),
    percent('ofplSetRateValue', 'OFPL_DropRate', 2, 12, { word: 93, reg: 94, when: has.upperStart }),
    seconds('ofplDelayTimeValue', 'OFPL_DelayTime', '0.0', '10.0', {
      word: 94,
      reg: 95,
      fixed: 10,
      when: has.upperDelay,
    }),
    percent('SetWgraValue', literal('W(Gra)'), '5.00', '100.00', { word: 95, reg: 96, fixed: 100, when: australian }),
    seconds('ofplTStopValue', literal('OFPL_TStop'), 0, 600, { word: 130, reg: 131, when: hasStopTime }),
    hertz('fstopDischValue', literal('fstop-disch'), '50.50', '62.00', { word: 157, reg: 158, when: australian }),
    hertz('fPminValue', literal('fPmin'), '51.00', '63.00', { word: 158, reg: 159, when: australian }),
    divider('UFPL_Setting'),
    hertz('ufplRemovePointValue', literal('UFPL_RemovePoint'), '46.00', '60.00', {
      word: 96,
      reg: 97,
      when: has.lowerEnd,
    }),
    hertz('ufplStartPointValue', 'UFPL_StartPoint', '46.00', '60.00', {
      word: 97,
      reg: 98,
      when: has.lowerStart,
    }),
    percent('ufplSetRateValue', 'UFPL_DropRate', 2, 12, { word: 98, reg: 99, when: has.lowerRate }),
    seconds('ufplDelayTimeValue', 'UFPL_DelayTime', '0.0', '10.0', {
      word: 99,
      reg: 100,
      fixed: 10,
      when: has.lowerDelay,
    }),
    hertz('fstopchValue', literal('fstop-ch'), '48.00', '59.50', { word: 159, reg: 160, when: australian }),
    hertz('fPmaxValue', literal('fPmax'), '47.00', '59.00', { word: 160, reg: 161, when: australian }),
  ],
})
