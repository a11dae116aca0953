import { dayUntil, type Flow, type Plant } from '../devices/power.ts'

export type Energy = Pick<Flow, 'yieldToday' | 'fedIn' | 'consumed'>

const none: Energy = { yieldToday: 0, fedIn: 0, consumed: 0 }
const yearsInService = 4
const wholeDays = new WeakMap<Plant, Map<string, Energy>>()

/** What panels make goes by their size alone: this plant's yield tells that of any other, and of many together. */
export const oneMegawatt: Plant = { peakPower: 1e6, ratedPower: 1e6, batterySize: 0, baseLoad: 0 }
export const megawattsOf = ({ peakPower }: Plant) => peakPower / 1e6

/** Undefined for a day that hasn't begun. Energies in kWh. */
export function energyOfDay(plant: Plant, year: number, month: number, day: number): Energy | undefined {
  const now = new Date()
  const [begin, end] = [new Date(year, month - 1, day), new Date(year, month - 1, day, 23, 59)]
  if (begin > now) return undefined
  if (end > now) return dayUntil(plant, now).at(-1)
  const known = wholeDays.get(plant) ?? new Map<string, Energy>()
  wholeDays.set(plant, known)
  // The weather is the same every year.
  const key = `${month}-${day}`
  const energy = known.get(key) ?? dayUntil(plant, end).at(-1) ?? none
  known.set(key, energy)
  return energy
}

const sum = (energies: readonly (Energy | undefined)[]): Energy =>
  energies.reduce<Energy>(
    (total, energy = none) => ({
      yieldToday: total.yieldToday + energy.yieldToday,
      fedIn: total.fedIn + energy.fedIn,
      consumed: total.consumed + energy.consumed,
    }),
    none,
  )

const upTo = (last: number, first = 1) => Array.from({ length: last - first + 1 }, (_, index) => first + index)

const daysOf = (plant: Plant, year: number, month: number) =>
  upTo(new Date(year, month, 0).getDate()).map(day => energyOfDay(plant, year, month, day))

export const energyOfMonth = (plant: Plant, year: number, month: number) => sum(daysOf(plant, year, month))

const energyOfYear = (plant: Plant, year: number) => sum(upTo(12).map(month => energyOfMonth(plant, year, month)))

const yearsSinceStart = () => upTo(new Date().getFullYear(), new Date().getFullYear() - yearsInService + 1)

export const energyInAll = (plant: Plant) => sum(yearsSinceStart().map(year => energyOfYear(plant, year)))

/** The bars of a report: 2 shows the days of a month, 3 the months of a year, 4 all years. */
export function report(plant: Plant, type: number, year: number, month: number) {
  const bars = (times: number[], energies: (Energy | undefined)[]) =>
    times.map((time, index) => ({ time: String(time), energy: energies[index] }))
  if (type === 4) {
    const years = yearsSinceStart()
    return bars(
      years,
      years.map(each => energyOfYear(plant, each)),
    )
  }
  if (type === 3) {
    return bars(
      upTo(12),
      upTo(12).map(each => energyOfMonth(plant, year, each)),
    )
  }
  const days = daysOf(plant, year, month)
  return bars(upTo(days.length), days)
}
