/*
 * Builds the settings page for the meters an inverter reads, in either protocol. meterPage takes
 * its row makers from rowsIn, so the same meter rows serve both. The groups for transformers and
 * directions are made once, up here, and join the page in the register protocol alone. Their rules
 * then decide by family and feature bit whether they show.
 */
import { rowsIn } from '../kit/eitherProtocol'
import {
  all,
  any,
  bit,
  choices,
  type Group,
  inFamily,
  literal,
  type Protocol,
  type Rule,
  type SettingsPage,
} from '../kit/page'
import { choice, choiceGroup } from '../kit/rows'

const brommet = inFamily('brommet')
const carrow = inFamily('carrow')
/** A feature word says whether the model can tell meter from transformer, and which way each counts. */
const choosesMeter = all(brommet, bit(174, 0))
/**
 * The two families keep this bit in different words: 174 for one, 196 for the other.
 */
const brommetDirections = all(brommet, bit(174, 1))
const carrowDirections = all(carrow, bit(196, 0))

/**
 * It is read at word 169 of the settings block but written to register 156; the two numberings
 * differ throughout.
 */
const meterOrTransformer = choiceGroup('Brommet.CTMeterSelect', 'CTMeterSelectValue', {
  word: 169,
  reg: 156,
  columns: choices('Meter', literal('CT')),
  when: choosesMeter,
})

/**
 * One group per meter, with a row for each family's place. The group shows when any of its rows
 * does. The word is part of the field name, as in MeterCT1Direction172, so the rows never share a
 * field.
 */
function direction(number: 1 | 2, rows: readonly [when: Rule, word: number, reg: number][]): Group {
  const title = literal(`Meter/CT${number} Direction`)
  const columns = choices('Orrin.Positive', 'Orrin.Nesitive')
  return {
    title,
    when: any(...rows.map(([when]) => when)),
    rows: rows.map(([when, word, reg]) =>
      choice(`MeterCT${number}Direction${word}`, { title, word, reg, columns, when }),
    ),
  }
}
const directions = [
  direction(1, [
    [brommetDirections, 172, 159],
    [carrowDirections, 194, 173],
  ]),
  direction(2, [
    [brommetDirections, 173, 160],
    [carrowDirections, 195, 174],
  ]),
]

/** The meters that an inverter reads. Only the register protocol knows transformers and directions. */
export function meterPage(protocol: Protocol): SettingsPage {
  // These hide the imported choice inside this function: rows made here follow the protocol asked
  // for.
  const { choice, plain, command } = rowsIn(protocol)
  const inRegisters = protocol === 'register'
  const generic = true
  return {
    title: 'Meter',
    protocol,
    // A function, because the way back depends on the inverter in view as well as on the protocol.
    back: device => (inRegisters && inFamily('alvire')(device) ? '/alvireadvanced' : '/setting'),
    groups: [
      ...(inRegisters ? [meterOrTransformer] : []),
      {
        title: 'MeterFunction',
        rows: [choice('MeterFunction', { title: 'MeterFunction', word: 146, reg: 140, generic })],
      },
      { title: 'Meter1ID', rows: [plain('Meter1_ID', 'Meter1ID', 1, 200, { word: 147, reg: 141, generic })] },
      { title: 'Meter2ID', rows: [plain('Meter2_ID', 'Meter2ID', 1, 200, { word: 148, reg: 142, generic })] },
      ...(inRegisters ? directions : []),
      {
        title: 'Reset',
        rows: [
          command('ResetMeter1Energy', 'ResetMeter1Energy', { reg: 134, generic }),
          command('ResetMeter2Energy', 'ResetMeter2Energy', { reg: 143, generic }),
        ],
      },
    ],
  }
}
