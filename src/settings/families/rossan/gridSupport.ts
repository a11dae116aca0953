/*
 * Describes the groups that set how the inverter reacts to the voltage and frequency of the grid.
 * The grid code picks the groups, the bounds and even the order of some rows. The switches of the
 * single functions are bits of one register, made by support, so rows in different groups write to
 * the same place. Most values are fixed-point: a row's factor tells how many counts make one unit.
 * The start points are a form instead of plain rows, because two registers have to go out
 * together.
 */
import { mulFunction } from '@/services/validators'
import {
  type Choice,
  choices,
  type Device,
  type FormField,
  type FormRow,
  type Group,
  grid,
  is,
  literal,
  not,
  numbered,
  type Place,
  type Row,
  type Text,
} from '../../kit/page'
import {
  choice,
  hertz,
  inForce,
  percent,
  plain,
  readOnly,
  seconds,
  switchWord,
  under,
  view,
  visibleUnder,
} from '../../kit/rows'
import { always, signed, whole } from '../../kit/words'

// How the inverter supports the grid, as its grid code wants it: 0 is IEEE 1547, 1 Rule 21, 2 Rule 14H and 3 Puerto Rico.

const ieee1547 = grid(0)
/**
 * Gives a bound that is settled only when a device is at hand: byCode(0, 45) yields 0 for grid
 * code 0 and 45 for any other.
 */
const byCode =
  <Bound>(inIeee1547: Bound, elsewhere: Bound) =>
  (device: Device): Bound =>
    ieee1547(device) ? inIeee1547 : elsewhere

/** One register switches all functions; its first bit, which no row shows, switches the whole. */
const support = switchWord({
  word: 164,
  reg: 153,
  bits: {
    FuncLVCode: 1,
    FuncHVCode: 2,
    FuncLFCode: 3,
    FuncHFCode: 4,
    FuncRRCode: 5,
    FuncPFCode: 6,
    FuncQVCode: 7,
    FuncFWCode: 8,
    FuncVWCode: 9,
    ActiveReactivePowerEnCode: 10,
    ConstReactivePowerEnCode: 11,
    FuncVrefCode: 12,
  },
  keeps: 1,
})
/**
 * Shared by the switches that need no title beyond that of their group.
 */
const select = { title: 'FuncSelect' }

// ---- riding through ------------------------------------------------------------------------------------

/** IEEE 1547 names the high limit first, the others the low one. */
const highAndLow = (high: Row, low: Row): readonly Row[] => [
  ...under(ieee1547, [high]),
  low,
  ...under(not(ieee1547), [high]),
]

/**
 * The lower bound is 0 percent in IEEE 1547 and 45 elsewhere; the upper one stays below the
 * nominal voltage.
 */
const lowVoltage = (field: string, title: string, place: Place) =>
  percent(field, literal(title), byCode(0, 45), 99, place)
/**
 * Reaches down to 50.00 Hz in IEEE 1547 and to 53.00 elsewhere.
 */
const lowFrequency = (field: string, title: string, place: Place) =>
  hertz(field, literal(title), byCode('50.00', '53.00'), '59.90', place)
/**
 * Counted in tenths of a second, so 1.0 to 60.0 goes out as 10 to 600.
 */
const voltageTime = (field: string, title: string, place: Place) =>
  seconds(field, literal(title), '1.0', '60.0', { ...place, fixed: 10 })
/** Counted in fiftieths of a second. */
const frequencyTime = (field: string, title: string, min: string, place: Place) =>
  seconds(field, literal(title), min, '1000.00', { ...place, fixed: 50, decimals: 2 })

/**
 * The trip time of HV2 is a fixed 160 ms that is shown but can't be set. That of LV3 may go down
 * to 0.5 s, or to 1.0 s for grid code 2, and has no row for code 3. The words and registers are
 * scattered, so the place of a row tells nothing about its register.
 */
