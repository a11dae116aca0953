import { fixedOne, fixedTwo, mulFunction, mustPositive, showPwd } from '@/services/validators'
import type {
  Choice,
  ChoiceRow,
  ClockRow,
  CommandRow,
  EntryRow,
  FormRow,
  GridCodeRow,
  Live,
  Read,
  Rule,
  Shown,
  Text,
  TimeRow,
  Value,
  Write,
} from './page'
import { type Bound, fourDigits, networkAddress, stepChecks, switchChoices, within } from './rows'
import { hourAndMinute, spreadClock, whole } from './words'

// The rows of the older protocol, under the same words as those of the register protocol. It writes each setting by
// name, and its array holds values as a page shows them, so only writes are scaled.

interface Item extends Shown {
  /** The position in the array. */
  word: number
  /** Where the array's value isn't shown as it stands. */
  read?: Read
  /** An option of "newParaSetting", not an item of its own with a field named after it. */
  generic?: true
}

const write = (item: string, value: Value, isGeneric?: true): Write =>
  isGeneric
    ? { item: 'newParaSetting', fields: { subOption: item, Value: value } }
    : { item, fields: { [`${item}Value`]: value } }

const checks = { 1: mustPositive, 10: fixedOne, 100: fixedTwo } as const

interface NumberOptions extends Item {
  min: Bound
  max: Bound
  /** The device takes the value times this. */
  fixed?: 1 | 10 | 100
  signed?: true
  /** What is sent for the entry, where the scale doesn't say it. */
  send?: (text: Value) => Value
}

function number(item: string, options: NumberOptions): EntryRow {
  const { word, read = whole(word), min, max, fixed = 1, signed, generic, send, ...titled } = options
  const scaled = send ?? (text => (fixed === 1 ? text : mulFunction(text, fixed)))
  return {
    widget: 'entry',
    field: item,
    ...titled,
    keyboard: signed ? 'signed' : 'number',
    min,
    max,
    read,
    problem: within(checks[fixed], min, max),
    write: text => write(item, scaled(text), generic),
  }
}

export const older = {
  number,

  /** A whole number in steps: trip times go by 20, delays by 50. */
  inSteps:
    (step: 20 | 50) =>
    (item: string, options: Item & { min: Bound; max: Bound }): EntryRow => ({
      ...number(item, options),
      keyboard: 'digits',
      problem: within(stepChecks[step], options.min, options.max, { step: `Multiple${step}` }),
    }),

  /** A choice from a list, by its code; the device tells nothing of one without a word. */
  choice(item: string, options: Partial<Item> & { columns?: Live<readonly Choice[]> }): ChoiceRow {
    const { word, read, columns = switchChoices, generic, ...titled } = options
    return {
      widget: 'choice',
      field: item,
      ...titled,
      columns,
      read: read ?? (word === undefined ? undefined : whole(word)),
      write: code => write(item, code, generic),
    }
  },

  command: (
    title: Live<Text>,
    item: string,
    { generic, valName, when }: { generic?: true; valName?: string; when?: Rule } = {},
  ): CommandRow => ({
    widget: 'command',
    title,
    when,
    write: () => (valName ? { item, fields: { [valName]: 1 } } : write(item, 1, generic)),
  }),

  /** The grid code, which this protocol knows as a position in the family's list. */
  gridCode: ({ word, deviceType }: { word: number; deviceType: number }): GridCodeRow => ({
    widget: 'gridCode',
    field: 'safety',
    list: { deviceType },
    read: whole(word),
    write: code => write('Safety', code),
  }),

  /** The clock from the array's minute on. Its parts go out as the texts that the field shows. */
  clock: (minute: number): ClockRow => ({
    widget: 'clock',
    field: 'datetimes',
    read: spreadClock(minute),
    write: text => {
      const [year, month, day, hour, minute] = String(text).split(/[- :]/) as [string, string, string, string, string]
      return { item: 'RTC', fields: { year, month, day, hour, minute } }
    },
  }),

  password: ({ word, when }: { word?: number; when?: Rule } = {}): EntryRow => ({
    widget: 'entry',
    field: 'NewPassword',
    when,
    keyboard: 'password',
    read: word === undefined ? undefined : words => (words[word] === undefined ? undefined : showPwd(words[word])),
    problem: fourDigits,
    write: text => write('NewPassword', text),
  }),

  /** A time of day; "ChargeStartTime1" is written as "ChargeStartTime1HourMinute" with a field for each part. */
  time: (item: string, { word, ...titled }: Shown & { word: number }): TimeRow => ({
    widget: 'time',
    field: item,
    ...titled,
    read: hourAndMinute(word),
    write: time => {
      const [hour, minute] = String(time).split(':') as [string, string]
      return { item: `${item}HourMinute`, fields: { [`${item}HourValue`]: hour, [`${item}MinuteValue`]: minute } }
    },
  }),

  /** The network address of the inverter, in one record. */
  networkAddress(options: Parameters<typeof networkAddress>[0]): FormRow {
    const form = networkAddress(options)
    return {
      ...form,
      write: device => {
        const octets = form.fields.flatMap(({ field }) => String(device.picked(field)).split('.'))
        return {
          item: 'IPAddress',
          fields: Object.fromEntries(octets.map((octet, index) => [`Value${index}`, octet])),
        }
      },
    }
  },
}
