import { all, choices, type Group, is, literal, type Text } from '../../kit/page'
import { choice, choiceGroup, divider, plain, watts } from '../../kit/rows'
import { gridCodes } from './gridCodes'

// What only the register protocol knows.

const { australian } = gridCodes('register')

/** Two switches and a limit in a row of words and registers, for what passes an Australian meter. */
const limits = (title: Text, name: string, word: number, reg: number, value: Text, most: number): Group => ({
  title,
  when: all(australian, is('wMeterType', 1)),
  rows: [
    divider('SoftLimit'),
    choice(`${name}SoftLimit`, { title: 'ModeSelect', word, reg }),
    divider('HardLimit'),
    choice(`${name}HardLimit`, { title: 'ModeSelect', word: word + 1, reg: reg + 1 }),
    divider(),
    watts(`${name}Limit`, value, 0, most, { word: word + 2, reg: reg + 2 }),
  ],
})

export const meterAndPorts: readonly Group[] = [
  choiceGroup('RegionSelect', 'RegionSelect', {
    word: 155,
    reg: 146,
    columns: [
      { text: literal('Australia A'), code: 1 },
      { text: literal('Australia B'), code: 2 },
      { text: literal('Australia C'), code: 3 },
    ],
    when: australian,
  }),
  limits('MeterControl', 'Meter', 156, 147, 'Orrin.UserValue', 4999),
  limits('GeneralControl', 'General', 159, 150, 'Orrin.UserValue2', 20000),
  choiceGroup('MeterDirection', 'MeterDirection', {
    word: 152,
    reg: 142,
    columns: choices('Orrin.Positive', 'Orrin.Nesitive'),
  }),
  choiceGroup('ModbusRTUEnable', 'ModbusRTUEnable', { word: 153, reg: 143 }),
  { title: 'ModbusAddress', rows: [plain('ModbusAddress', 'ModbusAddress', 1, 250, { word: 154, reg: 144 })] },
  choiceGroup(literal('EvChargerEnable'), 'EvChargerEnable', { word: 163, reg: 154 }),
  choiceGroup(literal('EStopEnable'), 'EStopEnable', { word: 164, reg: 155 }),
  {
    title: 'ParallelSetting',
    rows: [
      choice('ParallelEnable', { title: 'ModeSelect', word: 165, reg: 156 }),
      choice('ParallelRole', {
        title: literal('M/S Select'),
        word: 166,
        reg: 157,
        columns: choices('Slave', 'Master'),
      }),
      watts('ParallelPower', 'ParallelPower', 0, 30000, { word: 167, reg: 158 }),
    ],
  },
]