const voltageRideThrough: Group = {
  title: literal('L/HVRT'),
  when: grid(0, 1, 2, 3),
  rows: [
    ...highAndLow(support('FuncHVCode', { title: 'FuncHVSlect' }), support('FuncLVCode', { title: 'FuncLVSlect' })),
    percent('VacMaxValue', literal('HV2'), 101, 120, { word: 1, reg: 6 }),
    readOnly('TripTimeHV2', { title: literal('Trip Time HV2'), unit: 'ms', read: always(160) }),
    percent('VacMaxSlowProtectValue', literal('HV1'), 101, 120, { word: 8, reg: 13 }),
    voltageTime('TripTimeHV1Value', 'Trip Time HV1', { word: 74, reg: 78 }),
    lowVoltage('VacMinSlowProtectValue', 'LV1', { word: 7, reg: 12 }),
    voltageTime('TripTimeLV1Value', 'Trip Time LV1', { word: 73, reg: 77 }),
    lowVoltage('LV2Value', 'LV2', { word: 151, reg: 150 }),
    voltageTime('TripTimeLV2Value', 'TripTimeLV2', { word: 152, reg: 151 }),
    lowVoltage('VacMinValue', 'LV3', { word: 0, reg: 5 }),
    seconds('TripTimeLV3Value', literal('Trip Time LV3'), device => (grid(2)(device) ? '1.0' : '0.5'), '60.0', {
      word: 69,
      reg: 73,
      fixed: 10,
      when: grid(0, 1, 2),
    }),
  ],
}

/**
 * The outer limits HF2 and LF2 may trip after 0.16 s, the inner ones HF1 and LF1 after 1.00 s at
 * the earliest. In fiftieths these are 8 and 50 counts, and the longest time, 1000.00 s, makes
 * 50000, which still fits 16 bits.
 */
const frequencyRideThrough: Group = {
  title: literal('L/HFRT'),
  when: grid(0, 1, 2, 3),
  rows: [
    ...highAndLow(support('FuncHFCode', { title: 'FuncHFSlect' }), support('FuncLFCode', { title: 'FuncLFSlect' })),
    hertz('FacMaxValue', literal('HF2'), '60.10', '66.00', { word: 3, reg: 8 }),
    frequencyTime('TripTimeHF2Value', 'Trip Time HF2', '0.16', { word: 72, reg: 76 }),
    hertz('FacMaxSlowProtectValue', literal('HF1'), '60.10', '66.00', { word: 10, reg: 15 }),
    frequencyTime('TripTimeHF1Value', 'Trip Time HF1', '1.00', { word: 76, reg: 80 }),
    lowFrequency('FacMinSlowProtectValue', 'LF1', { word: 9, reg: 14 }),
    frequencyTime('TripTimeLF1Value', 'Trip Time LF1', '1.00', { word: 75, reg: 79 }),
    lowFrequency('FacMinValue', 'LF2', { word: 2, reg: 7 }),
    frequencyTime('TripTimeLF2Value', 'Trip Time LF2', '0.16', { word: 71, reg: 75 }),
  ],
}

/**
 * Both rates are held in hundredths of a percent. The soft ramp starts at 2.00 for grid code 1,
 * which is 200 counts, and at 0.10 for codes 0 and 2.
 */
const rampRates: Group = {
  title: literal('RR'),
  when: grid(0, 1, 2),
  rows: [
    support('FuncRRCode', select),
    percent('NormRampRateValue', literal('Norm Ramp Rate'), '1.00', '100.00', { word: 167, reg: 156, fixed: 100 }),
    percent(
      'SoftRampUpRateValue',
      literal('Soft Ramp UpRate'),
      device => (grid(1)(device) ? '2.00' : '0.10'),
      '100.00',
      { word: 168, reg: 157, fixed: 100 },
    ),
  ],
}

// ---- reactive power ------------------------------------------------------------------------------------

