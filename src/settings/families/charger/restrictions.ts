/*
 * Describes the page of charging periods for the periods kit: how one period is unpacked from its
 * five words, packed again for a write and turned into an order for the dongle. Reading and
 * writing mirror each other, so a change to the layout of the words has to be made in both.
 */
import { hourFirst, timeParts } from '@/services/timeOfDay'
import type { PeriodsPage } from '../../periods/periods'

/** In watts, by the power class of the charger; the largest comes last. */
const powers = [
  [1300, 7200],
  [4200, 11000],
  [4200, 22000],
] as const

/** When a public charger mustn't charge, or not with all its power. */
export const chargingRestrictions: PeriodsPage = {
  title: 'ChargingRestrictions',
  back: { cloud: '/chargerSettingsOperate', dongle: '/localEVsetOperation' },
  firstReadDelay: 1000,
  groups: [],
  periods: {
    first: { word: 35, reg: 40 },
    // The first word carries two values: 257 is 0x0101, so enabled is 1 and type is 1. Missing
    // words count as 0, except the power, which stays undefined.
    read: ([state = 0, days = 0, start = 0, end = 0, power]) => ({
      enabled: state >> 8,
      type: state & 0xff,
      days,
      start: hourFirst.read(start),
      end: hourFirst.read(end),
      power,
    }),
    // Puts the switch back into the high byte: enabled 1 and type 1 give 1 * 256 + 1 = 257.
    write: ({ enabled, type = 0, days, start, end, power = 0 }) => [
      enabled * 256 + type,
      days,
      hourFirst.write(start),
      hourFirst.write(end),
      power,
    ],
    blank: { enabled: 1, type: 1, power: 0, days: 1 },
    labels: { enabled: 'Thermlet.Activation', days: 'Repeat' },
    isSorted: true,
    // The fact is an index into the table. A device without it, or with an index outside the
    // table, gets the last pair, 4200 to 22000.
    powers: device => powers[Number(device.fact('power') ?? 2)] ?? powers[2],
    // Here type and switch travel as separate numbers, type first, and periods count from 1. The
    // parts of each time are reversed and spread into the same flat list, so their place in it
    // matters.
    atDongle: periods => ({
      order: 'offpeakPeriod',
      data: periods.map(({ type, enabled, days, start, end, power }, index) => ({
        period: index + 1,
        data: [type, enabled, days, ...timeParts(start).reverse(), ...timeParts(end).reverse(), power],
      })),
    }),
  },
}
