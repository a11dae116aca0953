/*
 * Describes the page of a home charger, mostly from rows it shares with the public one. Changing a
 * boost has to switch that boost on as well, so boosts puts a write to register 11 before the
 * row's own: a timed start of 18:30 writes 1 to register 11 and then 4638 to register 12. The
 * advanced group is governed as a whole by the unplugged lock, and its rows for imbalance need
 * both the cloud and a device that told 0 for its phases.
 */
import { all, choices, literal, numbered, on, type SettingsPage, told } from '../../kit/page'
import { divider, sending, timeHourFirst } from '../../kit/rows'
import {
  amount,
  cardActivation,
  chargerClock,
  commands,
  houseLimit,
  imbalance,
  pick,
  unplugged,
  version,
  voltageLimits,
} from './rows'

/** Charging levels, whose codes are their amperes. */
const levels = (...amperes: number[]) =>
  amperes.map((code, index) => ({ text: numbered('Level', `${index + 1} ${code}A`), code }))

/** Whoever changes a boost wants it: 1 is the timed one, 2 the smart one. */
const boosts = <Setting extends Parameters<typeof sending>[0]>(mode: 1 | 2, row: Setting) =>
  sending(row, ({ registers }) => ({ registers: [{ reg: 11, val: mode }, ...registers] }))

/** An EV charger at home. */
export const privateCharger: SettingsPage = {
  title: 'Setting',
  back: 'setFrom',
  savesPicks: true,
  groups: [
    { title: 'Setting', open: true, rows: [version, chargerClock] },
    {
      title: 'ModeSettings',
      rows: [
        pick('GreenLevel', { title: 'GreenMode', word: 3, reg: 4, columns: levels(3, 6) }),
        pick('ECOLevel', {
          title: 'ECOMode',
          word: 2,
          reg: 3,
          // A function, since the answer depends on a fact the device tells. With power 1 it
          // offers 6 and 10 A, otherwise also 16, 20 and 25 A. The number in the text is only the
          // place in the list: the third choice reads 3 16A and has the code 16.
          columns: device => (told('power', 1)(device) ? levels(6, 10) : levels(6, 10, 16, 20, 25)),
        }),
      ],
    },
    {
      title: 'BoostSettings',
      rows: [
        divider('TimedBoost'),
        boosts(1, timeHourFirst('TimedBoostStart', { title: 'StartTime', word: 12, reg: 12 })),
        boosts(1, timeHourFirst('TimedBoostEnd', { title: 'EndTime', word: 13, reg: 13 })),
        divider('SmartBoost'),
        boosts(
          2,
          amount('SmartBoostEnergy', { title: 'Charge', unit: 'kWh', word: 14, reg: 14, min: 0, max: 9999999999999 }),
        ),
        boosts(2, timeHourFirst('SmartBoostEnd', { title: 'EndTime', word: 15, reg: 15 })),
      ],
    },
    { title: 'HouseCurrentLimit', rows: [houseLimit()] },
    {
      title: 'AdvancedSettings',
      lock: unplugged,
      rows: [
        ...voltageLimits,
        pick('GridTransformerType', {
          title: 'GridDataSource',
          word: 0,
          reg: 1,
          columns: choices(literal('CT'), 'EVCharger.Meter', 'Inverter'),
        }),
        ...imbalance(all(on('cloud'), told('phases', 0))),
        divider('RFIDFunction'),
        pick('RFIDFunction', { title: 'RFIDFunction', word: 4, reg: 5 }),
        ...cardActivation,
        ...commands(1),
      ],
    },
  ],
}
