import { brommet } from './brommet.ts'
import { carrow } from './carrow.ts'
import { fennic } from './fennic.ts'
import { gossam } from './gossam.ts'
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

/** The families that keep the older protocol's order, set up for a Brazilian grid of 220 V and 60 Hz. */
const olderOrder: StartValues = {
  0: 1760,
  1: 2420,
  2: 5750,
  3: 6200,
  4: 13,
  5: 2,
  6: 2420,
  7: 1870,
  8: 2310,
  9: 5850,
  10: 6100,
  12: 100,
  14: 100,
  15: 100,
  16: 95,
  17: 50,
  18: 100,
  31: 10,
  35: 2000,
  36: 2000,
  37: 22,
  39: 5,
  40: 30,
  53: 192,
  54: 168,
  56: 50,
  57: 192,
  58: 168,
  60: 1,
  63: 5000,
  65: 1,
  69: 160,
  70: 160,
  71: 160,
  72: 160,
  73: 2500,
  74: 2500,
  75: 5000,
  76: 5000,
  96: 50,
  97: 50,
  98: 1,
  99: 6050,
  100: 40,
  102: 44,
  103: 44,
  125: 2000,
  126: 2310,
  127: 2380,
  128: 2420,
  138: 23,
  139: 59,
  146: 1,
  147: 1,
  148: 2,
  153: 255,
  154: 255,
  155: 255,
  157: 0x1c84,
  158: 0x2a5f,
  159: 0x07d1,
}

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

/** Hollin and Jessop. */
const hybridOrder: StartValues = { 0: 1760, 1: 2420, 2: 5750, 3: 6200, 27: 0, 46: 1, 60: 13 }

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

export const startValues: Readonly<Record<string, StartValues>> = {
  Brommet: { ...brommet, ...loads },
  Pimbrel: pimbrel,
  Carrow: carrow,
  Quillon: quillon,
  Tarnel: tarnel,
  Denwick: { ...olderOrder, 4: 32 },
  Alvire: { ...olderOrder, ...loads },
  Rossan: rossan,
  Sabrel: sabrel,
  Mordell: mordell,
  Fennic: fennic,
  Gossam: gossam,
  Hollin: hybridOrder,
  Jessop: hybridOrder,
  Orrin: orrin,
  Quendle: quendle,
  EarlierQuendle: earlierQuendle,
  Sorvat: sorvat,
  Pardo: pardo,
  Lunnet: lunnet,
  Charger: charger,
  Thermlet: thermlet,
}
