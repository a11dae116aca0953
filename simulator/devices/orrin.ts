import { from } from './words.ts'

const factors = (high: number, low: number) => high * 256 + low

/** A string inverter on 220 V and 60 Hz, whose factory curves for the frequency are those of 50 Hz. */
export const orrin: Readonly<Record<number, number>> = {
  ...from(0, 37, 0),
  // The power factor follows the power; its other points lie in word 92.
  ...from(3, factors(95, 3), factors(100, 100)),
  ...from(7, 25_000),
  ...from(17, 220, 200),
  ...from(29, 1),
  // Grid protection: three stages of voltage, two of frequency, and riding through dips and swells.
  ...from(30, 2420, 2530, 2640, 1870, 1760, 1100, 1, 2420, 6200, 6300, 5750, 5650, 0, 1, 2530, 1870, 60),
  // Less power while the frequency is high, more while it is low, and a soft start.
  ...from(47, 1, 5020, 0, 1, 4980, 0, 1, 1667),
  ...from(55, 1, 10, 10, -1500, 100),
  ...from(61, 4, 1, 0, 1),
  // Trip times.
  ...from(68, 100, 20, 250, 50, 500, 20, 500, 20),
  ...from(76, 2, 50, 300, 5010, 50),
  // What follows the voltage: active power, then reactive power.
  ...from(81, 2310, 2420, 2480, 2530, 1, 200, 50, 2046, 2134, 2266, 2354),
  ...from(92, factors(90, 95), 200, 500, 750, 1000),
  ...from(99, 1, 5005, 5150, 400, 4995, 4750, 400, 60, 1000, 800, 400, 200, 440, 0, 0, -440),
  // Each string's scan, the port, and 90 kW of inverters in parallel.
  ...from(115, 1, 1, 0, 0, 0, 0, 1, 90_000 % 65_536, 1),
  ...from(124, 1, 0, 1500),
}
