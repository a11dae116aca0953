/*
 * Builds a settings page for each of the two relays in both protocols. One list of fields reads
 * the device into a form, and `relayPage` wraps that form in a page whose `write` collects a value
 * per field and hands them to `encode`. The two makers below supply what differs: numbered
 * registers with packed values, or an item with named fields, each with its own pairing write and
 * energy reset.
 */
import { hourFirst } from '@/services/timeOfDay'
import { fixedTwo, mulFunction, mustPositive } from '@/services/validators'
import { older } from '../kit/olderRows'
import {
  type CommandRow,
  choices,
  type FormField,
  type FormRow,
  picked,
  type SettingsPage,
  type Value,
  type Write,
} from '../kit/page'
import { command, within } from '../kit/rows'
import { high, low, timeOfDay, whole } from '../kit/words'

// An inverter switches two loads through relays, which it reaches by radio once they are paired with it. Both
// protocols read the same words and differ in how they write. Relay 2 lies ten words and ten registers behind relay 1.

export interface RelayPage extends SettingsPage {
  /**
   * `pair` and `reset` stand outside `groups`, so sending the form does neither.
   */
  relay: 1 | 2
  pair: Write
  reset: CommandRow
}

/**
 * Values of the mode field: 1 brings up the manual choice, 2 and 3 the three numbers, 4 the two
 * times.
 */
const byHand = picked('mode', 1)
const byPower = picked('mode', 2, 3)
const byClock = picked('mode', 4)

const number = (field: string, title: string, unit: string, range: [min: Value, max: Value], check = mustPositive) => {
  const [min, max] = range
  const problem = within(check, min, max)
  return { widget: 'entry', field, title, unit, when: byPower, keyboard: 'number', min, max, problem } as const
}

/**
 * Minutes and hours share word 106, one byte each. The offset moves every read alike: mode comes
 * from word 107 for relay 1 and from 117 for relay 2.
 */
const fields = (behind: 0 | 10): readonly FormField[] => [
  {
    widget: 'choice',
    field: 'mode',
    title: 'TriggerMode',
    columns: choices('Disabled', 'Manual', 'Once', 'Cycle', 'Force'),
    read: whole(107 + behind),
  },
  {
    widget: 'choice',
    field: 'manual',
    title: 'ManualControl',
    when: byHand,
    columns: choices('Off', 'Open'),
    read: whole(110 + behind),
  },
  { ...number('power', 'TrigPower', 'W', [50, 5000]), read: whole(105 + behind) },
  { ...number('minutes', 'TriggerMinutes', 'min', [1, 10]), read: low(106 + behind) },
  { ...number('hours', 'CloseTimeSet', 'h', ['0.1', '24.0'], fixedTwo), read: high(106 + behind, 10) },
  { widget: 'time', field: 'start', title: 'StartTime', when: byClock, read: timeOfDay(108 + behind, hourFirst) },
  { widget: 'time', field: 'end', title: 'EndTime', when: byClock, read: timeOfDay(109 + behind, hourFirst) },
]

type Values = Readonly<Record<'mode' | 'manual' | 'power' | 'minutes' | 'hours' | 'start' | 'end', Value>>

const relayPage = (
  relay: 1 | 2,
  encode: (values: Values) => Write,
  rest: Pick<RelayPage, 'protocol' | 'pair' | 'reset'>,
): RelayPage => {
  const title = `Load${relay}Setting`
  const form: FormRow = {
    widget: 'form',
    fields: fields(relay === 1 ? 0 : 10),
    // Whatever the mode, all values go out: those of the other modes as they were last read or entered.
    write(device) {
      // What the user picked goes before what the device reported. One value still undefined stops
      // the whole write, so a half-read page sends nothing. The cast isn't checked: the names in
      // `fields` and in `Values` must stay the same.
      const values = form.fields.map(({ field }) => [field, device.picked(field) ?? device.value(field)] as const)
      return values.every(([, value]) => value !== undefined) ? encode(Object.fromEntries(values) as Values) : undefined
    },
  }
  return { relay, title, back: '/rfcontrol', groups: [{ title, rows: [form] }], ...rest }
}

const tenths = (hours: Value) => Math.round(mulFunction(hours, 10))
const hourAndMinute = (time: Value) => String(time).split(':') as [string, string]

/**
 * `relay` and `behind` must agree, 1 with 0 and 2 with 10, since `relayPage` works out the offset
 * of the reads by itself. Registers aren't numbered like the words: mode is read from word 107 but
 * written to register 100. Hours go in tenths into the high byte, minutes into the low: 1.5 h and
 * 5 min give 15 * 256 + 5 = 3845.
 */
const registerRelay = (relay: 1 | 2, behind: 0 | 10) =>
  relayPage(
    relay,
    ({ mode, manual, power, minutes, hours, start, end }) => ({
      registers: [
        { reg: 105 + behind, val: manual },
        { reg: 100 + behind, val: mode },
        { reg: 98 + behind, val: Number(power) },
        { reg: 99 + behind, val: tenths(hours) * 256 + Number(minutes) },
        { reg: 101 + behind, val: hourFirst.write(start) },
        { reg: 102 + behind, val: hourFirst.write(end) },
      ],
    }),
    {
      pair: { registers: [{ reg: 97 + behind, val: 1 }], spelled: 'record', bare: true },
      reset: command('ResetLoadEnergy', { reg: 106 + behind }),
    },
  )

/**
 * Only the item and the pairing field carry the relay's number. The time fields are named
 * `StartTime1` and `EndTime1` for relay 2 as well.
 */
const olderRelay = (relay: 1 | 2) =>
  relayPage(
    relay,
    ({ mode, manual, power, minutes, hours, start, end }) => {
      const [StartTime1_H, StartTime1_M] = hourAndMinute(start)
      const [EndTime1_H, EndTime1_M] = hourAndMinute(end)
      return {
        item: `relay${relay}Setting`,
        fields: {
          TrigModeValue: mode,
          ManualControlValue: manual,
          TrigPowerValue: power,
          TrigTimeSetValue: minutes,
          CloseTimeSetValue: tenths(hours),
          StartTime1_H,
          StartTime1_M,
          EndTime1_H,
          EndTime1_M,
        },
      }
    },
    {
      protocol: 'older',
      pair: { item: `relay${relay}Match`, fields: { [`relay${relay}MatchValue`]: 1 }, bare: true },
      reset: older.command('ResetLoadEnergy', `relay${relay}Consum`, { valName: 'ResetConsumValue' }),
    },
  )

export const relays = {
  relay1: olderRelay(1),
  relay2: olderRelay(2),
  relay1PT: registerRelay(1, 0),
  relay2PT: registerRelay(2, 10),
}
