import { choices, type Device, type FormField, type FormRow, literal, type Protocol } from '../../kit/page'
import { switchChoices } from '../../kit/rows'

const word = 126
const functions = ['ARC Detection', 'Shadow MPPT', 'LVRT', 'NetWork', 'Neutral to Earth']
const wirings = choices(literal('3/N/PE'), literal('3/PE'))

const fields = functions.map(
  (name, bit): FormField => ({
    widget: 'choice',
    field: name,
    title: literal(name),
    columns: name === 'NetWork' ? wirings : switchChoices,
    read: ({ [word]: held }) => {
      if (held === undefined) return undefined
      // The last one takes all bits that are left, so that a Save keeps what the app doesn't know.
      const upper = held >> bit
      return bit === functions.length - 1 ? upper : upper & 1
    },
  }),
)

function sum(device: Device): number | undefined {
  const codes = functions.map(name => device.picked(name))
  if (codes.includes(undefined)) return undefined
  return codes.reduce<number>((total, code, bit) => total + Number(code) * 2 ** bit, 0)
}

/** Protections and the grid wiring, which share one word and one Save. */
export const functionWord = (protocol: Protocol): FormRow => ({
  widget: 'form',
  fields,
  write: device => {
    const held = sum(device)
    if (held === undefined) return undefined
    if (protocol === 'register') return { registers: [{ reg: 125, val: held }] }
    return { item: 'newParaSetting', fields: { subOption: 'FunctionSelect', Value: held } }
  },
})
