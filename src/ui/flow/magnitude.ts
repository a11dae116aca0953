import { numFilter } from '@/services/filters'

/** A power, whatever its direction: the arrows tell that. */
export const magnitude = (value: number | undefined, unit = 'W') => numFilter(value && Math.abs(value), 1, unit)
