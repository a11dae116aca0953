/*
 * Describes the advanced page of the sabrel inverters, as groups of rows that a device later
 * decides on. Several groups come from splitPhase and get only what differs here, such as the
 * power bounds by machine size. What a model offers is read from the bits of word 79: bits 0, 1,
 * 3, 4 and 5 bring in a row or group, and bit 2 chooses between two forms of the scan group.
 * Bounds, choices and rules that depend on the device are functions of it, so they are answered
 * when a device is at hand and not while the page is built.
 */
import {
  bit,
  choices,
  type Device,
  type Group,
  is,
  literal,
  numbered,
  type Row,
  type Rule,
  type SettingsPage,
  wordIs,
} from '../../kit/page'
import { choice, choiceGroup, command, divider, powerFactor, time, under, volts, watts } from '../../kit/rows'
import {
  chargingPower,
  ctType,
  eps,
  exportControl,
  figures,
  modbus,
  newPassword,
  quarter,
  reactivePower,
  resets,
  safetyFunctions,
  scan,
} from '../splitPhase'

/** What the model can do, bit by bit. */
const feature = (index: number, wanted: 0 | 1 = 1) => bit(79, index, wanted)

/** By the machine's size: the smaller has 3 kW, the larger 6 kW. */
const bySize = (smaller: number, larger: number) => (device: Device) => {
  const size = device.word(51)
  // An unread size stays undefined, so that it is not taken for the larger machine. After that
  // only 0 means the smaller: bySize(3000, 6000) gives 3000 for 0 and 6000 for 1.
  return size === undefined ? undefined : size === 0 ? smaller : larger
}

/**
 * byFrequency has two lists and no answer for an unread word 53, so the rows that use it wait for
 * this rule.
 */
const knowsGrid: Rule = device => device.word(53) !== undefined
const byFrequency = (at50: readonly number[], at60: readonly number[]) => {
  // Both lists are made once, when the row is declared; the device only picks between them.
  const [slower, faster] = [figures(...at50), figures(...at60)]
  // With word 53 at 0 the upper limit offers 50.5, 51 and 51.5 Hz, otherwise 60.6, 61.2 and 61.8
  // Hz.
  return (device: Device) => (wordIs(53, 0)(device) ? slower : faster)
}

/**
 * The four trip times offer the same steps, so a change here reaches voltage and frequency alike.
 */
const tripTime = (field: string, title: string, place: { word: number; reg: number }): Row =>
  choice(field, { title, unit: 'ms', ...place, columns: figures(500, 1000, 1500, 2000) })

/**
 * Each limit is followed by the time it may be exceeded. The register is the word plus one, except
 * for the phase jump, which is read at word 54 and written to 48.
 */
const gridLimits: Group = {
  title: 'Sabrel.Grid',
  rows: [
    divider(literal('OVR')),
    choice('VacMaxValue', {
      title: 'Sabrel.VacUpper',
      unit: 'V',
      word: 5,
      reg: 6,
      pre: 10,
      columns: figures(110, 112.5, 115, 120),
    }),
    tripTime('TimeVacMaxAdjValue', 'Sabrel.TimeVacMaxAdj', { word: 9, reg: 10 }),
    divider(literal('UVR')),
    choice('VacMinValue', {
      title: 'Sabrel.VacLower',
      unit: 'V',
      word: 4,
      reg: 5,
      pre: 10,
      columns: figures(80, 82.5, 85, 87.5, 90),
    }),
    tripTime('TimeVacMinAdjValue', 'Sabrel.TimeVacMinAdj', { word: 8, reg: 9 }),
    divider(literal('OFR')),
    choice('FacMaxValue', {
      title: 'Sabrel.FacUpper',
      unit: 'Hz',
      word: 7,
      reg: 8,
      pre: 100,
      columns: byFrequency([50.5, 51, 51.5], [60.6, 61.2, 61.8]),
      when: knowsGrid,
    }),
    tripTime('TimeFacMaxAdjValue', 'Sabrel.TimeFacMaxAdj', { word: 11, reg: 12 }),
    divider(literal('UFR')),
    choice('FacMinValue', {
      title: 'Sabrel.FacLower',
      unit: 'Hz',
      word: 6,
      reg: 7,
      pre: 100,
      columns: byFrequency([47.5, 48, 48.5, 49, 49.5], [57, 57.6, 58.2, 58.8, 59.4]),
      when: knowsGrid,
    }),
    tripTime('TimeFacMinAdjValue', 'Sabrel.TimeFacMinAdj', { word: 10, reg: 11 }),
    divider(),
    choice('phaseJumpValue', {
      title: 'PhaseJumpDegree',
      unit: '±°',
      word: 54,
      reg: 48,
      columns: figures(3, 5, 7, 10),
    }),
    choice('timeStartValue', {
      title: 'TimeStart',
      unit: 's',
      word: 1,
      reg: 2,
      columns: figures(1, 5, 150, 300),
    }),
  ],
}

/**
 * The two voltages stay on the page whether or not the suppression is switched on; no rule ties
 * them to the first row.
 */
