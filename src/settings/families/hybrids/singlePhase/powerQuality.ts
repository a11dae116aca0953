/*
 * Describes how a single-phase hybrid supports the grid: reactive power, active power that follows
 * the voltage, riding through voltage faults, and demand response. The grid code first decides
 * which groups and power-factor modes exist. The chosen mode or switch then opens the rows that
 * belong to it, so most rows combine a rule on the code with one on another field. Rows for a mode
 * are tested against the mode field itself, whose value can be set on the device even where the
 * page does not offer it.
 */
import { all, any, type Choice, type Device, type Group, grid, is, literal, mode, numbered } from '../../../kit/page'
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
import { factorModes } from '../common'
import { australian } from './gridParameters'

const european = grid(4, 7, 9, 13, 24, 26, 27, 29, 32, 36)
/**
 * Both codes are in the European list too, so rows under this rule come in addition to the
 * European ones and do not replace them.
 */
const italian = grid(9, 32)

/** The power-factor modes that the grid code allows. */
export function getPowerFactory(device: Device): readonly Choice[] {
  // Relies on the order of the shared list: putting a new mode among its first three would change
  // what these codes offer.
  if (grid(20, 30, 31, 37, 38)(device)) return factorModes.slice(0, 3)
  // The mode is found by its text, so renaming it in the shared list would bring it back for
  // Australian codes. Each choice carries its own code, so dropping one does not renumber the
  // rest.
  return australian(device) ? factorModes.filter(({ text }) => text !== 'PF(P)') : factorModes
}

/**
 * Code 35 is left out on purpose of the picker but let into the group below, because it has one
 * row that depends on the mode without a mode to pick.
 */
const hasModes = grid(1, 2, 4, 7, 9, 13, 19, 20, 24, 26, 27, 29, 30, 31, 32, 33, 34, 36, 37, 38)
const isCurve = mode('factMode', 3)
/**
 * Holds whenever the device is in mode 4, even if the picker is absent. With code 35 and word 61
 * at 4, the group shows SetQurangeV4Value and nothing else.
 */
const followsVoltage = mode('factMode', 4)
/**
 * European codes except 24 and 29. The lock-in and lock-out rows repeat this rule, so a stored
 * switch value of 1 cannot show them where the switch itself is missing.
 */
const locks = all(followsVoltage, grid(4, 7, 9, 13, 26, 27, 32, 36))

/**
 * In mode 3, code 1 shows just the picker and the time constant, code 4 the four curve points, and
 * code 9 those points plus the two lock voltages. The limits of bQpower_setValue are not
 * constants: they come from the device as signed words, the minimum from word 77 and the maximum
 * from word 76. The fixed-factor row checks the mode list as well, or code 35 would show it in
 * mode 1.
 */
export const reactivePower: Group = {
  title: 'PowerFactor',
  when: any(hasModes, grid(35)),
  rows: [
    choice('factMode', { title: 'ModeSelect', word: 61, reg: 62, columns: getPowerFactory, when: hasModes }),
    ...visibleUnder(all(mode('factMode', 1, 2), hasModes), [
      powerFactor('P2Value', 'PFValue', '0.80', '1.00', { word: 62, reg: 63 }),
    ]),
    ...visibleUnder(all(isCurve, european), [
      powerFactor('P3Value', literal('P1_PF'), '0.80', '1.00', { word: 63, reg: 64 }),
      powerFactor('P4Value', literal('P2_PF'), '0.80', '1.00', { word: 64, reg: 65 }),
      powerFactor('P5Value', literal('P3_PF'), '0.80', '1.00', { word: 65, reg: 66 }),
      powerFactor('P6Value', literal('P4_PF'), '0.80', '1.00', { word: 66, reg: 67 }),
    ]),
    ...under(all(isCurve, italian), [
      volts('PfLockInPointValue', 'Carrow.PfLockInPoint', '207.0', '253.0', { word: 67, reg: 68 }),
      volts('PfLockOutPointValue', 'Carrow.PfLockOutPoint', '207.0', '253.0', { word: 68, reg: 69 }),
    ]),
    ...under(all(followsVoltage, any(european, australian)), [
      volts('wQuVrateUpValue', numbered('QuResponseV', 1), '180.0', '253.0', { word: 71, reg: 72 }),
      volts('wQuVrateLowValue', numbered('QuResponseV', 2), '180.0', '253.0', { word: 72, reg: 73 }),
      volts('QuResponseV3Value', numbered('QuResponseV', 3), '207.0', '265.0', { word: 73, reg: 74 }),
      volts('QuResponseV4Value', numbered('QuResponseV', 4), '207.0', '265.0', { word: 74, reg: 75 }),
    ]),
    ...under(followsVoltage, [
      percent('SetQurangeV1Value', 'VoltRatio1', 0, 60, { word: 69, reg: 70, when: australian }),
      percent('SetQurangeV4Value', 'VoltRatio4', -60, -30, {
        word: 70,
        reg: 71,
        signed: true,
        when: any(australian, grid(35)),
      }),
    ]),
    seconds('tauValue', literal('3Tau'), 6, 180, { word: 86, reg: 87, when: all(isCurve, grid(1, 13)) }),
    number('bQpower_setValue', {
      title: 'bQpower_set',
      word: 75,
      reg: 76,
      signed: true,
      min: wordSigned(77),
      max: wordSigned(76),
      when: all(mode('factMode', 5), any(grid(1), european, australian)),
    }),
    number('KValue', {
      title: literal('K'),
      word: 124,
      reg: 125,
      fixed: 100,
      signed: true,
      min: '-100.00',
      max: '100.00',
      when: all(followsVoltage, italian),
    }),
    seconds('Qu3TauValue', '3Tau', 6, 180, { word: 125, reg: 126, when: all(followsVoltage, european) }),
    seconds('QuDelayTimerValue', 'QuDelayTimer', 0, 30, { word: 126, reg: 127, when: all(followsVoltage, italian) }),
    choice('QuLockEnCode', { title: 'QuLockEn', word: 127, reg: 128, when: locks }),
    ...under(all(locks, is('QuLockEnCode', 1)), [
      percent('QuLockInValue', 'QuLockIn', 0, 20, { word: 128, reg: 129 }),
      percent('QuLockOutValue', 'QuLockOut', 0, 20, { word: 129, reg: 130 }),
    ]),
  ],
}

