import { t } from '@/messages'
import { fixedSixNum, showEVPwd } from '@/services/validators'
import { all, is, literal, type Read, type Row, type Rule, type Shown, told, type Value } from '../../kit/page'
import { choice, clock, command, divider, factoryReset, number, readOnly, sending } from '../../kit/rows'
import { decimals, phoneClock, whole } from '../../kit/words'

// What private and public chargers have in common. A charger reads a setting from one word and writes it to another
// number: in the first run the register is the word + 1, in the second the word itself, from word 23 on the word + 5.

/** A choice. The cloud service wants no device type with it. */
export const pick = (...row: Parameters<typeof choice>) => sending(choice(...row), write => ({ ...write, bare: true }))

/** A whole number. */
export const amount = (field: string, options: Parameters<typeof number>[1]) =>
  number(field, { between: ({ road }) => (road === 'cloud' ? '-' : ' ~ '), ...options })

export const version = readOnly('FirmwareVersion_Main', { title: 'Version', read: decimals(2, whole(19, 100)) })
/** It doesn't tell its time. */
export const chargerClock = { ...clock(phoneClock), title: 'Datetime' }

/** What the car would feel can be changed only while none is plugged in. */
export const unplugged = { when: told('connector', 1, 2), reason: 'RemoveConnector' } as const

export const voltageLimits: readonly Row[] = [
  amount('OverVoltSetValue', { title: 'OvervoltageLimit', unit: 'V', word: 5, reg: 6, min: 260, max: 300 }),
  amount('LowVoltSetValue', { title: 'UndervoltageLimit', unit: 'V', word: 6, reg: 7, min: 80, max: 160 }),
]

export const houseLimit = (shown: Shown = {}) =>
  amount('UserSet_MaxCurrentValue', {
    title: 'HouseCurrentLimit',
    unit: 'A',
    word: 18,
    reg: 18,
    min: 16,
    max: 300,
    ...shown,
  })

/** Of chargers with three phases. */
export function imbalance(when: Rule): Row[] {
  const title = 'PhaseImbalance'
  const isOn = all(when, is('unbalanced_switchValue', 1))
  const phases = [1, 2, 3].map(code => ({ text: literal(`L${code}`), code }))
  return [
    divider(title, when),
    pick('unbalanced_switchValue', { title, word: 67, reg: 72, when }),
    pick('ChargephaseValue', { title: 'ChargePhase', word: 65, reg: 70, columns: phases, when: isOn }),
    amount('UnbalancedpowerValue', {
      title: 'UnbalancedPower',
      unit: 'W',
      word: 66,
      reg: 71,
      min: 1300,
      max: 7200,
      when: isOn,
    }),
  ]
}

/** Two characters to a word, the earlier one in its low byte. Where no PIN was ever set they are 0. */
const pinText: Read = words => {
  const [first, second, third] = words.slice(30, 33)
  return first === undefined || second === undefined || third === undefined
    ? undefined
    : showEVPwd(first, second, third).replaceAll('\0', '')
}
const pinWord = (pin: Value, place: number) => {
  const text = String(pin)
  return text.charCodeAt(place + 1) * 256 + text.charCodeAt(place)
}

/** A card starts the charge, and the PIN where there is none. */
export const cardActivation: readonly Row[] = [
  pick('CardActivationMode', { title: 'CardActivation', word: 29, reg: 34 }),
  {
    widget: 'entry',
    field: 'RFIDPINValue',
    title: literal('RFID PIN'),
    keyboard: 'password',
    when: is('CardActivationMode', 1),
    read: pinText,
    problem: text => (fixedSixNum(text) ? undefined : `${t('Range')}: 000000-999999`),
    write: pin => ({
      registers: [
        { reg: 35, val: pinWord(pin, 0) },
        { reg: 36, val: pinWord(pin, 2) },
        { reg: 37, val: pinWord(pin, 4) },
      ],
    }),
  },
]

/** The pages differ in how they spell the order. */
export const commands = (send: 1 | '1'): readonly Row[] => [
  factoryReset(command('EVCharger.Restorefactorysettings', { reg: 19, send })),
  command('EVChargerReset', { reg: 22, send, asks: 'ResetChargerConfirm' }),
]
