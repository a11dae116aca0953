import { type Device, type Group, is, literal, type Row, type Text, wordIs } from '../../kit/page'
import { choice, command, divider, type Half, timeInSlot, under, wordHigh } from '../../kit/rows'
import { high, low } from '../../kit/words'
import { highByte, isEnabled, switches } from './image'
import { circuits, controls, current, load, offOn, power, status } from './loads'

type Circuit = 1 | 2 | 3

/** Circuits and loads share registers: the high byte says whose setting the low one is. */
const numbered = (index: number): Half => ({ half: 'low', other: () => index })

/** The settings of a load lie in five words from `first` on; its number goes along with each. */
const loadAt = (first: number, index: number): Parameters<typeof load>[2] => ({
  mode: { read: high(first), reg: 242, ...numbered(index) },
  manual: { read: low(first + 1), reg: 243, ...numbered(index) },
  priority: { read: high(first + 1), reg: 244, ...numbered(index) },
  disconnect: { read: low(first + 4), reg: 245, ...numbered(index) },
  time: timeInSlot(index),
  start: { word: first + 2, reg: 246 },
  end: { word: first + 3, reg: 247 },
})

/** A circuit, set in nine words from `word` on, and reported in three words for each load from `state` on. */
function circuit(number: Circuit, { word, state }: { word: number; state: number }): readonly Row[] {
  const name = `CH${number}`
  const kind = `SmartCircuit${name}Value`
  const [isSplit, isWhole] = [is(kind, 160), is(kind, 161)]
  /** A load on both lines is the only one there is. */
  const ofFirst = (key: string) => (device: Device) => (isWhole(device) ? key : { key, suffix: ` ${name} Load1` })
  const ofSecond = (key: string): Text => ({ key, suffix: ` ${name} Load2` })
  return [
    divider(),
    choice(kind, {
      title: literal(`Smart Circuit ${name}`),
      read: low(word),
      reg: 241,
      ...numbered(number),
      columns: circuits,
    }),
    status(`${name}Load1Status`, ofFirst('Status'), state),
    current(`${name}Load1Current`, ofFirst('Current'), state + 1),
    power(`${name}Load1Power`, ofFirst('Power'), state + 2),
    ...under(isSplit, [
      status(`${name}Load2Status`, ofSecond('Status'), state + 3),
      current(`${name}Load2Current`, ofSecond('Current'), state + 4),
      power(`${name}Load2Power`, ofSecond('Power'), state + 5),
      divider(literal('Load 1')),
    ]),
    ...under(
      is(kind, 160, 161),
      load(`Load1${name}`, device => literal(isWhole(device) ? '240V' : 'Load 1'), loadAt(word, 2 * number - 1)),
    ),
    ...under(isSplit, [
      divider(literal('Load 2')),
      ...load(`Load2${name}`, literal('Load 2'), loadAt(word + 4, 2 * number)),
    ]),
  ]
}

const solarInverter: readonly Row[] = [
  divider('SolarInverter'),
  choice('SolarInvertervalue', {
    title: 'SolarInverter',
    read: high(328),
    reg: 248,
    half: 'low',
    other: wordHigh(305),
    columns: switches,
  }),
  status('SolarInverterStatus', 'Status', 325),
  current('SolarInverterCurrent', 'Current', 326),
  ...under(isEnabled('SolarInvertervalue'), [
    choice('SolarInvertervalueHi', {
      title: 'SolarInverter',
      read: high(305),
      reg: 248,
      half: 'high',
      other: wordHigh(328),
      columns: controls,
    }),
    command('Trig', { reg: 249, half: 'low', other: wordHigh(306), when: is('SolarInvertervalueHi', 160) }),
    choice('ManualValue', {
      title: 'Manual',
      ...highByte(306, 249),
      columns: offOn,
      when: is('SolarInvertervalueHi', 161),
    }),
  ]),
]

/** The circuits of the hub's third version. */
export const smartCircuits: Group = {
  title: 'SmartSwitch',
  when: wordIs(233, 162),
  rows: [
    choice('SmartSwitchVaskelValue', {
      title: 'SmartSwitch',
      read: low(328),
      reg: 235,
      half: 'high',
      other: wordHigh(224),
      columns: switches,
    }),
    ...under(isEnabled('SmartSwitchVaskelValue'), [
      ...circuit(1, { word: 279, state: 307 }),
      ...circuit(2, { word: 288, state: 313 }),
      ...circuit(3, { word: 297, state: 319 }),
      ...solarInverter,
    ]),
  ],
}
