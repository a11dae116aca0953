/*
 * Lays out the advanced page of the sorvat inverters, in the order in which its groups appear. The
 * larger groups are made in the neighbouring modules, and the short ones are written out here.
 * Rules on the device decide what is offered: hasTwoInputs governs the second scan row, the titles
 * of both and the PV connection, while the export and parallel rows follow a choice made on the
 * page itself.
 */
import { choices, is, type Live, literal, model, numbered, type SettingsPage, type Text } from '../../kit/page'
import {
  choice,
  choiceGroup,
  command,
  gridCode,
  password,
  plain,
  resetWifi,
  selfTest,
  visibleUnder,
  watts,
} from '../../kit/rows'
import { whole } from '../../kit/words'
import { dryContact } from './dryContact'
import { gridProtection } from './gridProtection'
import { gridServices } from './gridServices'
import { exportLimit, generalLimits, meterLimits } from './limits'

/** The models differ in the number of their solar inputs. */
const hasTwoInputs = model(18)

/**
 * Both inputs use this list, and the position is the code written, from 0 for Off to 3 for
 * HighFreqScan.
 */
const scans = choices('Off', 'LowFreqScan', 'MidFreqScan', 'HighFreqScan')
const scanOf = (input: 1 | 2): Live<Text> => {
  // The title is worked out for the device: with two inputs it ends in PV1 or PV2, with one it
  // needs no number.
  return device => (hasTwoInputs(device) ? numbered('MpptScanMode2', ` PV${input}`) : 'MpptScanMode2')
}

/**
 * The page's own gridCode and the row in Safety both read word 25, so they have to move together.
 * Export mode 0, or one not yet known, hides the export limit, as Boolean makes false of both;
 * Meter (1) and CT (2) show it.
 */
export const sorvatAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(25),
  back: '/setting',
  groups: [
    { title: 'Safety', rows: [gridCode({ word: 25, reg: 10, deviceType: 18 })] },
    {
      title: 'ExportControl',
      rows: [
        choice('exportEnableCode', {
          title: 'ExportControl',
          word: 127,
          reg: 96,
          columns: choices('Disable', 'Meter', literal('CT')),
        }),
        // Out of sight, it leaves alone what is typed into the meter's soft limit, the same setting.
        { ...exportLimit, visible: device => Boolean(device.value('exportEnableCode')) },
      ],
    },
    choiceGroup('DRMFunction', 'DRMFunctionValue', { word: 147, reg: 142 }),
    { title: 'NewPassword', rows: [password({ reg: 137 })] },
    { title: 'RS485Address', rows: [plain('RS485AddressValue', 'RS485Address', 1, 255, { word: 144, reg: 136 })] },
    {
      title: 'MPPTScanEnable',
      rows: [
        choice('MpptScanModeValue', { title: scanOf(1), word: 27, reg: 5, columns: scans }),
        choice('MpptScanMode2Value', { title: scanOf(2), word: 28, reg: 6, columns: scans, when: hasTwoInputs }),
      ],
    },
    {
      title: 'Reset',
      rows: [
        command('ClearInverterHistory', { reg: 134 }),
        command('ResetErrorLogs', { reg: 131 }),
        command('ResetMeterEnergy', { reg: 135 }),
        resetWifi('ResetWIFI', 138),
      ],
    },
    choiceGroup('PvConnection', 'PvConnectionValue', {
      word: 125,
      reg: 94,
      columns: choices('Multi', 'Comm'),
      when: hasTwoInputs,
    }),
    gridServices,
    gridProtection,
    choiceGroup('InverterStartStop', 'InverterStartStopValue', { word: 139, reg: 130 }),
    { title: 'PowerRadio', rows: [plain('PowerRadioValue', 'PowerRadio', 0, 110, { word: 29, reg: 7, unit: '%' })] },
    {
      title: 'ParallelEnable',
      rows: [
        choice('ParallelEnableValue', { title: 'ParallelEnable', word: 150, reg: 141 }),
        ...visibleUnder(is('ParallelEnableValue', 1), [
          choice('ParallelModeValue', {
            title: 'ParallelMode',
            word: 148,
            reg: 139,
            columns: choices('Slave', 'Master'),
          }),
          watts('ParallelPowerValue', 'ParallelPower', 0, 60000, { word: 149, reg: 140 }),
        ]),
      ],
    },
    choiceGroup(literal('Earth Detect'), 'EarthDetectValue', { word: 151, reg: 143 }),
    dryContact,
    meterLimits,
    generalLimits,
    selfTest(),
  ],
}
