import { type Choice, type Group, is, literal, mode, numbered } from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { choice, hertz, percent, plain, readOnly, seconds, under, visibleUnder, volts } from '../../kit/rows'
import { always, high, low } from '../../kit/words'

const curveTypes: readonly Choice[] = [
  { text: 'f1Mode', code: 1 },
  { text: 'fstopMode', code: 2 },
]

/** Power falls while the frequency is too high and rises while it is too low. */
export const frequencyCurves: Group = {
  title: literal('P(freq)'),
  rows: [
    choice('POverfreqCode', { title: 'POverfreq', word: 47, reg: 44 }),
    ...visibleUnder(is('POverfreqCode', 1), [
      choice('CurveTypeValue', { title: 'CurveType', word: 76, reg: 75, columns: curveTypes }),
      hertz('wFreqSetPointValue', 'fULCO', '50.20', '50.50', { word: 48, reg: 45 }),
      hertz('fhysteRPBFValue', 'fhyste(RPBF)', '45.00', '65.00', { word: 100, reg: 99 }),
      hertz('fPminValue', 'fPmin', '45.00', '65.00', { word: 101, reg: 100 }),
      percent('RPBF_SValue', 'RPBF_S', '0.0', '100.0', { word: 102, reg: 101, fixed: 10 }),
      seconds('EntryDelayTimeValue', 'EntryDelayTime', '0.00', '60.00', { word: 77, reg: 76, fixed: 100 }),
      seconds('ExitDelayTimeValue', 'ExitDelayTime', '0.00', '60.00', { word: 78, reg: 77, fixed: 100 }),
      hertz('FreqStopPointValue', 'FreqStopPoint', '45.00', '65.00', {
        word: 79,
        reg: 78,
        visible: is('CurveTypeValue', 2),
      }),
    ]),
    choice('PUnderfreqCode', { title: 'PUnderfreq', word: 50, reg: 47 }),
    ...visibleUnder(is('PUnderfreqCode', 1), [
      hertz('FreqUnderPointValue', 'fLLCO', '45.00', '65.00', { word: 51, reg: 48 }),
      hertz('fhysteIPBFValue', 'fhyste(IPBF)', '45.00', '65.00', { word: 103, reg: 102 }),
      hertz('fPmaxValue', 'fPmax', '45.00', '65.00', { word: 104, reg: 103 }),
      percent('IPBF_SValue', 'IPBF_S', '0.0', '100.0', { word: 105, reg: 104, fixed: 10 }),
      seconds('IPBFEntryDelayTimeValue', 'EntryDelayTime', '0.00', '60.00', { word: 80, reg: 79, fixed: 100 }),
    ]),
  ],
}

export const softStart: Group = {
  title: 'SoftStart',
  rows: [
    choice('softStartEnableCode', { title: 'SoftStart', word: 53, reg: 50 }),
    ...visibleUnder(is('softStartEnableCode', 1), [
      percent('SoftStartSlopeValue', 'SoftStartSlope', '0.00', '100.00', { word: 54, reg: 51, fixed: 100 }),
    ]),
  ],
}

const followsPower = mode('factMode', 3)
const followsVoltage = mode('factMode', 4)
const isFixed = mode('factMode', 5)