const powerFactor: readonly Row[] = [
  support('FuncPFCode', select),
  ...under(is('FuncPFCode', 1), [
    choice('factMode', {
      title: 'ModeSelect',
      word: 13,
      reg: 24,
      half: 'low',
      other: inForce('P2Value'),
      columns: [
        { text: literal('ind'), code: 1 },
        { text: literal('cap'), code: 2 },
      ],
    }),
    plain('P2Value', 'PFValue', 80, 100, { word: 14, reg: 24, half: 'high', other: inForce('factMode') }),
  ]),
]

/**
 * A percentage held in tenths: 95.0 goes out as 950.
 */
const tenths = (field: string, title: string, min: string, max: string, place: Place) =>
  percent(field, literal(title), min, max, { ...place, fixed: 10 })

/**
 * Four points of a curve, Q1 to Q4 over V1 to V4, with Q allowed to fall from positive at Q1 to
 * negative at Q4. Q1 and V4 have a reader of their own that already divides by 10, and the factor
 * is still given for the write. The switch for Vref and its time constant, in whole seconds from
 * 300 to 5000, belong to IEEE 1547 alone.
 */
const byVoltage: readonly Row[] = [
  percent('Q1Value', literal('Q1'), '0.0', '100.0', { read: signed(105, 10), reg: 97, fixed: 10 }),
  percent('Q2Value', literal('Q2'), '-100.0', '100.0', { word: 106, reg: 98, fixed: 10, signed: true }),
  percent('Q3Value', literal('Q3'), '-100.0', '100.0', { word: 107, reg: 99, fixed: 10, signed: true }),
  percent('Q4Value', literal('Q4'), '-100.0', '0.0', { word: 108, reg: 100, fixed: 10, signed: true }),
  ...under(ieee1547, [support('FuncVrefCode', { title: 'VrefEn' })]),
  tenths('VrefValue', 'Vref', '95.0', '105.0', { word: 109, reg: 101 }),
  seconds('Qv_Vref_ConstantTimeValue', 'Qv_Vref_ConstantTime', 300, 5000, { word: 209, reg: 210, when: ieee1547 }),
  seconds('ResponseTimeValue', literal('ResponseTime'), '1.0', '90.0', { word: 110, reg: 102, fixed: 10 }),
  tenths('V1Value', 'V1', '82.0', '118.0', { word: 111, reg: 103 }),
  tenths('V2Value', 'V2', '82.0', '118.0', { word: 112, reg: 104 }),
  tenths('V3Value', 'V3', '82.0', '118.0', { word: 113, reg: 105 }),
  percent('V4Value', literal('V4'), '82.0', '118.0', { read: signed(114, 10), reg: 106, fixed: 10 }),
]

/**
 * Held in hundredths with a sign, so the range goes out as -10000 to 10000.
 */
const curvePoint = (field: string, title: Text, place: Place) =>
  plain(field, title, '-100.00', '100.00', { ...place, fixed: 100, signed: true })

/**
 * The twelve points fill words 214 to 225 without a gap, each Q directly after its P, and every
 * register is the word plus 1. The primed points run backwards: P’3 comes first at word 214 and
 * P’1 last at 218, while P1 to P3 rise from 220 to 224. The rows are sorted by title, so a point
 * must be matched by its number and not by its place in the list.
 */
const byActivePower: readonly Row[] = [
  support('ActiveReactivePowerEnCode', { title: 'ActiveReactivePowerEn' }),
  curvePoint('ygwgfzP1Value', numbered('P’', 1), { word: 218, reg: 219 }),
  curvePoint('ygwgfzP2Value', numbered('P’', 2), { word: 216, reg: 217 }),
  curvePoint('ygwgfzP3Value', numbered('P’', 3), { word: 214, reg: 215 }),
  curvePoint('ygwgfzdyQ1Value', 'Q’1', { word: 219, reg: 220 }),
  curvePoint('ygwgfzdyQ2Value', 'Q’2', { word: 217, reg: 218 }),
  curvePoint('ygwgfzdyQ3Value', 'Q’3', { word: 215, reg: 216 }),
  curvePoint('ygwgzzP1Value', numbered('P', 1), { word: 220, reg: 221 }),
  curvePoint('ygwgzzP2Value', numbered('P', 2), { word: 222, reg: 223 }),
  curvePoint('ygwgzzP3Value', numbered('P', 3), { word: 224, reg: 225 }),
  curvePoint('ygwgzzdyQ1Value', 'P1_Q1', { word: 221, reg: 222 }),
  curvePoint('ygwgzzdyQ2Value', 'P2_Q2', { word: 223, reg: 224 }),
  curvePoint('ygwgzzdyQ3Value', 'P3_Q3', { word: 225, reg: 226 }),
  seconds('QpOpenResponseTimeValue', 'QpOpenResponseTime', '1.00', '90.00', {
    word: 226,
    reg: 227,
    fixed: 100,
  }),
]

