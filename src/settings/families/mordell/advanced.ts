import { t } from '@/messages'
import { bit, type Device, type Group, literal, type Place, type SettingsPage, type Text } from '../../kit/page'
import { choice, command, divider, hertz, plain, seconds, volts } from '../../kit/rows'
import {
  chargingPower,
  ctType,
  eps,
  exportControl,
  modbus,
  newPassword,
  reactivePower,
  resets,
  safetyFunctions,
  scan,
} from '../splitPhase'

/** What the model can do, bit by bit. */
const feature = (index: number, wanted: 0 | 1 = 1) => bit(90, index, wanted)

interface Machine {
  ratedPower: number
  reactivePower: number
}
const machines: readonly Machine[] = [
  { ratedPower: 3000, reactivePower: 2000 },
  { ratedPower: 6000, reactivePower: 4000 },
  { ratedPower: 3600, reactivePower: 2400 },
]
const largest: Machine = { ratedPower: 7000, reactivePower: 4667 }
const ofMachine = (limit: (machine: Machine) => number) => (device: Device) => {
  const type = device.word(51)
  return type === undefined ? undefined : limit(machines[type] ?? largest)
}

const voltageTime = (field: string, title: Text, max: number, place: Place) =>
  plain(field, title, 0, max, { ...place, unit: 'ms' })

/** The inverter counts these in tens of milliseconds, and would take a single one for none at all. */
function frequencyTime(field: string, title: Text, place: Place) {
  const row = plain(field, title, 0, 300000, { ...place, unit: 'ms', fixed: 0.1 })
  const isLost = (text: string) => Number(text) > 0 && Number(text) < 10
  return {
    ...row,
    problem: (text: string, device: Device) =>
      row.problem(text, device) ?? (isLost(text) ? `${t('Range')}: 10 ~ 300000` : undefined),
  }
}

const gridLimits: Group = {
  title: 'Sabrel.Grid',
  rows: [
    divider(literal('OVP_L1')),
    volts('VacMaxValue', 'VacUpperL1', '120.0', '160.0', { word: 5, reg: 6 }),
    voltageTime('TimeVacMaxAdjValue', 'TimeVacUpperL1', 5000, { word: 9, reg: 10 }),
    divider(literal('UVP_L1')),
    volts('VacMinValue', 'VacLowerL1', '50.0', '120.0', { word: 4, reg: 5 }),
    voltageTime('TimeVacMinAdjValue', 'TimeVacLowerL1', 5000, { word: 8, reg: 9 }),
    divider(literal('OVP_L2')),
    volts('VacUpperL2Value', 'VacUpperL2', '120.0', '160.0', { word: 80, reg: 72 }),
    voltageTime('TimeVacUpperL2Value', 'TimeVacUpperL2', 10000, { word: 82, reg: 74 }),
    divider(literal('UVP_L2')),
    volts('VacLowerL2Value', 'VacLowerL2', '50.0', '120.0', { word: 79, reg: 71 }),
    voltageTime('TimeVacLowerL2Value', 'TimeVacLowerL2', 10000, { word: 81, reg: 73 }),
    divider(literal('UVP_L3')),
    volts('VacLowerL3Value', literal('VacLowerL3'), '50.0', '120.0', { word: 84, reg: 76 }),
    voltageTime('TimeVacLowerL3Value', literal('TimeVacLowerL3'), 30000, { word: 85, reg: 77 }),
    divider(literal('OFP_L1')),
    hertz('FacMaxValue', 'Sabrel.FacUpper', '40.00', '65.00', { word: 7, reg: 8 }),
    frequencyTime('TimeFacMaxAdjValue', 'Sabrel.TimeFacMaxAdj', { word: 11, reg: 12 }),
    divider(literal('UFP_L1')),
    hertz('FacMinValue', 'Sabrel.FacLower', '40.00', '65.00', { word: 6, reg: 7 }),
    frequencyTime('TimeFacMinAdjValue', 'Sabrel.TimeFacMinAdj', { word: 10, reg: 11 }),
    divider(literal('OFP_L2')),
    hertz('FacUpperL2Value', literal('FacUpperL2'), '40.00', '65.00', { word: 87, reg: 79 }),
    frequencyTime('TimeFacUpperL2Value', literal('TimeFacUpperL2'), { word: 89, reg: 81 }),
    divider(literal('UFP_L2')),
    hertz('FacLowerL2Value', literal('FacLowerL2'), '40.00', '65.00', { word: 86, reg: 78 }),
    frequencyTime('TimeFacLowerL2Value', literal('TimeFacLowerL2'), { word: 88, reg: 80 }),
    divider(),
    plain('phaseJumpValue', 'PhaseJumpDegree', 0, 10, { word: 54, reg: 48, unit: '±°' }),
    seconds('timeStartValue', 'TimeStart', 0, 1000, { word: 1, reg: 2 }),
  ],
}

export const mordellAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  back: '/setting',
  groups: [
    modbus,
    gridLimits,
    exportControl,
    chargingPower(ofMachine(({ ratedPower }) => ratedPower)),
    eps,
    ...resets,
    reactivePower(
      ofMachine(({ reactivePower }) => -reactivePower),
      ofMachine(({ reactivePower }) => reactivePower),
    ),
    safetyFunctions(choice('MicroGridEnValue', { title: 'MicroGridEn', word: 83, reg: 75 })),
    {
      title: 'MpptScanMode',
      when: feature(1, 0),
      rows: [scan('MpptScanModeValue', 'MpptScanMode', { word: 65, reg: 58 })],
    },
    {
      title: 'MpptScanMode',
      when: feature(1),
      rows: [
        scan('MpptScanModeValue', 'PV1Control', { word: 65, reg: 58 }),
        scan('PV2ControlValue', 'PV2Control', { word: 91, reg: 83 }),
        scan('PV3ControlValue', 'PV3Control', { word: 92, reg: 84 }),
      ],
    },
    ctType,
    { title: 'FastCtCheckEn', when: feature(0), rows: [command('FastCtCheckEn', { reg: 82 })] },
    newPassword,
  ],
}