const voltageRise: Group = {
  title: 'SystemVoltageRiseSuppression',
  rows: [
    choice('VriseSuppressionValue', { title: 'VriseSuppression', word: 62, reg: 55 }),
    volts('PuStarVoltValue', 'PuStarVolt', '105.0', '112.5', { word: 70, reg: 63 }),
    volts('PuDecVoltValue', 'PuDecVolt', '107.0', '114.5', { word: 71, reg: 64 }),
  ],
}

/**
 * Two conditions apply: word 73 must be 1 for the group to be there at all, and the heating must
 * be switched on for its two periods, dividers included.
 */
const batteryHeating: Group = {
  title: 'Batteryheating',
  when: wordIs(73, 1),
  rows: [
    choice('HeatEnValue', { title: 'Batteryheating', word: 74, reg: 66 }),
    ...under(is('HeatEnValue', 1), [
      divider(numbered('Heatingtime', 1)),
      time('HeatStartTime1', { title: 'Start', word: 75, reg: 67 }),
      time('HeatEndTime1', { title: 'End', word: 76, reg: 68 }),
      divider(numbered('Heatingtime', 2)),
      time('HeatStartTime2', { title: 'Start', word: 77, reg: 69 }),
      time('HeatEndTime2', { title: 'End', word: 78, reg: 70 }),
    ]),
  ],
}

/**
 * Shared by both directions of power, so that a code means the same in registers 72 and 74. The
 * position gives the code: 0 is over-excited, 1 under-excited.
 */
const excitations = choices('OverExcited1', 'UnderExcited1')
/** One power factor for what comes from the grid, another for what goes there. */
const powerFactors: Group = {
  title: 'G2iPfSet',
  when: feature(1),
  rows: [
    choice('bPFSwitchValue', { title: 'bPFSwitch', word: 85, reg: 76 }),
    choice('G2iPfSetDirectionValue', { title: 'G2iPfSetDirection', word: 81, reg: 72, columns: excitations }),
    powerFactor('G2iPfSetDataValue', 'G2iPfSetData', '0.80', '1.00', { word: 82, reg: 73 }),
    choice('I2gPfSetDirectionValue', { title: 'I2gPfSetDirection', word: 83, reg: 74, columns: excitations }),
    powerFactor('I2gPfSetDataValue', 'I2gPfSetData', '0.80', '1.00', { word: 84, reg: 75 }),
  ],
}

/**
 * Each period has its own switch, which brings only its own start and end. The power at the end
 * belongs to both and depends on neither switch.
 */
const selling: Group = {
  title: 'Sabrel.SellElcFunc',
  when: feature(3),
  rows: [
    choice('SellElcFuncEnable1Value', { title: numbered('Period', ' 1'), word: 89, reg: 81 }),
    ...under(is('SellElcFuncEnable1Value', 1), [
      quarter('SellElecStartTimeValue', 'Start', { word: 91, reg: 83 }),
      quarter('SellElecEndTimeValue', 'End', { word: 92, reg: 84 }),
    ]),
    choice('SellElcFuncEnable2Value', { title: numbered('Period', ' 2'), word: 90, reg: 82 }),
    ...under(is('SellElcFuncEnable2Value', 1), [
      quarter('SellElec2StartTimeValue', 'Start', { word: 93, reg: 85 }),
      quarter('SellElec2EndTimeValue', 'End', { word: 94, reg: 86 }),
    ]),
    watts('SellElcPowerValue', 'Sabrel.SellElcPower', 0, 6000, { word: 95, reg: 87 }),
  ],
}

/**
 * The two scan groups exclude each other by bit 2: one row for all inputs, or one for each of
 * three. Both write MpptScanModeValue to register 58, so a new place has to be given in both.
 * HotStandby lists Enable first, so there 0 means on.
 */
export const sabrelAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  back: '/setting',
  groups: [
    modbus,
    gridLimits,
    exportControl,
    chargingPower(bySize(3000, 6000)),
    eps,
    ...resets,
    reactivePower(bySize(-2000, -4000), bySize(2000, 4000)),
    safetyFunctions(choice('MicroGridEnValue', { title: 'MicroGridEn', word: 80, reg: 71, when: feature(0) })),
    {
      title: 'MpptScanMode',
      when: feature(2, 0),
      rows: [scan('MpptScanModeValue', 'MpptScanMode', { word: 65, reg: 58 })],
    },
    {
      title: 'MpptScanMode',
      when: feature(2),
      rows: [
        scan('MpptScanModeValue', 'PV1Control', { word: 65, reg: 58 }),
        scan('PV2ControlValue', 'PV2Control', { word: 86, reg: 78 }),
        scan('PV3ControlValue', 'PV3Control', { word: 87, reg: 79 }),
      ],
    },
    voltageRise,
    ctType,
    batteryHeating,
    powerFactors,
    { title: 'FastCtCheckEn', rows: [command('FastCtCheckEn', { reg: 77 })] },
    newPassword,
    choiceGroup('ExtendBATFUNC', 'ExtendBMSValue', { word: 88, reg: 80, when: feature(4) }),
    selling,
    choiceGroup('HotStandby', 'HotStandbyValue', {
      word: 96,
      reg: 88,
      columns: choices('Enable', 'Disable'),
      when: feature(5),
    }),
  ],
}
