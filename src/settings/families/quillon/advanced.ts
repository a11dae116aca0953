/*
 * Builds the advanced settings page for either protocol, 'older' or 'register'. The larger groups
 * come from functions that take the protocol and get their row builders from rowsIn, so that one
 * description with word, register and range serves both. quillonAdvanced sets the groups in page
 * order and names word 4 as the source of the grid code, by which the grid rules decide which rows
 * and groups apply.
 */
import { rowsIn } from '../../kit/eitherProtocol'
import {
  all,
  type Group,
  grid,
  is,
  literal,
  mode,
  not,
  numbered,
  type Protocol,
  type SettingsPage,
} from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { under, visibleUnder } from '../../kit/rows'
import { whole } from '../../kit/words'
import { frequencyDroop, newPassword, pvConnection, resetLogs, voltageRates } from '../olderMap'
import { functionWord } from './functionWord'

/** Australia and New Zealand. */
const australian = grid(19, 20)
/** The grid codes that offer every power-factor mode. */
const everyMode = [5, 6, 7, 9, 16, 19, 20]

/**
 * A name for the flag, so that row options can list it in short form.
 */
const generic = true

function powerFactor(protocol: Protocol): Group {
  const { percent, plain } = rowsIn(protocol)
  // Modes 0 to 3 are offered for every grid code, mode 4 for everyMode and for 10 and 14, mode 5
  // for everyMode alone. The rows that follow mirror this split: mode 4 brings the voltage rates,
  // or on 19 and 20 the two SetQurange rows, and mode 5 brings bQpower_set. A grid code added to a
  // list here needs its place in the matching rule too.
  return {
    title: 'PowerFactor',
    rows: [
      powerFactorForm({
        protocol,
        excited: ['OverExcited', 'UnderExcited'],
        offered: [
          { grid: everyMode, modes: [0, 1, 2, 3, 4, 5] },
          { grid: [10, 14], modes: [0, 1, 2, 3, 4] },
        ],
        otherwise: [0, 1, 2, 3],
        modeTitle: 'ModeSelect',
      }),
      ...voltageRates(protocol, all(mode('factMode', 4), grid(5, 6, 7, 9, 10, 14, 16))),
      ...under(all(mode('factMode', 4), australian), [
        percent('SetQurangeV1', 'SetQurangeV1', 0, 60, { word: 132, reg: 122 }),
        percent('SetQurangeV4', 'SetQurangeV4', 0, 60, { word: 133, reg: 123 }),
      ]),
      plain('bQpower_set', 'bQpower_set', -25000, 25000, {
        word: 138,
        reg: 124,
        signed: true,
        when: all(mode('factMode', 5), grid(...everyMode)),
      }),
    ],
  }
}

function gridProtection(protocol: Protocol): Group {
  const { hertz, volts } = rowsIn(protocol)
  // Grid code 12 goes without the four limits at words 0 to 3 but keeps the slow ones, which have
  // no condition. Up to word 10 the register is the word plus 5; word 137 doesn't follow that and
  // goes to register 129.
  return {
    title: 'Grid',
    rows: [
      ...under(not(grid(12)), [
        volts('VacMin', 'VacLower', '1.0', '300.0', { word: 0, reg: 5 }),
        volts('VacMax', 'VacUpper', '200.0', '400.0', { word: 1, reg: 6 }),
        hertz('FacMin', 'FacLower', '40.00', '70.00', { word: 2, reg: 7 }),
        hertz('FacMax', 'FacUpper', '40.00', '70.00', { word: 3, reg: 8 }),
      ]),
      volts('Grid10MinAverage', 'Vac10MAvg', '200.0', '400.0', {
        word: 6,
        reg: 11,
        when: grid(4, 5, 6, 7, 8, 19, 20, 23),
      }),
      volts('VacMinSlowProtect', 'VacLowerSlow', '100.0', '300.0', { word: 7, reg: 12 }),
      volts('VacMaxSlowProtect', 'VacUpperSlow', '200.0', '400.0', { word: 8, reg: 13 }),
      hertz('FacMinSlowProtect', 'FacLowerSlow', '40.00', '70.00', { word: 9, reg: 14 }),
      hertz('FacMaxSlowProtect', 'FacUpperSlow', '40.00', '70.00', { word: 10, reg: 15 }),
      volts('VacMiddle_slow_Protect', literal('VacMiddle_slow_Protect'), '200.0', '400.0', {
        word: 137,
        reg: 129,
        generic,
        when: grid(21),
      }),
      ...frequencyDroop(protocol, grid(5, 6, 7, 8)),
    ],
  }
}

/** Less power while the voltage is high. */
function voltageResponse(protocol: Protocol): Group {
  const { choice, volts } = rowsIn(protocol)
  // The choice shows whenever the group does, the three voltages only while it stands at 1. Their
  // registers lie 10 below their words, whereas the choice has 131 for both.
  return {
    title: 'puFunction',
    when: australian,
    rows: [
      choice('puFunction', { title: 'puFunction', word: 131, reg: 131, generic }),
      ...visibleUnder(is('puFunction', 1), [
        volts('SetV2', numbered('SetV', 2), '216.0', '266.0', { word: 128, reg: 118 }),
        volts('SetV3', numbered('SetV', 3), '235.0', '295.0', { word: 129, reg: 119 }),
        volts('SetV4', numbered('SetV', 4), '244.0', '306.0', { word: 130, reg: 120 }),
      ]),
    ],
  }
}

/**
 * The upper bound of SetOFLimit depends on the protocol because of its factor of 100: 655.35
 * becomes 65535, the most that 16 bits hold, while the 2000.00 of the older protocol would become
 * 200000.
 */
export function quillonAdvanced(protocol: Protocol): SettingsPage {
  const { choiceGroup, gridCode, percent, plain } = rowsIn(protocol)
  return {
    title: 'AdvancedSetting',
    protocol,
    gridCode: whole(4),
    back: '/setting',
    groups: [
      { title: 'Safety', rows: [gridCode(6)] },
      pvConnection(protocol),
      { title: literal('Function Setting'), rows: [functionWord(protocol)] },
      powerFactor(protocol),
      gridProtection(protocol),
      {
        title: literal('DCI Limit'),
        rows: [plain('DCILimit', literal('DCI Limit'), 20, 2000, { word: 11, reg: 16, unit: 'mA' })],
      },
      {
        title: literal(protocol === 'older' ? 'SetOFLimit (%)' : 'SetOFLimit'),
        when: grid(19, 20, 21),
        rows: [
          // Its hundredths have to fit a register, where there is one.
          percent('SetOFLimit', literal('SetOFLimit'), '20.00', protocol === 'older' ? '2000.00' : '655.35', {
            word: 136,
            reg: 128,
            generic,
            fixed: 100,
          }),
        ],
      },
      voltageResponse(protocol),
      choiceGroup('DRMFunction', 'wAS4777PowerManagerEnable', {
        word: 139,
        reg: 132,
        generic,
        when: australian,
      }),
      {
        title: literal('W(Gra) Setting'),
        when: australian,
        rows: [percent('SetWgra', literal('W(Gra)'), '0.00', '100.00', { word: 127, reg: 117, fixed: 100 })],
      },
      { title: 'Reset', rows: resetLogs(protocol, 133) },
      newPassword(protocol),
    ],
  }
}
