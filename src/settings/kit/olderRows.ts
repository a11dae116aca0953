import { fixedfifthNum, fixedOne, fixedTwo, fixedtwentyNum, mulFunction, showPwd } from '@/services/validators'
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
import { type Bound, fourDigits, ipset, switchChoices, within } from './rows'
import { hourAndMinute, spreadClock, whole } from './words'

// The rows of the older protocol, which writes each setting by name. Its array holds values as a page shows
// them, so only writes are scaled. A named item carries its value in a field of its own, named after it;
// a generic item ("newParaSetting") is named by `subOption`.

type Shape = (item: string, value: Value) => Write
const named: Shape = (item, value) => ({ item, fields: { [`${item}Value`]: value } })
const generic: Shape = (subOption, Value) => ({ item: 'newParaSetting', fields: { subOption, Value } })

type Check = (text: string, min: Value, max: Value) => boolean
/** A plain decimal between the bounds. */
const inRange: Check = (text, min, max) =>
  /^[-+]?\d+(\.\d+)?$/.test(text) && Number(text) >= Number(min) && Number(text) <= Number(max)

interface NumberOptions extends Shown {
  index: number
  min: Bound
  max: Bound
  /** Where the array's value isn't shown as it stands. */
  read?: Read
  /** What is sent for the entry, where the row's own scale doesn't say it. */
  send?: (text: Value) => Value
}
interface Kind {
  shape: Shape
  check: Check
  scale?: 10 | 100
  keyboard?: EntryRow['keyboard']
  step?: string
}
const numberRow =
  ({ shape, check, scale, keyboard = 'number', step }: Kind) =>
  (item: string, { index, min, max, read, send, ...titled }: NumberOptions): EntryRow => ({
    widget: 'entry',
    field: item,
    ...titled,
    keyboard,
    min,
    max,
    read: read ?? whole(index),
    problem: within(check, min, max, { step }),
    write: text => shape(item, send ? send(text) : scale ? mulFunction(text, scale) : text),
  })

export const vacMaxView = numberRow({ shape: named, check: fixedOne, scale: 10 })
export const facMaxView = numberRow({ shape: named, check: fixedTwo, scale: 100 })
export const vacMiddleView = numberRow({ shape: generic, check: fixedOne, scale: 10 })
export const setOFLimitView = numberRow({ shape: generic, check: fixedTwo, scale: 100 })
export const tstartView = numberRow({ shape: generic, check: inRange })
export const pfLockInPointView = numberRow({ shape: named, check: inRange })
export const pfLockInPoint2View = numberRow({ shape: named, check: inRange, keyboard: 'signed' })
export const timeVacMinFastAdjView = numberRow({
  shape: named,
  check: fixedtwentyNum,
  keyboard: 'digits',
  step: 'Multiple20',
})
export const freDroopDelayTimeView = numberRow({
  shape: named,
  check: fixedfifthNum,
  keyboard: 'digits',
  step: 'Multiple50',
})

export const newPasswordView = ({ index, when }: { index?: number; when?: Rule } = {}): EntryRow => ({
  widget: 'entry',
  field: 'NewPassword',
  when,
  keyboard: 'password',
  read: index === undefined ? undefined : words => (words[index] === undefined ? undefined : showPwd(words[index])),
  problem: fourDigits,
  write: text => named('NewPassword', text),
})

const command =
  (shape: Shape) =>
  (title: Live<Text>, item: string, options: { when?: Rule; valName?: string } = {}): CommandRow => ({
    widget: 'command',
    title,
    when: options.when,
    write: () => (options.valName ? { item, fields: { [options.valName]: 1 } } : shape(item, 1)),
  })
export const resetINVEnergyView = command(named)
export const resetErrorLogsView = command(generic)

interface ChoiceOptions extends Shown {
  index: number
  columns?: Live<readonly Choice[]>
  read?: Read
}
const choiceRow =
  (shape: Shape) =>
  (item: string, { index, columns = switchChoices, read, ...titled }: ChoiceOptions): ChoiceRow => ({
    widget: 'choice',
    field: item,
    ...titled,
    columns,
    read: read ?? whole(index),
    write: code => shape(item, code),
  })
export const languageView = choiceRow(named)
export const enablepublicView = choiceRow(generic)

/** The grid code, which this protocol knows as a position in the family's list. */
export const safetyView = ({ index, deviceType }: { index: number; deviceType: number }): GridCodeRow => ({
  widget: 'gridCode',
  field: 'safety',
  list: { deviceType },
  read: whole(index),
  write: code => named('Safety', code),
})

/** The clock from the array's minute on. Its parts go out as the texts that the field shows. */
export const datetimeView = ({ index }: { index: number }): ClockRow => ({
  widget: 'clock',
  field: 'datetimes',
  read: spreadClock(index),
  write: text => {
    const [year, month, day, hour, minute] = String(text).split(/[- :]/) as [string, string, string, string, string]
    return { item: 'RTC', fields: { year, month, day, hour, minute } }
  },
})

/** The network address of the inverter, in one record. */
export const ipsetView = (options: Parameters<typeof ipset>[0]): FormRow => {
  const form = ipset(options)
  return {
    ...form,
    write: device => {
      const octets = form.fields.flatMap(({ field }) => String(device.picked(field)).split('.'))
      return { item: 'IPAddress', fields: Object.fromEntries(octets.map((octet, index) => [`Value${index}`, octet])) }
    },
  }
}

/** A time of day; "ChargeStartTime1" is written as "ChargeStartTime1HourMinute" with a field for each part. */
export const chargeTimeView = (item: string, { index, ...titled }: Shown & { index: number }): TimeRow => ({
  widget: 'time',
  field: item,
  ...titled,
  read: hourAndMinute(index),
  write: time => {
    const [hour, minute] = String(time).split(':') as [string, string]
    return { item: `${item}HourMinute`, fields: { [`${item}HourValue`]: hour, [`${item}MinuteValue`]: minute } }
  },
})
