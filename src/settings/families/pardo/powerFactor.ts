import { fixedThree, mulFunction } from '@/services/validators'
import { type Choice, type FormRow, is, type Read } from '../../kit/page'
import { within } from '../../kit/rows'
import { signed } from '../../kit/words'

const directions: readonly Choice[] = [
  { text: 'UnderExcited', code: 1 },
  { text: 'OverExcited', code: -1 },
]

const fromThousandths =
  (decode: (thousandths: number) => number): Read =>
  words => {
    const held = signed(80)(words)
    return held === undefined ? undefined : decode(Number(held))
  }

/** The register's sign is the direction. */
export const powerFactor: FormRow = {
  widget: 'form',
  when: is('ReactivePowerCode', 1),
  fields: [
    {
      widget: 'choice',
      field: 'factMode',
      title: 'Pardo.PowerFactor',
      columns: directions,
      read: fromThousandths(held => (held > 0 ? 1 : -1)),
    },
    {
      widget: 'entry',
      field: 'P2Value',
      title: 'PFValue',
      keyboard: 'number',
      min: '0.800',
      max: '1.000',
      read: fromThousandths(held => Math.abs(held) / 1000),
      problem: within(fixedThree, '0.800', '1.000'),
    },
  ],
  write(device) {
    const [direction, factor] = [device.picked('factMode'), device.picked('P2Value')]
    if (direction === undefined || factor === undefined) return undefined
    return { registers: [{ reg: 73, val: mulFunction(factor, 1000) * Number(direction) }] }
  },
}
