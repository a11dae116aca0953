import { type Group, is, numbered } from '../../kit/page'
import { hertz, seconds, visibleUnder, volts } from '../../kit/rows'
import { gridSupport } from './gridSupport'

/** When the inverter leaves the grid, and when it comes back. */
export const gridProtection: Group = {
  title: 'GridProtection',
  rows: [
    volts('VacMaxValue', numbered('OVStage', 1), '230.0', '310.0', { word: 34, reg: 18 }),
    volts('VacMaxSlowProtectValue', numbered('OVStage', 2), '230.0', '310.0', { word: 35, reg: 16 }),
    volts('VacMiddleSlowProtectValue', numbered('OVStage', 3), '230.0', '310.0', { word: 36, reg: 14 }),
    volts('VacMinValue', numbered('UVStage', 1), '5.0', '230.0', { word: 37, reg: 19 }),
    volts('VacMinSlowProtectValue', numbered('UVStage', 2), '5.0', '230.0', { word: 38, reg: 17 }),
    volts('UVStage3Value', numbered('UVStage', 3), '5.0', '230.0', { word: 39, reg: 15 }),
    gridSupport('OV10EnableCode', { title: 'OV10MinAvgEnable' }),
    volts('Grid10MinAverageValue', 'OV10minset', '230.0', '300.0', { word: 40, reg: 24 }),
    hertz('FacMaxValue', numbered('OFStage', 1), '50.00', '70.00', { word: 51, reg: 22 }),
    hertz('FacMaxSlowProtectValue', numbered('OFStage', 2), '50.00', '70.00', { word: 52, reg: 20 }),
    hertz('FacMinValue', numbered('UFStage', 1), '40.00', '60.00', { word: 53, reg: 23 }),
    hertz('FacMinSlowProtectValue', numbered('UFStage', 2), '40.00', '60.00', { word: 54, reg: 21 }),
    gridSupport('FreqROCOFCode', { title: 'FreqROCOF' }),
    seconds('TStartValue', 'T_Start', 15, 1000, { word: 32, reg: 11 }),
    gridSupport('HLVRTFunctionCode', { title: 'HLVRTEn' }),
    ...visibleUnder(is('HLVRTFunctionCode', 1), [
      volts('Frt_EntryVoltUpValue', 'Frt_EntryVoltUp', '230.0', '300.0', { word: 120, reg: 90 }),
      volts('Frt_EntryVoltDnValue', 'Frt_EntryVoltDn', '100.0', '230.0', { word: 121, reg: 91 }),
    ]),
    seconds('Qu_3TauValue', 'Qu_3Tau', 6, 180, { word: 111, reg: 51 }),
    seconds('Pu_3TauValue', 'Pu_3Tau2', 6, 180, { word: 89, reg: 63 }),
    seconds('PF_3TauValue', 'PF_3Tau', 6, 180, { word: 101, reg: 42 }),
    seconds('VacOvp1stTimeValue', 'VacOvp1stTime', '0.10', '100.00', { word: 45, reg: 25, fixed: 100 }),
    seconds('VacOvp2ndTimeValue', 'VacOvp2ndTime', '0.10', '100.00', { word: 46, reg: 26, fixed: 100 }),
    seconds('VacOvp3rdTimeValue', 'VacOvp3rdTime', '0.10', '100.00', { word: 47, reg: 27, fixed: 100 }),
    seconds('VacUvp1stTimeValue', 'VacUvp1stTime', '0.10', '100.00', { word: 48, reg: 28, fixed: 100 }),
    seconds('VacUvp2ndTimeValue', 'VacUvp2ndTime', '0.10', '100.00', { word: 49, reg: 29, fixed: 100 }),
    seconds('VacUvp3rdTimeValue', 'VacUvp3rdTime', '0.10', '100.00', { word: 50, reg: 30, fixed: 100 }),
    seconds('FacOfp1stTimeValue', 'FacOfp1stTime', '0.10', '100.00', { word: 59, reg: 31, fixed: 100 }),
    seconds('FacOfp2ndTimeValue', 'FacOfp2ndTime', '0.10', '100.00', { word: 60, reg: 32, fixed: 100 }),
    seconds('FacUfp1stTimeValue', 'FacUfp1stTime', '0.10', '100.00', { word: 61, reg: 33, fixed: 100 }),
    seconds('FacUfp2ndTimeValue', 'FacUfp2ndTime', '0.10', '100.00', { word: 62, reg: 34, fixed: 100 }),
    seconds('ReconnectionTimeValue', 'ReconnectionTime', 15, 1000, { word: 33, reg: 12 }),
  ],
}
