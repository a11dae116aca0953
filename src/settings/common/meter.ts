import { enablepublicView, resetErrorLogsView, tstartView } from '../kit/olderRows'
import { all, any, bit, type Choice, literal, model, type Rule, type SettingsPage, type Text } from '../kit/page'
import { parameterSet, resetINVEnergyPTView, selectvalue } from '../kit/rows'

const brommet = model(3)
const carrow = model(5)
/** A feature word says whether the model can tell meter from transformer, and which way each counts. */
const choosesMeter = all(brommet, bit(174, 0))
const brommetDirections = all(brommet, bit(174, 1))
const carrowDirections = all(carrow, bit(196, 0))

const meters: readonly Choice[] = [
  { text: literal('Meter'), code: 0 },
  { text: literal('CT'), code: 1 },
]
const directions: readonly Choice[] = [
  { text: literal('Positive'), code: 0 },
  { text: literal('Negative'), code: 1 },
]

const direction = (number: 1 | 2, rows: readonly [when: Rule, word: number, reg: number][]) => {
  const title: Text = literal(`Meter/CT${number} Direction`)
  return {
    title,
    when: any(...rows.map(([when]) => when)),
    rows: rows.map(([when, word, reg]) =>
      selectvalue(`MeterCT${number}Direction${word}`, { title, word, reg, columns: directions, when }),
    ),
  }
}

export const meterPT: SettingsPage = {
  title: 'Meter',
  back: ({ inverterType }) => (inverterType === 9 ? '/alvireadvanced' : '/setting'),
  groups: [
    {
      title: 'Brommet.CTMeterSelect',
      when: choosesMeter,
      rows: [
        selectvalue('CTMeterSelectValue', { title: 'Brommet.CTMeterSelect', word: 169, reg: 156, columns: meters }),
      ],
    },
    {
      title: 'MeterFunction',
      rows: [selectvalue('MeterFunctionValue', { title: 'MeterFunction', word: 146, reg: 140 })],
    },
    {
      title: 'Meter1ID',
      rows: [parameterSet('Meter1IDValue', { title: 'Meter1ID', word: 147, reg: 141, min: 1, max: 200 })],
    },
    {
      title: 'Meter2ID',
      rows: [parameterSet('Meter2IDValue', { title: 'Meter2ID', word: 148, reg: 142, min: 1, max: 200 })],
    },
    direction(1, [
      [brommetDirections, 172, 159],
      [carrowDirections, 194, 173],
    ]),
    direction(2, [
      [brommetDirections, 173, 160],
      [carrowDirections, 195, 174],
    ]),
    {
      title: 'Reset',
      rows: [
        resetINVEnergyPTView('ResetMeter1Energy', { reg: 134 }),
        resetINVEnergyPTView('ResetMeter2Energy', { reg: 143 }),
      ],
    },
  ],
}

/** The same meters in the older protocol. */
export const meter: SettingsPage = {
  title: 'Meter',
  protocol: 'older',
  back: '/setting',
  groups: [
    { title: 'MeterFunction', rows: [enablepublicView('MeterFunction', { title: 'MeterFunction', index: 146 })] },
    { title: 'Meter1ID', rows: [tstartView('Meter1_ID', { title: 'Meter1ID', index: 147, min: 1, max: 200 })] },
    { title: 'Meter2ID', rows: [tstartView('Meter2_ID', { title: 'Meter2ID', index: 148, min: 1, max: 200 })] },
    {
      title: 'Reset',
      rows: [
        resetErrorLogsView('ResetMeter1Energy', 'ResetMeter1Energy'),
        resetErrorLogsView('ResetMeter2Energy', 'ResetMeter2Energy'),
      ],
    },
  ],
}
