import type { Device } from './device.ts'
import { hourHigh as at, from } from './words.ts'

/** Runs a heat pump at its second of seven steps, on winter mornings; a second period is switched off. */
export const thermlet: Readonly<Record<number, number>> = {
  ...from(5, 1, 0, 2, 0, 7, 1, 2500),
  ...from(12, 2000, 80, 1, 500, 40, 0, 30, 1200),
  ...from(20, 0, 15, 30, 45, 60, 75, 90, 100, 100, 100, 100, 100, 100, 100, 100, 100),
  ...from(37, 1, 0b000111110000, 0b0011111, at(6), at(9)),
  ...from(42, 0, 0b111111111111, 0b1100000, at(17, 30), at(22)),
}

/** What it tells of itself in the lists: its contacts show the step, or its output the rate of the step. */
export function thermletState({ words }: Device) {
  const [isOn, , step = 0, control] = words.slice(5)
  const running = isOn ? step : 0
  const contact = (bit: number) => (control === 0 ? (running >> bit) & 1 : 0)
  return {
    dryContact1: contact(0),
    dryContact2: contact(1),
    dryContact3: contact(2),
    dryContact4: contact(3),
    pwmDuty: control === 1 ? Math.min(words[20 + running]!, 99) : 0,
    step: running,
  }
}
