import { toNumber } from './validators'

/** What screens show through a filter: a device or a server may leave any of them out. */
type Shown = number | string | null | undefined

const isEmpty = (value: Shown): value is null | undefined | '' => value === undefined || value === null || value === ''

/** What is no number is unknown, as a missing one. */
export function numFilter(value: Shown, decimals: number, unit = ''): string {
  const number = toNumber(value)
  return Number.isNaN(number) ? '-' : number.toFixed(decimals) + unit
}

const largerUnit = new Map([
  ['W', 'kW'],
  ['kW', 'MW'],
  ['MW', undefined],
  ['kWh', 'MWh'],
])

/** Shows thousands in the next larger unit. A number in a unit that doesn't scale stands bare, as it comes. */
export function units(value: Shown, unit: string, decimals: number): string {
  const number = toNumber(value)
  if (Number.isNaN(number)) return '-'
  if (!largerUnit.has(unit)) return String(number)
  const larger = Math.abs(number) >= 1000 ? largerUnit.get(unit) : undefined
  return larger ? numFilter(number / 1000, decimals, larger) : numFilter(number, decimals, unit)
}

export const ifNull = (value: Shown, unit = ''): string => (isEmpty(value) ? '-' : value + unit)

export function stringLength(text: Shown, maximum?: number): string {
  const whole = String(text || '')
  const length = maximum || 10
  return whole.length > length ? `${whole.slice(0, length)}...` : whole
}

/** A price. */
export const moneyFilter = (value: Shown): string => numFilter(value, 2)
