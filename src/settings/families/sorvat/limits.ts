/*
 * Builds two groups of limits, one for the meter and one in general, each with a soft and a hard
 * limit that has its own switch and value. The four switches share one word and are sent together,
 * while the values go to registers of their own.
 */
import { type EntryRow, type Group, grid, type Place } from '../../kit/page'
import { divider, plain, switchWord, watts } from '../../kit/rows'

const limitSwitch = switchWord({
  word: 128,
  reg: 97,
  bits: { meterSoftModeCode: 0, meterHardModeCode: 1, generalSoftModeCode: 2, generalHardModeCode: 3 },
})

/** What may be fed in; as the meter's soft limit it shows once more. */
export const exportLimit = watts('ExportLimitValue', 'UserValue', 0, 65535, { word: 30, reg: 8 })

const apparentPower = (field: string, place: Place) => plain(field, 'UserValue', 0, 60000, { ...place, unit: 'VA' })

/**
 * The prefix must match the bit names above: meter gives meterSoftModeCode, which is bit 0 of
 * register 97.
 */
const limits = (title: string, of: 'meter' | 'general', soft: EntryRow, hard: EntryRow): Group => ({
  title,
  when: grid(2, 19, 33, 34),
  rows: [
    divider('SoftLimit'),
    limitSwitch(`${of}SoftModeCode`, { title: 'ModeSelect' }),
    soft,
    divider('HardLimit'),
    limitSwitch(`${of}HardModeCode`, { title: 'ModeSelect' }),
    hard,
  ],
})

export const meterLimits = limits(
  'MeterControl',
  'meter',
  exportLimit,
  apparentPower('meterHardUserValue', { word: 132, reg: 99 }),
)
export const generalLimits = limits(
  'GeneralControl',
  'general',
  apparentPower('GeneralSoftUserValue', { word: 129, reg: 98 }),
  apparentPower('GeneralHardUserValue', { word: 133, reg: 100 }),
)