/** The grid codes by which active power follows each voltage. */
const responds = {
  v1: grid(2, 7, 13, 19, 24, 26, 27, 29, 33, 34, 36),
  v2: grid(7, 13, 24, 26, 27, 29, 36),
  v3: grid(2, 7, 13, 19, 24, 26, 27, 33, 34, 36),
  v4: grid(7, 13, 26, 27, 36),
  slowly: grid(4, 7, 13, 24, 26, 27, 29, 36),
}

/**
 * Once switched on, the rows still differ by code. Code 4 shows only the time constant, code 29
 * the first two voltages and the time constant, and codes 9 and 32 nothing beyond the switch. Code
 * 2 shows voltages 1 and 3 with the six Australian rows, but no time constant.
 */
export const activePower: Group = {
  title: 'puFunction',
  when: any(european, australian),
  rows: [
    choice('puFunctionEnableCode', { title: 'puFunction', word: 81, reg: 82 }),
    ...visibleUnder(is('puFunctionEnableCode', 1), [
      volts('SetV1Value', numbered('ResponseV', 1), '207.0', '276.0', { word: 82, reg: 83, visible: responds.v1 }),
      volts('SetV2Value', numbered('ResponseV', 2), '207.0', '276.0', { word: 83, reg: 84, visible: responds.v2 }),
      volts('SetV3Value', numbered('ResponseV', 3), '207.0', '276.0', { word: 84, reg: 85, visible: responds.v3 }),
      volts('SetV4Value', numbered('ResponseV', 4), '207.0', '276.0', { word: 85, reg: 86, visible: responds.v4 }),
      ...visibleUnder(australian, [
        volts('ResponseVWCh1Value', numbered('ResponseVWCh', 1), '180.0', '230.0', { word: 170, reg: 171 }),
        volts('ResponseVWCh2Value', numbered('ResponseVWCh', 2), '180.0', '230.0', { word: 171, reg: 172 }),
      ]),
      seconds('Pu3TauValue', '3Tau', 3, 180, { word: 136, reg: 137, visible: responds.slowly }),
      ...visibleUnder(australian, [
        percent('SetPuPower1Value', numbered('SetPuPower', 1), 0, 100, { word: 166, reg: 167 }),
        percent('SetPuPower3Value', numbered('SetPuPower', 3), 0, 20, { word: 167, reg: 168 }),
        percent('SetPuPowerVWCh1Value', numbered('SetPuPowerVWCh', 1), 0, 20, { word: 168, reg: 169 }),
        percent('SetPuPowerVWCh2Value', numbered('SetPuPowerVWCh', 2), 0, 100, { word: 169, reg: 170 }),
      ]),
    ]),
  ],
}

/**
 * Has no rule on the grid code. Its two voltages are whole volts without a scale, unlike the rows
 * above that take tenths.
 */
export const rideThrough: Group = {
  title: 'H/LVRTFunction',
  rows: [
    choice('HLVRTFunctionValue', { title: 'H/LVRTFunction', word: 99, reg: 100 }),
    ...visibleUnder(is('HLVRTFunctionValue', 1), [
      plain('HLVacUpperValue', 'Fennic.VacUpper', 230, 288, { word: 132, reg: 133, unit: 'V' }),
      plain('HLVacLowerValue', 'Fennic.VacLower', 46, 240, { word: 133, reg: 134, unit: 'V' }),
    ]),
  ],
}

export const demandResponse = choiceGroup('DRMFunction', 'DRMFunctionValue', {
  word: 96,
  reg: 97,
  when: australian,
})
