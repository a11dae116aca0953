/*
 * Builds one long group in four parts: power by frequency, reactive power, power by voltage, and
 * the soft start. Four of its switches are bits of word 26 made by gridSupport, and gridProtection
 * uses other bits of that word, so a save has to send the whole word: if it reads 8 and PUnderfreq
 * (bit 4) is switched on, 24 goes to register 52. Reactive power has no such bit and follows
 * factMode instead. The rows below a switch are on the page only while their condition holds, so
 * their rules must name the same field and code as the switch.
 */
import { type Choice, choices, type Group, is, literal, mode, numbered } from '../../kit/page'
import { choice, divider, hertz, percent, plain, powerFactor, seconds, under, volts } from '../../kit/rows'
import { gridSupport } from './gridSupport'

/**
 * The codes are given by hand because they start at 1, while choices counts from 0.
 * FreqStopPointValue depends on it: its rule asks for CurveTypeValue 2, which is fstopMode here,
 * but with choices fstopMode would be 1 and the row would not appear. That row also stands under
 * POverfreqCode, so both must hold: with the function on and the curve at 1 it is left out, and at
 * 2 it is there and is written to register 66.
 */
const curveTypes: readonly Choice[] = [
  { text: 'f1Mode', code: 1 },
  { text: 'fstopMode', code: 2 },
]
/**
 * The position is the code, and the rules below count on it: 1 and 2 share the single power
 * factor, 3 brings the four points with their ratios and voltages, 4 the Q(u) curve, 5 the fixed
 * reactive power, and 0 none of them. An entry put in before the end would shift the later codes
 * away from their rows. QuQ4Value and bQpower_setValue can go below zero and are therefore marked
 * signed: -30.0 % in tenths is -300, which a 16-bit word holds as 65236.
 */
const factorModes = choices('Off', 'OverExcited', 'UnderExcited', 'PF(P)2', 'Q(u)', 'Q-Set')

