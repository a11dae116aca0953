/*
 * Holds the basic settings page for the register protocol, with the work modes as its largest
 * part. The mode picked in SolarChargerUseMode decides through runs which rows apply, and the grid
 * code decides which modes are offered. Rows that other families have as well come from the older
 * map; those with words and registers of their own are described here.
 */
import {
  type Choice,
  choices,
  type Group,
  grid,
  is,
  literal,
  numbered,
  type Row,
  type Rule,
  type SettingsPage,
} from '../../kit/page'
import { choice, command, divider, percent, readOnly, switchWord, time, under, watts } from '../../kit/rows'
import { always, whole } from '../../kit/words'
import {
  backupFromGrid,
  backupTimes,
  chargeTimes,
  datetime,
  epsMute,
  ethernet,
  language,
  systemSwitch,
  workMode,
} from '../olderMap'

const onOff = choices('Off', 'ON')

/**
 * The frequency is a fixed 60 and isn't read from the device.
 */
const eps: Group = {
  title: 'Brommet.EPS',
  rows: [
    epsMute('register'),
    readOnly('Frequency', { title: 'Frequency', unit: 'Hz', read: always(60) }),
    divider('EpsBatLowAutoRecoverEn'),
    percent('MinEscSocValue', 'MinEscSoc', 0, 100, { word: 174, reg: 165 }),
    choice('FuncSelectValue', { title: 'FuncSelect', word: 175, reg: 166 }),
  ],
}

/**
 * The place in this list is the code that runs tests, so TimeOfUse is 1 and ConstantPowerMode 5.
 * The last entry must stay last, because workModes cuts it off for some grid codes.
 */
const modes: readonly Choice[] = choices(
  'SelfUse',
  'TimeOfUse',
  'BackupMode',
  'FeedInPriority',
  'DemandMode',
  'ConstantPowerMode',
)
/**
 * True while the mode picked is one of the codes given.
 */
const runs = (...codes: number[]): Rule => is('SolarChargerUseMode', ...codes)

const periods = switchWord({ word: 61, reg: 64, bits: { GridChargeContorlValue1: 0, GridChargeContorlValue2: 1 } })
/** Both go out together, so one that can't be told from the word holds back the other. */
function gridCharge(period: 1 | 2): Row {
  // Both rows carry the same title; the divider above each tells the periods apart.
  const row = periods(`GridChargeContorlValue${period}`, { title: 'GridChargeContorl' })
  // Two bits make at most 3, so a word of 2 means that only the second period charges from the
  // grid, while 7 leaves both rows unknown. A word that wasn't received compares as false and is
  // left to the row's own read.
  return { ...row, read: words => (words[61]! > 3 ? undefined : row.read?.(words)) }
}

/**
 * ConstantPowerMode is offered for grid code 2 only. Cutting it from the end leaves the codes of
 * the other modes as they are. Modes 0 and 3 have no rows of their own, and OtherInverterChargeEn
 * serves both 1 and 5. In mode 4 each time takes two words and two registers, in mode 5 just one
 * of each, so the two sets of rows can't be merged.
 */
const workModes: Group = {
  title: 'WorkMode',
  rows: [
    workMode('register', device => (grid(2)(device) ? modes : modes.slice(0, -1))),
    choice('OtherInverterChargeEnValue', {
      title: 'OtherInverterChargeEn',
      word: 194,
      reg: 185,
      columns: onOff,
      when: runs(1, 5),
    }),
    ...under(runs(1), [
      divider(numbered('ChargePeriod', ' 1')),
      gridCharge(1),
      ...chargeTimes('register', 1),
      divider(numbered('ChargePeriod', ' 2')),
      gridCharge(2),
      ...chargeTimes('register', 2),
    ]),
    ...under(runs(2), [backupFromGrid, ...backupTimes]),
    ...under(runs(4), [
      watts('DisChgPwrThrValue', literal('DisChgPwrThr'), 0, 6000, { word: 176, reg: 167 }),
      percent('ThrRateValue', literal('ThrRate'), 1, 100, { word: 177, reg: 168 }),
      time('DisChgStartTimeP1Value', { title: 'DisChgStartTimeP1', words: [178, 179], regs: [169, 170] }),
      time('DisChgEndTimeP1Value', { title: 'DisChgEndTimeP1', words: [180, 181], regs: [171, 172] }),
      time('DisChgStartTimeP2Value', { title: 'DisChgStartTimeP2', words: [182, 183], regs: [173, 174] }),
      time('DisChgEndTimeP2Value', { title: 'DisChgEndTimeP2', words: [184, 185], regs: [175, 176] }),
      percent('ChargeMaxCapP3Value', 'ChargeMaxCapatity', 10, 100, { word: 186, reg: 177 }),
      choice('ChgFlagP3Code', { title: 'GridChargeContorl', word: 187, reg: 178 }),
      watts('PowerLimitP3Value', 'MaximumChargingPower', 0, 6000, { word: 188, reg: 179 }),
    ]),
    ...under(runs(5), [
      choice('ChgFromGridValue', { title: 'GridChargeContorl', word: 32, reg: 33 }),
      watts('DisChgContPowValue', 'DischargeConstPower', 0, 8600, { word: 33, reg: 34 }),
      percent('CompRateValue', 'ConstPowerCompensationRate', 50, 150, { word: 34, reg: 35 }),
      time('ChgStratTimeP1Value', { title: 'ChargeStartTimeP1', word: 41, reg: 40 }),
      time('ChgEndTimeP1Value', { title: 'ChargeEndTimeP1', word: 42, reg: 41 }),
      time('DisChgStratTimeP2Value', { title: 'DisChgStartTimeP2', word: 43, reg: 44 }),
      time('ConstPowDisChgEndTimeP2Value', { title: 'DisChgEndTimeP2', word: 44, reg: 45 }),
    ]),
  ],
}

/**
 * Names word 4 as the source of the grid code, which workModes needs for its list of modes. The
 * last group has commands only: they name a register and no word, as there is nothing to read
 * back.
 */
export const rossanBasic: SettingsPage = {
  title: 'BasicSetting',
  gridCode: whole(4),
  back: '/setting',
  groups: [
    datetime('register'),
    language('register', choices('English')),
    ethernet('register'),
    eps,
    systemSwitch('register'),
    workModes,
    {
      title: 'StartDelayTime',
      rows: [choice('PVStartDelayValue', { title: 'FuncSelect', word: 192, reg: 183, columns: onOff })],
    },
    {
      title: literal('ARC Detection'),
      rows: [command(literal('Reset ARC'), { reg: 159 }), command('ARCSelfTest', { reg: 160 })],
    },
  ],
}
