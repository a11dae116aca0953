import { type Device, type Group, grid, literal, not, type Place, type Text } from '../../kit/page'
import { choice, doubleNumber, hertz, readOnly, seconds, wordHigh } from '../../kit/rows'
import { always, double } from '../../kit/words'
import { fastTrip, finePercent, fineSeconds, lowByte, switches } from './image'

/** 160 on a grid of 50 Hz; anything else that the inverter reports stands for 60 Hz. */
export function nominalFrequency(device: Device): 160 | 161 | undefined {
  const byte = wordHigh(200)(device)
  if (byte === undefined) return undefined
  return byte === 160 ? 160 : 161
}
type Range = readonly [min: string, max: string]
const frequency = (field: string, title: Text, at50: Range, at60: Range, where: Place) => {
  const bound = (end: 0 | 1) => (device: Device) => {
    const nominal = nominalFrequency(device)
    return nominal && (nominal === 160 ? at50 : at60)[end]
  }
  return hertz(field, title, bound(0), bound(1), { ...where, when: device => nominalFrequency(device) !== undefined })
}

export const gridRecovery: Group = {
  title: 'GridRecovery',
  when: not(grid(3)),
  rows: [
    choice('EnterServiceValue', { title: literal('EnterService'), word: 189, reg: 156 }),
    choice('UnintertionalIslandingModeValue', {
      title: literal('Unintentional Islanding Mode'),
      ...lowByte(199, 51),
      columns: switches,
    }),
    seconds('ReConnectionTime', 'ReconnectionTime', 60, 600, { word: 152, reg: 143 }),
    choice('SSEnableValue', { title: literal('SS Enable'), word: 182, reg: 155 }),
    doubleNumber('SoftRampUpRateValue', {
      title: literal('Soft Ramp UpRate'),
      unit: 's',
      fixed: 100,
      min: '1.00',
      max: '1000.00',
      read: double(150, 151, 100),
      regs: [141, 142],
    }),
    seconds('NormRampRateValue', literal('Norm Ramp Rate'), '1.0', '1000.0', {
      word: 169,
      reg: 148,
      fixed: 10,
      when: not(grid(0)),
    }),
    finePercent('VacMaxRecoveryRateValue', 'VacMaxRecoveryRate', '101.00', '110.00', { word: 89, reg: 80 }),
    finePercent('VacMinRecoveryRateValue', 'VacMinRecoveryRate', '88.00', '99.00', { word: 90, reg: 81 }),
    frequency('FacMaxRecoveryValue', 'FacMaxRecovery', ['50.10', '55.00'], ['60.10', '61.00'], { word: 91, reg: 82 }),
    frequency('FacMinRecoveryValue', 'FacMinRecovery', ['45.00', '49.90'], ['59.00', '59.90'], { word: 92, reg: 83 }),
  ],
}

export const gridProtection: Group = {
  title: literal('Vac Protect'),
  when: not(grid(3)),
  rows: [
    finePercent('VacMinFastProtectValue', 'VacMinFastProtect', '0.00', '99.00', { word: 71, reg: 62 }),
    fineSeconds('TimeVacMinFastAdjValue', 'TimeVacMinFastAdj', '0.16', '60.00', { word: 72, reg: 63 }),
    finePercent('VacMin_MidFastProtectValue', 'VacMin_MidFastProtect', '0.00', '99.00', { word: 73, reg: 64 }),
    fineSeconds('TimeVacMin_MidFastAdjValue', 'TimeVacMin_MidFastAdj', '0.16', '60.00', { word: 74, reg: 65 }),
    finePercent('VacMinSlowProtectValue', 'VacMinSlowProtect', '0.00', '99.00', { word: 75, reg: 66 }),
    fineSeconds('TimeVacMin_SlowAdjValue', 'TimeVacMin_SlowAdj', '0.16', '60.00', { word: 76, reg: 67 }),
    finePercent('VacMaxProtectValue', 'VacMaxProtect', '101.00', '120.00', { word: 77, reg: 68 }),
    readOnly('TimeVacMax_FastAdjValue', { title: 'TimeVacMax_FastAdj', unit: 's', read: always('0.16') }),
    finePercent('VacMaxSlowProtectValue', 'VacMaxSlowProtect', '101.00', '120.00', { word: 79, reg: 70 }),
    fineSeconds('TimeVacMax_SlowAdjValue', 'TimeVacMax_SlowAdj', '0.16', '60.00', { word: 80, reg: 71 }),
    frequency('FacMinProtectValue', 'FacMinProtect', ['40.00', '49.90'], ['50.00', '59.90'], { word: 81, reg: 72 }),
    fastTrip('TimeFacMin_FastAdjValue', 'TimeFacMin_FastAdj', { word: 82, reg: 73 }),
    frequency('FacMinSlowProtectValue', 'FacMinSlowProtect', ['40.00', '49.90'], ['50.00', '59.90'], {
      word: 83,
      reg: 74,
    }),
    seconds('TimeFacMin_SlowAdjValue', 'TimeFacMin_SlowAdj', '1.0', '1000.0', { word: 84, reg: 75, fixed: 10 }),
    frequency('FacMaxProtectValue', 'FacMaxProtect', ['50.10', '60.00'], ['60.10', '66.00'], { word: 85, reg: 76 }),
    fastTrip('TimeFacMax_FastAdjValue', 'TimeFacMax_FastAdj', { word: 86, reg: 77 }),
    frequency('FacMaxSlowProtectValue', 'FacMaxSlowProtect', ['50.10', '60.00'], ['60.10', '66.00'], {
      word: 87,
      reg: 78,
    }),
    seconds('TimeFacMax_SlowAdjValue', 'TimeFacMax_SlowAdj', '1.0', '1000.0', { word: 88, reg: 79, fixed: 10 }),
  ],
}