/**
 * The amount has no sign; whether it is inductive or capacitive is a choice of its own. Held in
 * hundredths, 50.00 percent goes out as 5000.
 */
const constantPower: readonly Row[] = [
  support('ConstReactivePowerEnCode', { title: literal('ConstReactivePowerEn') }),
  choice('QVarTypeValue', {
    title: 'QVarType',
    word: 228,
    reg: 229,
    columns: choices(literal('ind'), literal('cap')),
  }),
  percent('ConstantQVarPerValue', 'ConstantQVarPer', '0.00', '100.00', { word: 229, reg: 230, fixed: 100 }),
]

// What is picked in one view goes out with a Save in another: their switches share a register.
const shows = (mode: number) => is('ReactivePowerMode', mode)
/**
 * In IEEE 1547 the view picks one of four sets of rows; it has no word or register, so it changes
 * only what is on screen. Its order has to match the numbers given to shows. Grid codes 1 and 2
 * get the power factor and the voltage curve together in one group, and code 3 gets neither.
 */
const reactivePower: readonly Group[] = [
  {
    title: 'ReactiveMode',
    when: ieee1547,
    rows: [
      view('ReactivePowerMode', {
        title: 'ReactiveMode',
        columns: choices(
          'PowerFactor',
          literal('VoltReactivePower'),
          literal('ActiveReactivePower'),
          literal('ConstReactivePower'),
        ),
      }),
      ...visibleUnder(shows(0), powerFactor),
      ...visibleUnder(shows(1), [support('FuncQVCode', select), ...byVoltage]),
      ...visibleUnder(shows(2), byActivePower),
      ...visibleUnder(shows(3), constantPower),
    ],
  },
  { title: 'PowerFactor', when: grid(1, 2), rows: [...powerFactor, ...byVoltage] },
]

// ---- active power --------------------------------------------------------------------------------------

const frequency = (code: number): Choice => ({ text: literal(code.toFixed(2)), code })
/** The frequencies from which on power follows them. They lie equally far from 60 Hz. */
const startPoint = (field: string, title: string, word: number, points: number[], twin: string): FormField => ({
  widget: 'choice',
  field,
  title: literal(title),
  unit: 'Hz',
  columns: points.map(frequency),
  // The label is made from the value itself, so a held frequency that isn't among the columns,
  // such as 60.07, can be shown too. Without a value there is no label.
  labels: device => [device.value(field)].flatMap(held => (held === undefined ? [] : frequency(Number(held)))),
  read: whole(word, 100),
  // Picking one point moves the other to its mirror image around 60 Hz: 60.04 sets the twin to 120
  // - 60.04 = 59.96. The rounding removes what floating point may leave behind, so that the result
  // equals the code of a column.
  sets: point => ({ [twin]: Number((120 - Number(point)).toFixed(2)) }),
})
const startPoints: FormRow = {
  widget: 'form',
  when: grid(1),
  fields: [
    startPoint('startPointV1', 'FreqHighPoint', 162, [60.1, 60.04], 'startPointV2'),
    startPoint('startPointV2', 'FreqLowPoint', 161, [59.9, 59.96], 'startPointV1'),
  ],
  // Sends both points in one write, so the pair on the device stays symmetric.
  write(device) {
    const [high, low] = [device.picked('startPointV1'), device.picked('startPointV2')]
    // While either point is unknown nothing is written, as half a pair would be.
    if (high === undefined || low === undefined) return undefined
    // Hundredths of a hertz, just as they are read: 60.04 and 59.96 go out as 6004 and 5996. The
    // high point has the higher register, as it has the higher word.
    return {
      registers: [
        { reg: 149, val: mulFunction(high, 100) },
        { reg: 148, val: mulFunction(low, 100) },
      ],
    }
  },
}

