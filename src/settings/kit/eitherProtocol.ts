import { older } from './olderRows'
import type { Choice, EntryRow, Group, Live, Place, Protocol, Read, Shown, Text } from './page'
import {
  type Bound,
  choice,
  clock,
  command,
  gridCode,
  inSteps,
  type NumberOptions,
  networkAddress,
  number,
  password,
  quantities,
  time,
} from './rows'
import { spreadClock } from './words'

// Five families speak either protocol, as their firmware has it. Both protocols keep a setting in the same word, so one
// line serves both: it names the word and the register, and its field is the item of the older protocol.

interface Item extends Shown, Place {
  /** The older protocol writes it as an option of "newParaSetting", not as an item of its own. */
  generic?: true
}
interface Bounds {
  min: Bound
  max: Bound
}
type NumberItem = Item & Pick<NumberOptions, 'signed'> & { fixed?: 10 | 100 }
type ChoiceItem = Omit<Item, 'word'> & { word?: number; columns?: Live<readonly Choice[]>; read?: Read }

const registers = {
  number: (item: string, { generic, ...options }: NumberItem & Bounds) => number(item, options),
  inSteps:
    (step: 20 | 50) =>
    (item: string, { generic, ...options }: Item & Bounds) =>
      inSteps(step)(item, options),
  choice: (item: string, { generic, ...options }: ChoiceItem) => choice(item, options),
  command: (title: Live<Text>, _item: string, { reg }: Pick<Item, 'reg' | 'generic'>) => command(title, { reg }),
  gridCode: (deviceType: number) => gridCode({ word: 4, reg: 9, deviceType }),
  clock: () => clock(spreadClock(25, 2000)),
  /** A time of day in two words and one register. */
  time: (item: string, { word, ...options }: Shown & Place) => time(item, { words: [word, word + 1], ...options }),
  networkAddress,
  password: (options: { word?: number } = {}) => password({ ...options, reg: 88 }),
}

const names: typeof registers = {
  number: (item, { reg, ...options }) => older.number(item, options),
  inSteps:
    step =>
    (item, { reg, ...options }) =>
      older.inSteps(step)(item, options),
  choice: (item, { reg, ...options }) => older.choice(item, options),
  command: (title, item, { generic }) => older.command(title, item, { generic }),
  gridCode: deviceType => older.gridCode({ word: 4, deviceType }),
  clock: () => older.clock(25),
  time: (item, { reg, ...options }) => older.time(item, options),
  networkAddress: older.networkAddress,
  password: older.password,
}

/** The rows of a table that both protocols share. */
export function rowsIn(protocol: Protocol) {
  const rows = protocol === 'older' ? names : registers
  return {
    ...rows,
    ...quantities<NumberItem>(rows.number as (item: string, options: NumberItem & Bounds) => EntryRow),
    /** A group of one choice, which bears its name. */
    choiceGroup: (title: Text, item: string, { when, ...options }: ChoiceItem): Group => ({
      title,
      when,
      rows: [rows.choice(item, { title, ...options })],
    }),
    /** Rows or groups that only one of the protocols has. */
    registersOnly: <Of>(...parts: readonly Of[]): readonly Of[] => (protocol === 'register' ? parts : []),
    olderOnly: <Of>(...parts: readonly Of[]): readonly Of[] => (protocol === 'older' ? parts : []),
  }
}
