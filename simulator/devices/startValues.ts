import { alvire } from './alvire.ts'
import { brommet } from './brommet.ts'
import { carrow } from './carrow.ts'
import { denwick } from './denwick.ts'
import type { DeviceFamily } from './families.ts'
import { fennic } from './fennic.ts'
import { gossam } from './gossam.ts'
import { hollin } from './hollin.ts'
import { jessop } from './jessop.ts'
import { lunnet } from './lunnet.ts'
import { orrin } from './orrin.ts'
import { pardo } from './pardo.ts'
import { pimbrel } from './pimbrel.ts'
import { earlierQuendle, quendle } from './quendle.ts'
import { quillon } from './quillon.ts'
import { rossan } from './rossan.ts'
import { sorvat } from './sorvat.ts'
import { mordell, sabrel } from './splitPhase.ts'
import { tarnel } from './tarnel.ts'
import { thermlet } from './thermlet.ts'
import { from, hourHigh as time } from './words.ts'

/** What a settings block holds before anybody changes it, by word. */
type StartValues = Readonly<Record<number, number>>

/** A load of 1500 W that runs for two and a half hours a day, and one that runs at night. */
const loads: StartValues = {
  105: 1500,
  106: 25 * 256 + 5,
  107: 3,
  115: 800,
  116: 10 * 256 + 5,
  117: 4,
  118: 22 * 256,
  119: 6 * 256 + 30,
}

/** Charges from the sun, with a boost at night that makes up for dark days. */
const charger: StartValues = {
  0: 1,
  1: 3,
  2: 16,
  3: 6,
  4: 1,
  5: 270,
  6: 150,
  11: 1,
  12: time(22, 30),
  13: time(6, 0),
  14: 20,
  15: time(7, 15),
  18: 32,
  19: 112,
  21: 33,
  24: 1,
  25: time(8, 0),
  26: time(18, 30),
  27: 1,
  29: 1,
  ...from(30, ...[0, 2, 4].map(place => Buffer.from('402718').readUInt16LE(place))),
  33: 1,
  34: 900,
  // When everybody cooks it charges slowly, and not at all on Sunday mornings.
  ...from(35, 258, 0b0011111, time(18, 0), time(21, 30), 4200),
  ...from(40, 257, 0b1000000, time(7, 0), time(12, 0), 0),
  65: 1,
  66: 3600,
  67: 1,
  68: 1,
}

export const startValues: Readonly<Record<DeviceFamily, StartValues>> = {
  brommet: { ...brommet, ...loads },
  pimbrel,
  carrow,
  quillon,
  tarnel,
  rossan,
  sabrel,
  mordell,
  denwick,
  alvire: { ...alvire, ...loads },
  fennic,
  gossam,
  hollin,
  jessop,
  orrin,
  quendle,
  earlierQuendle,
  sorvat,
  pardo,
  lunnet,
  charger,
  thermlet,
  gridnook: {},
}