/**
 * Grid code 1 has the pair of start points and a fixed slope of 50 %/Hz, while 0 and 2 set the
 * dead bands and the K factors themselves. A dead band is held in thousandths, so 0.017 Hz is 17
 * counts. The response time runs from 0.2 to 10.0 s for code 0 and from 0.5 to 5.0 s for code 2.
 */
const byFrequency: Group = {
  title: literal('Frequency-Watt Mode'),
  when: not(grid(3)),
  rows: [
    support('FuncFWCode', select),
    startPoints,
    readOnly('SlopeOfFreqDroop', {
      title: literal('SlopeOfFreqDroop'),
      unit: '%/Hz',
      read: always(50),
      when: grid(1),
    }),
    ...under(grid(0, 2), [
      plain('dbOFValue', literal('dbOF'), '0.017', '1.000', { word: 115, reg: 107, unit: 'Hz', fixed: 1000 }),
      plain('dbUFValue', literal('dbUF'), '0.017', '1.000', { word: 116, reg: 108, unit: 'Hz', fixed: 1000 }),
      plain('KOFValue', literal('KOF'), '0.02', '0.07', { word: 117, reg: 109, fixed: 100 }),
      plain('KUFValue', literal('KUF'), '0.02', '0.07', { word: 118, reg: 110, fixed: 100 }),
      seconds('FWResponseTimerValue', literal('FWResponseTimer'), byCode('0.2', '0.5'), byCode('10.0', '5.0'), {
        word: 119,
        reg: 111,
        fixed: 10,
      }),
    ]),
  ],
}

/** The power at a voltage of the curve, which only IEEE 1547 leaves open. */
const powerAt = (name: 'W2' | 'W3', place: Place, fixed: number): readonly Row[] => [
  percent(`${name}Value`, literal(name), '-100.00', '100.00', { ...place, fixed: 100, signed: true, when: ieee1547 }),
  readOnly(`Fixed${name}`, { title: literal(name), unit: '%', read: always(fixed), when: not(ieee1547) }),
]

/**
 * The titles lag behind the field names by one: SetV3Value is shown as V2 and SetV4Value as V3.
 * For grid codes 1 and 2 the power is fixed at 100 percent for W2 and 0 for W3, so only the two
 * voltages shape the curve; IEEE 1547 can set both powers through registers 122 and 123. The
 * response time has no row for code 1.
 */
const voltWatt: Group = {
  title: literal('Volt-Watt Mode'),
  when: grid(0, 1, 2),
  rows: [
    support('FuncVWCode', select),
    tenths('SetV3Value', 'V2', '105.0', '109.0', { word: 127, reg: 119 }),
    ...powerAt('W2', { word: 206, reg: 122 }, 100),
    tenths('SetV4Value', 'V3', '106.0', '111.0', { word: 128, reg: 120 }),
    ...powerAt('W3', { word: 207, reg: 123 }, 0),
    tenths('SlopeOfApwrRedValue', 'SlopeOfApwrRed', '20.0', '50.0', { word: 166, reg: 155 }),
    seconds('VwResponseTimerValue', literal('VwResponseTimer'), '0.5', '60.0', {
      word: 120,
      reg: 112,
      fixed: 10,
      when: grid(0, 2),
    }),
  ],
}

/**
 * The order here is the order on the page. The two groups of reactivePower exclude each other by
 * grid code, so at most one of them shows.
 */
export const gridSupport: readonly Group[] = [
  voltageRideThrough,
  frequencyRideThrough,
  rampRates,
  ...reactivePower,
  byFrequency,
  voltWatt,
]