export const reactivePower: Group = {
  title: 'ReactivePower',
  rows: [
    powerFactorForm({
      protocol: 'register',
      excited: ['OverExcited', 'UnderExcited'],
      offered: [],
      otherwise: [0, 1, 2, 3, 4, 5],
      layout: {
        reads: [low(3), high(3, 100), low(4, 100), high(4, 100), low(92, 100), high(92, 100)],
        regs: [8, 9, 91],
        curveMode: 'PF(P)2',
        points: [
          [numbered('PowerFactor1', 1), '0.80'],
          [numbered('PowerFactor2', 2), '0.80'],
          [numbered('PowerFactor1', 3), '0.80'],
          [numbered('PowerFactor1', 4), '0.80'],
        ],
      },
    }),
    ...visibleUnder(followsPower, [
      percent('PowerRatio1Value', literal('PowerRatio1'), '0.0', '100.0', { word: 93, reg: 92, fixed: 10 }),
      percent('PowerRatio2Value', literal('PowerRatio2'), '0.0', '100.0', { word: 94, reg: 93, fixed: 10 }),
      percent('PowerRatio3Value', literal('PowerRatio3'), '0.0', '100.0', { word: 95, reg: 94, fixed: 10 }),
      percent('PowerRatio4Value', literal('PowerRatio4'), '0.0', '100.0', { word: 96, reg: 95, fixed: 10 }),
      volts('PfLockInPointValue', literal('EntryVolt'), '10.0', '30.0', { word: 17, reg: 22 }),
      volts('PfLockOutPointValue', literal('ExitVolt'), '10.0', '30.0', { word: 18, reg: 23 }),
    ]),
    ...visibleUnder(followsVoltage, [
      choice('QPowerLockEnValue', { title: literal('QPowerLockEn'), word: 85, reg: 84 }),
      percent('QuLockInValue', 'QuLockIn', '0.0', '100.0', { word: 86, reg: 85, fixed: 10 }),
      percent('QuLockOutValue', 'QuLockOut', '0.0', '100.0', { word: 87, reg: 86, fixed: 10 }),
      volts('QuGridV1Value', literal('QuGridV1'), '100.0', '300.0', { word: 88, reg: 87 }),
      volts('QuGridV2Value', literal('QuGridV2'), '100.0', '300.0', { word: 89, reg: 88 }),
      volts('QuGridV3Value', literal('QuGridV3'), '100.0', '300.0', { word: 90, reg: 89 }),
      volts('QuGridV4Value', literal('QuGridV4'), '100.0', '300.0', { word: 91, reg: 90 }),
      percent('QuQ1Value', literal('QuQ1'), '-100.0', '100.0', { word: 111, reg: 110, fixed: 10, signed: true }),
      percent('QuQ4Value', literal('QuQ4'), '-100.0', '100.0', { word: 114, reg: 113, fixed: 10, signed: true }),
    ]),
    ...under(followsVoltage, [
      readOnly('QuQ2', { title: literal('QuQ2'), unit: '%', read: always(0) }),
      readOnly('QuQ3', { title: literal('QuQ3'), unit: '%', read: always(0) }),
    ]),
    ...visibleUnder(isFixed, [
      plain('bQpower_setValue', 'bQpower_set', -30000, 30000, { word: 58, reg: 55, signed: true, unit: 'var' }),
    ]),
  ],
}

export const activePower: Group = {
  title: 'Orrin.puFunction',
  rows: [
    choice('puFunctionEnableCode', { title: 'Orrin.puFunction', word: 55, reg: 52 }),
    ...visibleUnder(is('puFunctionEnableCode', 1), [
      volts('SetV1Value', numbered('Pu_GridV', 1), '100.0', '300.0', { word: 81, reg: 80 }),
      volts('SetV2Value', numbered('Pu_GridV', 2), '100.0', '300.0', { word: 82, reg: 81 }),
      volts('SetV3Value', numbered('Pu_GridV', 3), '100.0', '300.0', { word: 83, reg: 82 }),
      volts('SetV4Value', numbered('Pu_GridV', 4), '100.0', '300.0', { word: 84, reg: 83 }),
      percent('Pu_PowerRatio1Value', numbered('Pu_PowerRatio', 1), '0.0', '100.0', { word: 107, reg: 106, fixed: 10 }),
      percent('Pu_PowerRatio2Value', numbered('Pu_PowerRatio', 2), '0.0', '100.0', { word: 108, reg: 107, fixed: 10 }),
      percent('Pu_PowerRatio3Value', numbered('Pu_PowerRatio', 3), '0.0', '100.0', { word: 109, reg: 108, fixed: 10 }),
      percent('Pu_PowerRatio4Value', numbered('Pu_PowerRatio', 4), '0.0', '100.0', { word: 110, reg: 109, fixed: 10 }),
    ]),
  ],
}