/** What the inverter does for the grid: its power follows frequency and voltage. */
export const gridServices: Group = {
  title: 'GridServices',
  rows: [
    divider(literal('P(freq)')),
    gridSupport('POverfreqCode', { title: 'POverfreq' }),
    ...under(is('POverfreqCode', 1), [
      choice('CurveTypeValue', { title: 'CurveType', word: 71, reg: 64, columns: curveTypes }),
      hertz('wFreqSetPointValue', 'FreqOverPoint', '45.00', '55.00', { word: 63, reg: 65 }),
      hertz('FreqStopPointValue', 'FreqStopPoint', '45.00', '55.00', {
        word: 64,
        reg: 66,
        when: is('CurveTypeValue', 2),
      }),
      hertz('FreqOverRecoverPointValue', 'FreqOverRecoverPoint', '45.00', '55.00', { word: 65, reg: 67 }),
      percent('RPBF_SValue', 'Sorvat.RPBF_S', '1.0', '100.0', { word: 68, reg: 69, fixed: 10 }),
      seconds('EntryDelayTimeValue', 'EntryDelayTime', '0.00', '600.00', { word: 69, reg: 70, fixed: 100 }),
      seconds('ExitDelayTimeValue', 'ExitDelayTime', '0.00', '600.00', { word: 70, reg: 71, fixed: 100 }),
      hertz('FreqMinPointValue', 'FreqMinPoint', '50.00', '55.00', { word: 130, reg: 79 }),
    ]),
    gridSupport('PUnderfreqCode', { title: 'PUnderfreq' }),
    ...under(is('PUnderfreqCode', 1), [
      hertz('FreqUnderPointValue', 'FreqUnderPoint', '46.00', '49.80', { word: 72, reg: 73 }),
      hertz('FreqUnderRecovPointValue', 'FreqUnderRecovPoint', '46.00', '50.00', { word: 73, reg: 74 }),
      percent('IPBF_SValue', 'IPBF_S', '1.0', '100.0', { word: 76, reg: 76, fixed: 10 }),
      seconds('IPBFEntryDelayTimeValue', 'EntryDelayTime', '0.00', '600.00', { word: 77, reg: 77, fixed: 100 }),
      hertz('FreqMaxPointValue', 'FreqMaxPoint', '45.00', '55.00', { word: 131, reg: 80 }),
    ]),

    divider('ReactivePower'),
    choice('factMode', { title: 'ModeSelect', word: 90, reg: 35, columns: factorModes }),
    powerFactor('P2Value', 'PFValue', '0.80', '1.00', { word: 92, reg: 36, when: mode('factMode', 1, 2) }),
    ...under(mode('factMode', 3), [
      powerFactor('P3Value', numbered('PowerFactor1', 1), '0.80', '1.00', { word: 95, reg: 83 }),
      powerFactor('P4Value', numbered('PowerFactor2', 2), '0.80', '1.00', { word: 96, reg: 85 }),
      powerFactor('P5Value', numbered('PowerFactor1', 3), '0.80', '1.00', { word: 116, reg: 86 }),
      powerFactor('P6Value', numbered('PowerFactor2', 4), '0.80', '1.00', { word: 117, reg: 87 }),
      percent('PowerRatio1Value', literal('PowerRatio1'), '1.0', '100.0', { word: 99, reg: 40, fixed: 10 }),
      percent('PowerRatio2Value', literal('PowerRatio2'), '1.0', '100.0', { word: 100, reg: 41, fixed: 10 }),
      percent('PowerRatio3Value', literal('PowerRatio3'), '1.0', '100.0', { word: 118, reg: 88, fixed: 10 }),
      percent('PowerRatio4Value', literal('PowerRatio4'), '1.0', '100.0', { word: 119, reg: 89, fixed: 10 }),
      volts('PfLockInPointValue', literal('EntryVolt'), '10.0', '300.0', { word: 97, reg: 38 }),
      volts('PfLockOutPointValue', literal('ExitVolt'), '10.0', '300.0', { word: 98, reg: 39 }),
    ]),
    ...under(mode('factMode', 4), [
      choice('QPowerLockEnValue', { title: literal('QPowerLockEn'), word: 122, reg: 92 }),
      percent('QuLockInValue', 'QuLockIn', '0.0', '100.0', { word: 109, reg: 49, fixed: 10 }),
      percent('QuLockOutValue', 'QuLockOut', '0.0', '100.0', { word: 110, reg: 50, fixed: 10 }),
      volts('QuGridV1Value', literal('QuGridV1'), '10.0', '300.0', { word: 103, reg: 43 }),
      volts('QuGridV2Value', literal('QuGridV2'), '10.0', '300.0', { word: 104, reg: 44 }),
      volts('QuGridV3Value', literal('QuGridV3'), '10.0', '300.0', { word: 105, reg: 45 }),
      volts('QuGridV4Value', literal('QuGridV4'), '10.0', '300.0', { word: 106, reg: 46 }),
      percent('QuQ1Value', literal('QuQ1'), '30.0', '60.0', { word: 107, reg: 47, fixed: 10 }),
      percent('QuQ2Value', literal('QuQ2'), '0.0', '30.0', { word: 169, reg: 114, fixed: 10 }),
      percent('QuQ3Value', literal('QuQ3'), '0.0', '30.0', { word: 170, reg: 115, fixed: 10 }),
      percent('QuQ4Value', literal('QuQ4'), '-60.0', '-30.0', { word: 108, reg: 48, fixed: 10, signed: true }),
    ]),
    plain('bQpower_setValue', 'bQpower_set', -20000, 20000, {
      word: 91,
      reg: 37,
      unit: 'var',
      signed: true,
      when: mode('factMode', 5),
    }),

    divider(),
    gridSupport('puFunctionEnableCode', { title: 'Orrin.puFunction' }),
    ...under(is('puFunctionEnableCode', 1), [
      volts('SetV1Value', numbered('Pu_GridV', 1), '10.0', '300.0', { word: 80, reg: 54 }),
      volts('SetV2Value', numbered('Pu_GridV', 2), '10.0', '300.0', { word: 81, reg: 55 }),
      volts('SetV3Value', numbered('Pu_GridV', 3), '10.0', '300.0', { word: 82, reg: 56 }),
      volts('SetV4Value', numbered('Pu_GridV', 4), '10.0', '300.0', { word: 83, reg: 57 }),
      percent('Pu_PowerRatio1Value', numbered('Pu_PowerRatio', 1), '0.0', '100.0', { word: 84, reg: 58, fixed: 10 }),
      percent('Pu_PowerRatio2Value', numbered('Pu_PowerRatio', 2), '0.0', '100.0', { word: 85, reg: 59, fixed: 10 }),
      percent('Pu_PowerRatio3Value', numbered('Pu_PowerRatio', 3), '0.0', '100.0', { word: 86, reg: 60, fixed: 10 }),
      percent('Pu_PowerRatio4Value', numbered('Pu_PowerRatio', 4), '0.0', '100.0', { word: 87, reg: 61, fixed: 10 }),
    ]),
    gridSupport('softStartEnableCode', { title: 'SoftStart' }),
    percent('SoftStartSlopeValue', 'SoftStartSlope', '1.00', '600.00', {
      word: 115,
      reg: 81,
      fixed: 100,
      when: is('softStartEnableCode', 1),
    }),
  ],
}
