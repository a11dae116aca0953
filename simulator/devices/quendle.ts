import { hourLow as at, from } from './words.ts'

type StartValues = Readonly<Record<number, number>>

const pair = (low: number, high: number) => high * 256 + low
/** Codes of most switches and choices begin with 160. */
const [first, second, third] = [160, 161, 162]

/** A load with its plan: mode, hand switch and priority, the hours, and the battery level at which it goes off. */
const load = (word: number, priority: number, start: number, end: number) =>
  from(word + 1, pair(second, priority), start, end)

/** A hybrid with two lines on a grid of 60 Hz, with a hub of the newest version and a generator. */
export const quendle: StartValues = {
  ...from(4, pair(0, 1), pair(19, 1)),
  // Versions of its parts in hundredths.
  ...from(16, 104, 102, 103, 211, 208, 118, 131),
  ...from(28, 1, 10000, 8000, 8000, 0, pair(0, 1), pair(0, 1), pair(1, 1)),
  // Charges at night, exports in the evening.
  ...from(36, at(0, 30), at(5), at(12), at(14), 1, at(1), at(5), pair(second, 0), at(17), at(20, 30)),
  ...from(46, pair(1, 110), 3000, at(0), at(5), at(17, 30), at(21)),
  ...from(52, 3000, 3500, at(17, 30), at(20, 30), at(11), at(13, 30), 90, pair(1, 0), 2500, pair(20, 1), pair(30, 1)),
  ...from(64, 20, 250, 250, 6050, 6000, 5, 50),
  // Grid protection: voltages in hundredths of a percent, trip times.
  ...from(71, 5000, 16, 7000, 1000, 8800, 2100, 12000, 16, 11000, 1300),
  ...from(81, 5650, 8, 5850, 3000, 6200, 8, 6120, 3000, 10500, 9170, 6010, 5950),
  // Reactive power: a factor, then what follows the voltage, then what follows the power.
  ...from(93, 0, 95, 10000, 500, 0, pair(4, 0)),
  ...from(99, 9200, 4400, 9800, 0, 10200, 0, 10800, -4400, 11000, -4400, 11200, -4400, 11400, -4400, 11600, -4400),
  ...from(115, 11700, -4400, 11800, -4400),
  ...from(121, -10000, 4400, -5000, 0, -2000, 0, 2000, 0, 5000, 0, 10000, -4400, 0, 1000),
  // Active power by frequency and by voltage.
  ...from(135, 500, 36, 36, 50, 50, 1000),
  ...from(144, 10600, 10000, 11000, 2000, 11000, 0, 30000, 0, 300),
  ...from(169, 600, 0, 1, 0, 0, 1, 1),
  ...from(182, 1, 1, 500, 0, 0, 1, pair(1, 2), 1, 20, second, at(6), at(20), 10, first, 200, pair(0, first)),
  ...from(199, pair(first, second), pair(second, second), first, 0, 0, second),
  // The outputs of an older hub: a pool pump, a heater and a lamp.
  205: pair(first, first),
  ...load(205, second, at(9), at(16)),
  ...from(209, pair(40, first), pair(0, first), pair(first, second)),
  ...load(211, first, at(22), at(5)),
  ...from(215, pair(30, first), 0, pair(first, first)),
  ...load(217, third, at(18), at(23)),
  ...from(221, pair(20, first), 0, pair(first, first), pair(first, first)),
  // The hub's serial, two characters to a word.
  ...from(226, ...Array.from({ length: 7 }, (_, index) => Buffer.from('HB19K230614027').readUInt16BE(2 * index))),
  ...from(233, third, 12, -5),
  ...from(236, pair(second, first), 32, 1450, pair(first, second), 0, 0, pair(second, first), 15, 700),
  ...from(248, pair(first, first), first),
  // The generator: by a transfer switch, or by a dry contact, which is in use.
  ...from(250, pair(2, 0), 5000, at(0, 30), at(5), at(17), at(21), pair(second, second)),
  ...from(257, at(12), at(14), at(6), at(8), pair(second, 90)),
  ...from(262, 5000, pair(first, first), pair(20, 80), 240, 30, at(8), at(20), at(8), at(11)),
  ...from(271, at(17), at(21), pair(second, first), at(13), at(15), at(6), at(8), pair(second, 90)),
  // Three circuits: two loads, one on both lines, two loads.
  279: pair(first, first),
  ...load(279, third, at(0), at(23, 59)),
  283: pair(10, first),
  ...load(283, second, at(7), at(22)),
  ...from(287, 30, pair(second, first)),
  ...load(288, first, at(9), at(16)),
  292: pair(50, first),
  ...load(292, first, at(9), at(16)),
  ...from(296, 50, pair(first, second)),
  ...load(297, second, at(18), at(23)),
  301: pair(30, first),
  ...load(301, first, at(10), at(15)),
  ...from(305, pair(60, second), pair(0, second)),
  // What the six loads and the solar inverter do now.
  ...from(307, second, 52, 610, second, 18, 210, second, 95, 2240, first, 0, 0, second, 7, 85, first, 0, 0),
  ...from(325, second, 64, 0, pair(second, second)),
  ...from(330, pair(second, 100), 1000, 1000, pair(second, 7), at(10), pair(15, 1)),
}

/** One whose firmware keeps to the earlier list of registers. */
export const earlierQuendle: StartValues = {
  ...quendle,
  ...from(0, pair(1, 0)),
  ...from(4, pair(0, 0)),
  ...from(43, pair(1, 1), 2000, -500),
  53: 80,
  ...from(93, 1, 95, 100),
  ...from(144, 10500, 10000, 10800, 5000, 11000, 0),
  // Supports low and high voltage and frequency, ramps, and power that follows voltage and frequency.
  164: 0b1110111110,
  // The transfer switch.
  ...from(211, 1, 60, 1, 0, 200, 200, 200, 20, 40, 60, 80, 1, 1, 0, 0),
}
