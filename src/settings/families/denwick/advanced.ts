/*
 * Builds the advanced page out of row and group makers shared with the older map, all asked for in
 * their register form, plus a few rows of its own. What shows depends on the grid code, through
 * the rules from gridCodes, and on values of other rows such as factMode and ExportControl. Words
 * and registers have no fixed distance here (word 4 is register 9, word 135 is register 96), so
 * both must be given for each row.
 */
import { all, choices, type Group, grid, is, literal, type Place, type Row, type SettingsPage } from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { choice, choiceGroup, divider, gridCode, percent, plain, seconds, watts } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  droopDelay,
  frequencyDroop,
  gridLimits,
  lockPoints,
  newPassword,
  resetLogs,
  tripTimes,
  voltageRanges,
  voltageRates,
  voltWatt,
  withoutBattery,
} from '../olderMap'
import { australasian, australian, has, italian } from './gridCodes'

/**
 * The form offers modes by grid code, and the rows after it belong to one mode each: 3 shows the
 * lock points, 4 the voltage rates and ranges, 5 the fixed reactive power. Each row also checks
 * the grid code. With code 24, mode 3 shows the lock points and mode 4 the rates, but not the
 * ranges, because 24 isn't in the australasian rule.
 */
const reactivePower: readonly Row[] = [
  powerFactorForm({
    protocol: 'register',
    excited: ['OverExcited', 'UnderExcited'],
    offered: [
      { grid: [0, 1, 2, 6, 9, 22, 23, 24, 26, 27, 28, 29, 30, 45, 46], modes: [0, 1, 2, 3, 4, 5] },
      { grid: [7, 15], modes: [0, 1, 2, 3] },
      { grid: [21], modes: [0, 1, 2, 4, 5] },
    ],
    otherwise: [0, 1, 2],
    curve: has.factorCurve,
  }),
  ...lockPoints('register', all(is('factMode', 3), italian)),
  ...voltageRates('register', all(is('factMode', 4), has.reactivePower)),
  ...voltageRanges('register', all(is('factMode', 4), australasian)),
  plain('bQpower_set', 'bQpower_set', -5000, 5000, {
    word: 132,
    reg: 124,
    signed: true,
    when: all(is('factMode', 5), has.reactivePower),
  }),
]

/** A soft and a hard limit, switched each by itself, and the power that both hold to. */
const limits = (title: string, soft: Place, hard: Place, power: Row): Group => ({
  title,
  when: all(is('ExportControl', 1), australian),
  rows: [
    divider('SoftLimit'),
    choice(`${title}Soft`, { title: 'ModeSelect', ...soft }),
    divider('HardLimit'),
    choice(`${title}Hard`, { title: 'ModeSelect', ...hard }),
    divider(),
    power,
  ],
})

/**
 * The page takes its grid code from word 4, the same word that the safety row sets, so saving that
 * row changes which of the groups below apply. The two groups made by limits need ExportControl at
 * 1 and code 2, 45 or 46; code 22 gets the DRM, volt-watt and SetWgra groups but not these. Their
 * switch fields are named after the title, as MeterControlSoft and MeterControlHard, so a new
 * title would rename the fields too.
 */
export const denwickAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(4),
  back: '/setting',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 4, reg: 9, deviceType: 8 })] },
    { title: 'PowerFactor', rows: reactivePower },
    {
      title: 'Grid',
      rows: [
        ...gridLimits('register', withoutBattery),
        ...frequencyDroop('register', has.droop),
        droopDelay('register', italian),
        ...tripTimes('register', italian),
        seconds('Q_3Tau', literal('Q_3Tau'), '60.0', '600.0', { word: 147, reg: 138, fixed: 10, when: grid(1) }),
        seconds('T_Start', 'T_Start', 0, 1000, { word: 140, reg: 132 }),
        seconds('ReconnectionTime', 'ReconnectionTime', 15, 1000, { word: 154, reg: 145 }),
      ],
    },
    {
      title: 'ExportControl',
      rows: [
        choice('ExportControl', {
          title: 'ExportControl',
          word: 135,
          reg: 96,
          columns: choices('Disabled', 'Meter', literal('CT')),
        }),
        watts('ExportLimit', 'UserValue', 0, 20000, {
          word: 63,
          reg: 66,
          // Hidden while the choice above is 0 or hasn't been read yet; both 1 and 2 show it.
          visible: device => Boolean(device.value('ExportControl')),
        }),
      ],
    },
    choiceGroup('DRMFunction', 'DRMFunction', { word: 142, reg: 126, when: australasian }),
    voltWatt('register', 125, australasian),
    {
      title: 'SetWgra',
      when: australasian,
      rows: [percent('SetWgra', 'SetWgra', '5.00', '100.00', { word: 125, reg: 117, fixed: 100 })],
    },
    limits(
      'MeterControl',
      { word: 148, reg: 139 },
      { word: 149, reg: 140 },
      watts('MeterControlValue', 'Orrin.UserValue', 0, 4999, { word: 150, reg: 141 }),
    ),
    limits(
      'GeneralControl',
      { word: 151, reg: 142 },
      { word: 152, reg: 143 },
      watts('GeneralControlValue', 'Orrin.UserValue2', 0, 20000, { word: 153, reg: 144 }),
    ),
    { title: 'Reset', rows: resetLogs('register', 129) },
    newPassword('register'),
  ],
}
