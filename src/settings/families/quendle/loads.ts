import { is, type Live, literal, type Place, type Read, type Row, type Text } from '../../kit/page'
import { choice, type Half, percent, readOnly, type time, under } from '../../kit/rows'
import { low, signed } from '../../kit/words'
import { coded } from './image'

// The loads that the hub switches, by a plan or by hand. On an output or a circuit, they have the same settings.

export const controls = coded('Thermlet.Automatic', 'Manual')
export const offOn = coded('Off', 'ON')
const priorities = coded('AdditionalComforts', 'Everyday', 'Essential')
/** Two loads, each on a line of its own, or one on both. */
export const circuits = coded(literal('Load 1, Load 2'), literal('240V'))

type Byte = Half & { read: Read; reg: number }

export function load(
  name: string,
  title: Live<Text>,
  at: { mode: Byte; priority: Byte; manual: Byte; disconnect: Byte; time: typeof time; start: Place; end: Place },
): readonly Row[] {
  const mode = `SmartLoad${name}Value`
  return [
    choice(mode, { title, ...at.mode, columns: controls }),
    ...under(is(mode, 160), [
      choice(`Priority${name}Value`, { title: 'Priority', ...at.priority, columns: priorities }),
      at.time(`StartTime${name}Value`, { title: 'StartTime', ...at.start }),
      at.time(`EndTime${name}Value`, { title: 'EndTime', ...at.end }),
      percent(`DisconnectSOC${name}Value`, 'SwitchOffSoc', 0, 100, at.disconnect),
    ]),
    ...under(is(mode, 161), [choice(`Manual${name}Value`, { title: 'Manual', ...at.manual, columns: offOn })]),
  ]
}

// ---- what a load does now ------------------------------------------------------------------------------

const derived =
  (read: Read, text: (value: number) => string): Read =>
  words => {
    const value = read(words)
    return value === undefined ? undefined : text(Number(value))
  }

export const status = (field: string, title: Live<Text>, word: number): Row =>
  readOnly(field, { title, lit: 'ON', read: derived(low(word), code => (code === 161 ? 'ON' : 'OFF')) })
export const current = (field: string, title: Live<Text>, word: number): Row =>
  readOnly(field, { title, read: derived(signed(word, 10), amperes => `${amperes}A`) })
export const power = (field: string, title: Live<Text>, word: number): Row =>
  readOnly(field, { title, read: derived(signed(word), watts => `${watts}W`) })
