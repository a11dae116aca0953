export type Numeric = number | string

const decimalText = /^\s*[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?\s*$/i

/** The number that a value or a typed text holds, NaN when it holds none: an empty field is unknown, not 0. */
export const toNumber = (value: unknown): number => (decimalText.test(String(value)) ? Number(value) : Number.NaN)

type RangeTest = (value: Numeric, min: Numeric, max: Numeric) => boolean
type TextTest = (value: Numeric) => boolean

const inRange: RangeTest = (value, min, max) => toNumber(value) >= toNumber(min) && toNumber(value) <= toNumber(max)

const atMostDecimals =
  (count: number): RangeTest =>
  (value, min, max) =>
    inRange(value, min, max) && Number(toNumber(value).toFixed(count)) === toNumber(value)

const rangeAndForm =
  (form: RegExp): RangeTest =>
  (value, min, max) =>
    inRange(value, min, max) && form.test(String(value))

const form =
  (pattern: RegExp): TextTest =>
  value =>
    pattern.test(String(value))

/** These two judge the number (1.50 has one decimal), the next two the text as typed. */
export const fixedOne = atMostDecimals(1)
export const fixedTwo = atMostDecimals(2)
export const fixedThree = rangeAndForm(/^-?\d+(\.\d{1,3})?$/)
export const fixedFour = rangeAndForm(/^-?\d+(\.\d{1,4})?$/)

/** Whole numbers, negative ones too. */
export const mustPositive = rangeAndForm(/^(0|-?[1-9]\d*)$/)
/** Multiples of 50. */
export const fixedfifthNum = rangeAndForm(/^[+-]?(0|\d*[05]0)$/)
/** Multiples of 20, written with two digits or more. */
export const fixedtwentyNum = rangeAndForm(/^\d*[02468]0$/)

export const fixedFourNum = form(/^\d{4}$/)
export const fixedSixNum = form(/^\d{6}$/)

const octet = '(25[0-5]|2[0-4]\\d|1\\d\\d|[1-9]?\\d)'
export const fixedIPAddress = form(new RegExp(`^${octet}(\\.${octet}){3}$`))

const maskOctet = '(0|128|192|224|240|248|252|254)'
export const fixedSubnetmask = form(
  new RegExp(`^(${maskOctet}\\.0\\.0\\.0|255\\.(${maskOctet}\\.0\\.0|255\\.(${maskOctet}\\.0|255\\.${maskOctet})))$`),
)
export const fixedDefaultGateway = form(/^\d+(\.\d+){3}$/)

export const emailReg = form(/^[\w.-]+@([a-z\d-]+\.)+[a-z\d]{2,6}$/i)

/** Recognises a web address by its beginning: a scanned one is no registration number. */
export const velmoraReg = {
  urlTest: /^((https?|ftps?):\/\/)?([^-!@#$%^&*?.\s][^!@#$%^&*?.\s]{0,64}\.)+[a-z]{2,6}\/?/i,
}

/** A device password as its register holds it: 12 is 0012. */
export const showPwd = (password: Numeric): string => String(password).padStart(4, '0')

/** The charger's six-character PIN: two characters a register, the low byte first. */
export const showEVPwd = (...registers: [number, number, number]): string =>
  String.fromCharCode(...registers.flatMap(word => [word & 0xff, word >> 8]))

/** Degrees Celsius in Fahrenheit, NaN for a missing reading. */
export const getFahrenheit = (celsius: unknown): number => Number((toNumber(celsius) * 1.8 + 32).toFixed(2))

/** The exact decimal product: 1.1 × 10 is 11, 0.1 × 3 is 0.3. */
export function mulFunction(first: Numeric, second: Numeric): number {
  const decimals = (operand: Numeric) => /\.(\d+)/.exec(String(operand))?.[1]?.length ?? 0
  const withoutPoint = (operand: Numeric) => toNumber(String(operand).replace('.', ''))
  return (withoutPoint(first) * withoutPoint(second)) / 10 ** (decimals(first) + decimals(second))
}
