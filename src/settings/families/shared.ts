import { all, type EntryRow, type Group, type Live, type Row, type Rule, type Text } from '../kit/page'
import { type Bound, type NumberOptions, parameterSet, selectvalue } from '../kit/rows'

// The words in which the families' register lists are written. A line names field, title and bounds, then the word
// read and the register written; what comes before them says unit and scale.

interface Named {
  title?: Live<Text>
  min: Bound
  max: Bound
}

/** A word for each quantity, given how a protocol makes the row of a number. */
export function quantities<Place extends object>(row: (field: string, options: Named & Place) => EntryRow) {
  const quantity = (unit?: string, fixed?: 10 | 100) => {
    return (field: string, title: Live<Text>, min: Bound, max: Bound, place: Place) =>
      row(field, { title, unit, fixed, min, max, ...place })
  }
  return {
    /** A whole number without a unit, unless its line says otherwise. */
    plain: quantity(),
    percent: quantity('%'),
    watts: quantity('W'),
    seconds: quantity('S'),
    milliseconds: quantity('Ms'),
    centiseconds: quantity('10Ms'),
    /** With one decimal, as amperes. */
    volts: quantity('V', 10),
    amperes: quantity('A', 10),
    /** With two decimals, as power factors. */
    hertz: quantity('Hz', 100),
    powerFactor: quantity(undefined, 100),
  }
}
export const { plain, percent, watts, seconds, milliseconds, centiseconds, volts, amperes, hertz, powerFactor } =
  quantities<Omit<NumberOptions, keyof Named>>(parameterSet)

/** A group of one choice, which bears its name. */
export const choiceGroup = (
  title: Text,
  field: string,
  { when, ...options }: Parameters<typeof selectvalue>[1],
): Group => ({ title, when, rows: [selectvalue(field, { title, ...options })] })

const sharing = (condition: 'when' | 'visible') => (rule: Rule, rows: readonly Row[]) => {
  return rows.map((row): Row => ({ ...row, [condition]: row[condition] ? all(rule, row[condition]) : rule }))
}
/** Rows that are on the page only under one condition, besides their own. */
export const under = sharing('when')
/** Rows that one condition hides and shows again, with whatever was typed into them. */
export const visibleUnder = sharing('visible')
