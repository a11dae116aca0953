import { choices, type Group, grid, is, literal, numbered, type Row, type Rule } from '../../kit/page'
import { choice, inForce, plain, powerFactor, under, view } from '../../kit/rows'
import { signed } from '../../kit/words'
import { finePercent, fineSeconds, highByte, lowByte } from './image'

const modes = choices('PowerFactor', 'ConstantQVarPer', literal('VoltReactivePower'), literal('ActiveReactivePower'))
const kinds = choices(literal('ind'), literal('cap'))

const constantFactor: readonly Row[] = [
  choice('ConstPowerFactorEnValue', { title: literal('ConstPowerFactorEn'), word: 170, reg: 149 }),
  powerFactor('P2Value', 'Quendle.PFValue', '0.80', '1.00', {
    word: 94,
    reg: 84,
    half: 'high',
    other: inForce('factMode'),
  }),
  choice('factMode', {
    title: 'Quendle.FuncSelect',
    word: 93,
    reg: 84,
    half: 'low',
    other: inForce('P2Value', 100),
    columns: kinds,
  }),
]

const constantPower: readonly Row[] = [
  choice('ConstReactivePowerEnValue', { title: literal('ConstReactivePowerEn'), word: 173, reg: 152 }),
  choice('QVarTypeCode', { title: 'QVarType', word: 133, reg: 123, columns: kinds }),
  finePercent('ConstantQVarPNPerValue', 'ConstantQVarPer', '0.00', '100.00', { read: signed(134, 100), reg: 124 }),
]

const points = Array.from({ length: 10 }, (_, index) => index + 1)
/** The curve has from four to ten points; the others only keep out of sight. */
const hasPoint =
  (point: number): Rule =>
  device =>
    Number(device.value('VoltVarCurvePointsValue')) >= point

const byVoltage: readonly Row[] = [
  choice('VoltReactivePoweEnValue', { title: literal('VoltReactivePoweEn'), word: 171, reg: 150 }),
  plain('VoltVarCurvePointsValue', 'QVCurvePoints', 4, 10, lowByte(98, 88)),
  choice('AutoVRefAdjEnValue', { title: 'VrefEn', ...highByte(98, 88) }),
  finePercent('VrefValue', 'Vref', '95.00', '105.00', { word: 95, reg: 85 }),
  ...points.map(point =>
    finePercent(`Q${point}Value`, numbered('Q', point), '-100.00', '100.00', {
      word: 98 + 2 * point,
      reg: 88 + 2 * point,
      signed: true,
      visible: hasPoint(point),
    }),
  ),
  ...points.map(point =>
    finePercent(`V${point}Value`, numbered('V', point), '82.00', '118.00', {
      word: 97 + 2 * point,
      reg: 87 + 2 * point,
      visible: hasPoint(point),
    }),
  ),
  fineSeconds('QuOpenResponseTimerValue', 'QuOpenResponseTimer', '1.00', '90.00', { word: 96, reg: 86 }),
]

const byPower: readonly Row[] = [
  choice('ActivePowerReactivePowerEnValue', { title: literal('ActivePowerReactivePowerEn'), word: 172, reg: 151 }),
  finePercent('P_1Value', numbered('P’', 1), '-100.0', '100.00', { word: 125, reg: 115, signed: true }),
  finePercent('P_2Value', numbered('P’', 2), '-100.0', '100.0', { word: 123, reg: 113, signed: true }),
  finePercent('P_3Value', numbered('P’', 3), '-100.0', '100.0', { word: 121, reg: 111, signed: true }),
  finePercent('Q_1Value', 'Q’1', '-100.00', '100.00', { word: 126, reg: 116, signed: true }),
  finePercent('Q_2Value', 'Q’2', '-100.00', '100.00', { word: 124, reg: 114, signed: true }),
  finePercent('Q_3Value', 'Q’3', '-100.00', '100.00', { word: 122, reg: 112, signed: true }),
  finePercent('P1Value', numbered('P', 1), '-100.00', '100.00', { word: 127, reg: 117, signed: true }),
  finePercent('P2Reg119Value', numbered('P', 2), '-100.00', '100.00', { word: 129, reg: 119, signed: true }),
  finePercent('P3Value', numbered('P', 3), '-100.00', '100.00', { word: 131, reg: 121, signed: true }),
  finePercent('P1_Q1Value', 'P1_Q1', '-100.00', '100.00', { word: 128, reg: 118, signed: true }),
  finePercent('P1_Q2Value', 'P2_Q2', '-100.00', '100.00', { word: 130, reg: 120, signed: true }),
  finePercent('P1_Q3Value', 'P3_Q3', '-100.00', '100.00', { word: 132, reg: 122, signed: true }),
]

/** The user looks at one way at a time; each has a switch of its own in the inverter. */
export const reactivePower: Group = {
  title: 'ReactiveMode',
  rows: [
    view('ReactivePowerMode', {
      title: 'ReactiveMode',
      columns: device => (grid(0, 2)(device) ? modes : [modes[0]!, modes[2]!]),
    }),
    ...under(is('ReactivePowerMode', 0), constantFactor),
    ...under(is('ReactivePowerMode', 1), constantPower),
    ...under(is('ReactivePowerMode', 2), byVoltage),
    ...under(is('ReactivePowerMode', 3), byPower),
  ],
}
