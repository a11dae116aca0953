/** What decides an inverter's day. */
export interface Plant {
  /** Watts of the panels on a clear noon. */
  peakPower: number
  /** Watts that the inverter can give. */
  ratedPower: number
  /** Watt-hours; 0 without a battery. */
  batterySize: number
  /** Watts that the house draws at its quietest. */
  baseLoad: number
}

/** Powers in watts: feed-in counts towards the grid, battery when it charges; energies in kWh since midnight. */
export interface Flow {
  time: Date
  pv: number
  output: number
  load: number
  feedIn: number
  battery: number
  /** Percent. */
  charge: number
  yieldToday: number
  fedIn: number
  consumed: number
}

const stepMinutes = 5

/** An inverter's day in steps of five minutes up to the given time; the same day always goes the same way. */
export function dayUntil(plant: Plant, now: Date): Flow[] {
  const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate())
  const steps = Math.floor((now.getTime() - midnight.getTime()) / 60_000 / stepMinutes)
  const flows: Flow[] = []
  let stored = 0.35 * plant.batterySize
  let [yieldToday, fedIn, consumed] = [0, 0, 0]
  for (let step = 0; step <= steps; step++) {
    const hour = (step * stepMinutes) / 60
    const light = season(now.getMonth()) * sunshine(hour, now.getDate())
    const pv = Math.round(Math.min(plant.peakPower * light, plant.ratedPower * 1.1))
    const load = Math.round(plant.baseLoad * demand(hour, now.getDate()))
    const battery = Math.round(batteryPower(plant, pv - load, stored))
    const output = Math.min(pv - battery, plant.ratedPower)
    const feedIn = output - load
    const toKwh = stepMinutes / 60 / 1000
    stored += battery * toKwh * 1000
    yieldToday += pv * toKwh
    fedIn += Math.max(feedIn, 0) * toKwh
    consumed += Math.max(-feedIn, 0) * toKwh
    const time = new Date(midnight.getTime() + step * stepMinutes * 60_000)
    const charge = plant.batterySize ? Math.round((100 * stored) / plant.batterySize) : 0
    flows.push({ time, pv, output, load, feedIn, battery, charge, yieldToday, fedIn, consumed })
  }
  return flows
}

/** South of the equator July is the darkest month. */
const season = (month: number) => 0.85 + 0.15 * Math.cos((Math.PI * month) / 6)

/** The sun's share of its peak, from six to half past six, with a few clouds. */
function sunshine(hour: number, day: number) {
  const height = Math.sin((Math.PI * (hour - 6)) / 12.5)
  if (hour <= 6 || hour >= 18.5) return 0
  const cloud = Math.max(0, Math.sin(hour * 5.1 + day) * Math.sin(hour * 1.7 + day * 3))
  return height ** 1.3 * (1 - 0.45 * cloud)
}

/** How many times its quietest a house draws: breakfast, lunch and a long evening stand out. */
function demand(hour: number, day: number) {
  const meal = (at: number, width: number) => Math.exp(-(((hour - at) / width) ** 2))
  return 1 + 2.2 * meal(7.2, 0.9) + 1.8 * meal(12.4, 1) + 4.5 * meal(19.6, 1.8) + 0.25 * Math.sin(hour * 11 + day)
}

/** Charges from what is left over and gives what is missing, between a tenth full and full. */
function batteryPower({ batterySize, ratedPower }: Plant, surplus: number, stored: number) {
  const limit = Math.min(batterySize * 0.5, ratedPower)
  const hours = stepMinutes / 60
  const room = (batterySize - stored) / hours
  const left = Math.max(0, stored - batterySize * 0.1) / hours
  return Math.max(-Math.min(limit, left), Math.min(limit, room, surplus))
}
