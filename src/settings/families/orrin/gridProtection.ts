import { type Group, is, literal, numbered } from '../../kit/page'
import { choice, hertz, seconds, visibleUnder, volts } from '../../kit/rows'

export const gridProtection: Group = {
  title: 'GridProtection',
  rows: [
    volts('VacMaxValue', numbered('OVStage', 1), '92.0', '300.0', { word: 30, reg: 27 }),
    volts('VacMaxSlowProtectValue', numbered('OVStage', 2), '92.0', '300.0', { word: 31, reg: 28 }),
    volts('VacMiddleSlowProtectValue', numbered('OVStage', 3), '92.0', '300.0', { word: 32, reg: 29 }),
    volts('VacMinValue', numbered('UVStage', 1), '92.0', '300.0', { word: 33, reg: 30 }),
    volts('VacMinSlowProtectValue', numbered('UVStage', 2), '92.0', '300.0', { word: 34, reg: 31 }),
    volts('UVStage3Value', numbered('UVStage', 3), '92.0', '300.0', { word: 35, reg: 32 }),
    choice('OV10EnableValue', { title: 'OV10MinAvgEnable', word: 36, reg: 33 }),
    volts('Grid10MinAverageValue', 'OV10minset', '100.0', '300.0', { word: 37, reg: 34 }),
    hertz('FacMaxValue', numbered('OFStage', 1), '45.00', '65.00', { word: 38, reg: 35 }),
    hertz('FacMaxSlowProtectValue', numbered('OFStage', 2), '45.00', '65.00', { word: 39, reg: 36 }),
    hertz('FacMinValue', numbered('UFStage', 1), '45.00', '65.00', { word: 40, reg: 37 }),
    hertz('FacMinSlowProtectValue', numbered('UFStage', 2), '45.00', '65.00', { word: 41, reg: 38 }),
    choice('FreqROCOFValue', { title: literal('FreqROCOF'), word: 42, reg: 39 }),
    seconds('TStartValue', literal('T_Start'), 15, 1000, { word: 46, reg: 43 }),
    choice('HLVRTFunctionValue', { title: 'H/LVRTFunction', word: 43, reg: 40 }),
    ...visibleUnder(is('HLVRTFunctionValue', 1), [
      volts('Frt_EntryVoltUpValue', 'Frt_EntryVoltUp', '100.0', '300.0', { word: 44, reg: 41 }),
      volts('Frt_EntryVoltDnValue', 'Frt_EntryVoltDn', '100.0', '300.0', { word: 45, reg: 42 }),
    ]),
    seconds('Qu_3TauValue', 'Qu_3Tau', 0, 60, { word: 56, reg: 53 }),
    seconds('Pu_3TauValue', 'Pu_3Tau2', 0, 60, { word: 57, reg: 54 }),
    seconds('VacOvp1stTimeValue', 'VacOvp1stTime', '0.00', '10.00', { word: 68, reg: 67, fixed: 100 }),
    seconds('VacOvp2ndTimeValue', 'VacOvp2ndTime', '0.00', '10.00', { word: 69, reg: 68, fixed: 100 }),
    seconds('VacUvp1stTimeValue', 'VacUvp1stTime', '0.00', '10.00', { word: 70, reg: 69, fixed: 100 }),
    seconds('VacUvp2ndTimeValue', 'VacUvp2ndTime', '0.00', '10.00', { word: 71, reg: 70, fixed: 100 }),
    seconds('FacOfp1stTimeValue', 'FacOfp1stTime', '0.00', '10.00', { word: 72, reg: 71, fixed: 100 }),
    seconds('FacOfp2ndTimeValue', 'FacOfp2ndTime', '0.00', '10.00', { word: 73, reg: 72, fixed: 100 }),
    seconds('FacUfp1stTimeValue', 'FacUfp1stTime', '0.00', '10.00', { word: 74, reg: 73, fixed: 100 }),
    seconds('FacUfp2ndTimeValue', 'FacUfp2ndTime', '0.00', '10.00', { word: 75, reg: 74, fixed: 100 }),
    seconds('ReconnectionTimeValue', 'ReconnectionTime', 15, 1000, { word: 106, reg: 105 }),
  ],
}
