import { any, type Choice, type Group, is, type Live, numbered, on, type Row, wordIs } from '../../kit/page'
import { choice, command, divider, time, under, wordHigh, wordLow } from '../../kit/rows'
import { high, low } from '../../kit/words'
import { coded, highByte, isEnabled, lowByte, switches } from './image'
import { circuits, controls, load, offOn, status } from './loads'

const uses = coded('SmartLoad', 'SolarInverter')
const onlyLoads = uses.slice(0, 1)

interface Output {
  /** Where its six words and its six registers begin. */
  word: number
  reg: number
  /** The word that says whether it is on. */
  state: number
  uses: Live<readonly Choice[]>
  circuits: Parameters<typeof choice>[1]
}

function output(name: string, { word, reg, state, uses, circuits: circuitsAt }: Output): readonly Row[] {
  const use = `${name}Value`
  return [
    divider(),
    choice(use, {
      title: device => numbered(is(use, 160)(device) ? 'SmartLoad' : 'SolarInverter', ` ${name}`),
      ...lowByte(word, reg),
      columns: uses,
    }),
    status(`${name}Status`, 'Status', state),
    ...under(is(use, 160), [
      divider('SmartLoad'),
      choice(`Circuits${name}Value`, { title: 'Circuits', ...circuitsAt, columns: circuits }),
      ...load(name, 'local.Mode', {
        mode: highByte(word, reg),
        manual: lowByte(word + 1, reg + 1),
        priority: highByte(word + 1, reg + 1),
        time,
        start: { word: word + 2, reg: reg + 2 },
        end: { word: word + 3, reg: reg + 3 },
        disconnect: lowByte(word + 4, reg + 4),
      }),
    ]),
  ]
}

/** Only the first output takes a solar inverter with settings of its own. */
const solarInverterRows = under(is('DO1Value', 161), [
  choice('SolarInverterDO1Value', { title: 'SolarInverter', ...highByte(209, 218), columns: controls }),
  command('Trig', { reg: 219, half: 'low', other: wordHigh(210), when: is('SolarInverterDO1Value', 160) }),
  choice('InverterManualDO1Value', {
    title: 'Manual',
    read: high(210),
    reg: 219,
    half: 'high',
    other: () => 0,
    columns: offOn,
    when: is('SolarInverterDO1Value', 161),
  }),
])

/** The outputs of the hub's first two versions. */
export const smartOutputs: Group = {
  title: 'SmartSwitch',
  when: any(wordIs(233, 160), wordIs(233, 161)),
  rows: [
    choice('SmartSwitchValue', {
      title: 'SmartSwitch',
      read: low(204),
      reg: 232,
      half: 'high',
      other: wordLow(223),
      columns: switches,
    }),
    ...under(isEnabled('SmartSwitchValue'), [
      choice('SolarMeterExtValue', {
        title: 'SolarMeterExt',
        read: low(223),
        reg: 232,
        half: 'low',
        other: wordLow(204),
        columns: switches,
      }),
      ...output('DO1', {
        word: 205,
        reg: 214,
        state: 236,
        uses,
        // Beside the grid exchange mode.
        circuits: { read: high(236), reg: 236, half: 'high', other: wordHigh(197) },
      }),
      ...solarInverterRows,
      ...output('DO2', {
        word: 211,
        reg: 220,
        state: 239,
        uses: onlyLoads,
        circuits: { read: high(239), reg: 237, half: 'low', other: wordHigh(242) },
      }),
      ...output('DO3', {
        word: 217,
        reg: 226,
        state: 242,
        uses: device => (on('dongle')(device) ? onlyLoads : uses),
        circuits: { read: high(242), reg: 237, half: 'high', other: wordHigh(239) },
      }),
    ]),
  ],
}
