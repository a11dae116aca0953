import type { Family } from '../../src/device/models.ts'
import { takeHours } from './chargerClock.ts'
import { apart, bytes, type Half, indexed, type Place, timeSlots, type WordByte } from './places.ts'

/** How a model family keeps what its registers are told. A register lies at word = register - 1 unless said otherwise. */
export interface RegisterMap {
  /** Registers that lie elsewhere: '5-17:0 46:175' puts 5 to 17 into words 0 to 12, and 46 into 175. */
  elsewhere?: string
  /** Registers whose value isn't one word of the block. */
  special?: Readonly<Record<number, Place>>
  /** Registers that start something and remember nothing. */
  commands: readonly number[]
  /** Registers of the settings passwords. */
  passwords: { owner?: number; installer?: number }
  clock?: Clock
  /** What a register takes when that is less than any 16 bits. */
  limits?: Readonly<Record<number, readonly [min: number, max: number]>>
}

/** Where the clock lies, and how: a word for each part from the minute up, or two parts to a word. */
interface Clock {
  word: number
  form: 'plain' | 'minuteFirst' | 'yearFirst'
}

const powerFactor = { 24: apart(13, 14), 25: apart(15, 16), 26: apart(17, 18) }
const chargePeriods = { 38: apart(37, 38), 39: apart(39, 40), 42: apart(45, 46), 43: apart(47, 48) }
/** Takes 0 or 1 and reports 1 or 2. */
const pvConnection = {
  10: (words: number[], value: number) => {
    words[5] = value + 1
  },
}
/** Voltage, frequency, power, work mode and system switch of Brommet, Carrow and Alvire. */
const gridLimits: RegisterMap['limits'] = {
  5: [0, 3000],
  6: [1000, 3000],
  7: [4000, 6500],
  8: [4000, 6500],
  17: [0, 100],
  31: [0, 3],
  133: [0, 1],
}
/** Voltage, frequency and power of Pimbrel, Tarnel and Denwick. */
const gridLimitsWithoutBattery: RegisterMap['limits'] = {
  5: [400, 3000],
  6: [400, 3000],
  7: [4500, 6500],
  8: [4500, 6500],
  17: [0, 100],
}
const resets = [21, 22, 23, 24, 25, 27]
/** The one value that sets off a dangerous command. */
const guarded = [170, 170] as const

/** The first word of each load of Quendle's three smart circuits, two loads to a circuit. */
const loads = [279, 283, 288, 292, 297, 301]
const ofLoads = (word: number, half: Half) => loads.map((first): WordByte => [first + word, half])

const quendle: RegisterMap = {
  elsewhere:
    '6:6 13-14:30 15-41:34 42:190 47:186 51-52:199 62-83:71 85-124:95 125-143:134 148-154:169 155:182 156:189 162-163:28 164:62 165:64 166-167:65 170-171:67 174-176:183 178:188 180:251 181:331 182:261 183:256 185:262 186:332 187-190:263 191:278 192:273 194-196:333 197-198:267 208-210:191 211:233 212-213:194 214-231:205 233:196 239-240:234 250:330',
  special: {
    11: bytes([5, 'high'], undefined),
    46: bytes([5, 'low'], undefined),
    84: apart(93, 94),
    160: bytes(undefined, [33, 'high']),
    161: bytes([61, 'low'], undefined),
    172: apart(69, 70),
    173: bytes([33, 'low'], undefined),
    177: bytes([61, 'high'], undefined),
    179: bytes([250, 'low'], undefined),
    184: timeSlots(252, 253, 257, 258, 254, 255, 259, 260),
    193: timeSlots(269, 270, 274, 275, 271, 272, 276, 277),
    199: bytes([250, 'high'], undefined),
    200: indexed('high', [248, 'low'], [248, 'high'], [249, 'low']),
    219: bytes(undefined, [210, 'high']),
    232: bytes([223, 'low'], [204, 'low']),
    234: bytes([223, 'high'], [224, 'low']),
    235: bytes([224, 'high'], [328, 'low']),
    236: bytes([197, 'high'], [236, 'high']),
    237: bytes([239, 'high'], [242, 'high']),
    241: indexed('low', [279, 'low'], [288, 'low'], [297, 'low']),
    242: indexed('low', ...ofLoads(0, 'high')),
    243: indexed('low', ...ofLoads(1, 'low')),
    244: indexed('low', ...ofLoads(1, 'high')),
    245: indexed('low', ...ofLoads(4, 'low')),
    246: timeSlots(undefined, ...loads.map(first => first + 2)),
    247: timeSlots(undefined, ...loads.map(first => first + 3)),
    248: bytes([328, 'high'], [305, 'high']),
    249: bytes(undefined, [306, 'high']),
  },
  commands: [7, 8, 50, 168, 169],
  passwords: { installer: 6 },
  clock: { word: 7, form: 'minuteFirst' },
  // It delivers no more than 10 kW.
  limits: { 13: [0, 10000], 14: [0, 10000], 171: [0, 10000] },
}

/** Of inverters, and of whatever else reports through a dongle. */
export type DeviceFamily = Family | 'earlierQuendle' | 'charger' | 'thermlet' | 'gridnook'

export const families: Readonly<Record<DeviceFamily, RegisterMap>> = {
  brommet: {
    elsewhere:
      '5-17:0 46:175 64-68:61 70:177 71-80:67 86:95 88:104 89-90:96 91-96:99 98-102:105 105:110 108-112:115 115:120 117-120:125 121:131 122-123:129 124:132 125-132:135 133:98 135:143 140-142:146 148-160:161 161-167:105 168:118 181-186:179',
    special: { ...powerFactor, ...chargePeriods },
    commands: [29, 30, 97, 106, 107, 116, 134, 143, 144, 145],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: { ...gridLimits, 9: [0, 31], 36: [0, 2000], 37: [0, 2000], 64: [0, 3] },
  },
  pimbrel: {
    elsewhere:
      '5-17:0 66:63 71-80:67 88:104 89-90:96 91-95:99 96:135 117-120:125 122-123:129 124:132 125:131 126-127:142 132:140 136-144:146 146-158:155',
    special: powerFactor,
    commands: [29, 30, 128, 129, 131, 145],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: {
      ...gridLimitsWithoutBattery,
      9: [0, 50],
      10: [1, 2],
      66: [0, 20_000],
      71: [0, 7],
      96: [0, 2],
      144: [1, 250],
      146: [1, 3],
    },
  },
  carrow: {
    elsewhere:
      '5-17:0 64-68:61 71-80:67 86:95 88:104 89-90:96 91-95:99 117-120:125 121:131 122-123:129 124:132 125-130:135 133:98 135-136:143 140-142:146 146:150 147-160:160 161:110 162:174 164-172:175 173-174:194 175:197 176:82',
    special: { ...powerFactor, ...chargePeriods },
    commands: [29, 30, 134, 143, 144, 145],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: { ...gridLimits, 9: [0, 39], 36: [0, 2500], 37: [0, 2500], 64: [0, 3] },
  },
  quillon: {
    elsewhere: '5-17:0 88:104 91-95:99 117-123:127 124:138 125:126 128-129:136 131:131 132:139 134:125',
    special: { ...powerFactor, ...pvConnection },
    commands: [29, 30, 133],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: {
      5: [10, 3000],
      6: [2000, 4000],
      7: [4000, 7000],
      8: [4000, 7000],
      9: [0, 22],
      16: [20, 2000],
      17: [0, 100],
      134: [1, 255],
      // In the older protocol it isn’t bound to a register.
      128: [2000, 200_000],
    },
  },
  tarnel: {
    elsewhere:
      '5-17:0 66:63 71:67 88:104 89-90:96 91-95:99 96:135 117-120:125 121:131 122-123:129 124:132 125-129:138 131:153 132-134:147 138-139:151 140:146 141-145:154',
    special: { ...powerFactor, ...pvConnection },
    commands: [29, 30, 136],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: { ...gridLimitsWithoutBattery, 9: [0, 42], 66: [0, 60_000], 71: [0, 6], 96: [0, 1] },
  },
  denwick: {
    elsewhere:
      '5-17:0 66:63 71-80:67 88:104 89-90:96 91-95:99 96:135 117-120:125 122-123:129 124:132 125:131 126:142 131:141 132:140 138-145:147 150-151:163',
    special: powerFactor,
    commands: [29, 30, 129],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: { ...gridLimitsWithoutBattery, 9: [0, 46], 96: [0, 2] },
  },
  alvire: {
    elsewhere:
      '5-17:0 64-68:61 71-80:67 88:104 89-90:96 91-95:99 98-102:105 105:110 108-112:115 115:120 117-120:125 121:131 122-123:129 124:132 125-129:135 130-131:140 133:98 140-142:146 148-154:161',
    special: { ...powerFactor, ...chargePeriods },
    commands: [29, 30, 97, 106, 107, 116, 134, 143, 144, 145],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: { ...gridLimits, 9: [0, 26], 36: [0, 3500], 37: [0, 3500] },
  },
  rossan: {
    elsewhere:
      '5-17:0 40-41:41 64-68:61 71-80:67 86:95 88:104 97-120:105 122-123:206 125-132:135 133:98 148-149:161 150-151:151 153-158:164 161-187:170',
    special: { 24: apart(13, 14), ...chargePeriods },
    commands: [29, 30, 134, 144, 145, 159, 160],
    passwords: { installer: 88 },
    clock: { word: 25, form: 'plain' },
    limits: {
      9: [0, 3],
      31: [0, 5],
      32: [10, 100],
      36: [0, 4800],
      37: [0, 5400],
      64: [0, 3],
      148: [5950, 5999],
      149: [6001, 6050],
      153: [0, 0x1fff],
      158: [60, 600],
    },
  },
  sabrel: {
    elsewhere: '20-22:31 23:24 24-40:34 47:58 48-51:54 52-65:59 66-70:74 71-76:80 78-88:86',
    commands: [42, 43, 44, 45, 46, 77],
    passwords: { installer: 47 },
    clock: { word: 26, form: 'plain' },
    limits: {
      2: [1, 300],
      14: [0, 3],
      25: [0, 6000],
      26: [0, 6000],
      37: [1, 255],
      38: [0, 6],
      50: [80, 100],
      51: [-4000, 4000],
      63: [1050, 1125],
      64: [1070, 1145],
    },
  },
  gossam: {
    commands: resets,
    passwords: { owner: 115, installer: 116 },
    clock: { word: 24, form: 'minuteFirst' },
  },
  fennic: {
    elsewhere: '154-158:154',
    commands: resets,
    passwords: { owner: 79, installer: 80 },
    clock: { word: 24, form: 'minuteFirst' },
  },
  orrin: {
    elsewhere: '5-23:0 26-59:29 61-62:63 67-125:68',
    commands: [63, 64, 65, 66, 96],
    passwords: { installer: 57 },
    clock: { word: 24, form: 'minuteFirst' },
    limits: {
      5: [0, 47],
      43: [15, 1000],
      45: [5020, 5050],
      55: [-30_000, 30_000],
      56: [0, 100],
      58: [0, 8],
      59: [1, 255],
      105: [15, 1000],
    },
  },
  mordell: {
    elsewhere: '20-22:31 23:24 24-40:34 47:58 48-51:54 52-65:59 71-84:79',
    commands: [42, 43, 44, 45, 46, 82],
    passwords: { installer: 47 },
    clock: { word: 26, form: 'plain' },
    limits: {
      5: [500, 1200],
      6: [1200, 1600],
      14: [0, 3],
      25: [0, 7000],
      26: [0, 7000],
      37: [1, 255],
      38: [0, 6],
      50: [80, 100],
      51: [-4667, 4667],
      71: [500, 1200],
      72: [1200, 1600],
    },
  },
  sorvat: {
    elsewhere:
      '5-8:27 10:25 11-12:32 14:36 15:39 16:35 17:38 18:34 19:37 20:52 21:54 22:51 23:53 24:40 25-30:45 31-34:59 35:90 36:92 37:91 38-42:97 43-51:103 52:26 54-61:80 63:89 64:71 65-67:63 76-77:76 79-80:130 81:115 83:95 85:96 86-92:116 94-98:125 99-100:132 114-115:169 130:139 133:143 136-137:144 139-141:148 142:147 143-145:151 146-159:155',
    special: {
      // The clock takes its parts one by one and keeps them packed.
      160: bytes([15, 'high'], undefined),
      161: bytes([15, 'low'], undefined),
      162: bytes([14, 'high'], undefined),
      163: bytes([14, 'low'], undefined),
      164: bytes([13, 'high'], undefined),
    },
    commands: [131, 132, 134, 135, 138],
    passwords: { installer: 137 },
    clock: { word: 13, form: 'minuteFirst' },
    limits: { 7: [0, 110], 10: [0, 37], 64: [1, 2], 96: [0, 2], 133: [0, 8], 136: [1, 255], 137: [0, 9999] },
  },
  quendle,
  /** Keeps to the list of registers that the Bluetooth menu's page follows. */
  earlierQuendle: {
    ...quendle,
    elsewhere: `153:164 211-225:211 ${quendle.elsewhere}`,
    special: {
      ...quendle.special,
      160: bytes([15, 'low'], [33, 'high']),
      161: bytes([61, 'low'], [61, 'high']),
      219: bytes([219, 'low'], [219, 'high']),
    },
  },
  hollin: {
    commands: resets,
    passwords: { owner: 79, installer: 80 },
    clock: { word: 24, form: 'minuteFirst' },
    limits: {
      28: [0, 3],
      29: [10, 100],
      47: [0, 1],
      54: [0, 300],
      55: [0, 300],
      61: [0, 40],
      62: [0, 5],
      101: [0, 100],
      106: [0, 0x0303],
      112: [10, 100],
      114: [0, 255],
      173: [0, 2],
      174: [0, 7500],
    },
  },
  jessop: {
    commands: resets,
    passwords: { owner: 115, installer: 116 },
    clock: { word: 24, form: 'minuteFirst' },
    limits: {
      28: [0, 3],
      29: [10, 100],
      47: [0, 1],
      48: [0, 30_000],
      54: [0, 300],
      55: [0, 300],
      61: [0, 44],
      62: [0, 5],
      76: [-1, 1],
      101: [0, 100],
      106: [0, 3],
      112: [10, 250],
      182: [0, 2],
      183: [0, 30_000],
    },
  },
  pardo: {
    elsewhere: '0-135:7',
    commands: [10, 11, 60, 61, 88],
    passwords: { installer: 4 },
    clock: { word: 8, form: 'minuteFirst' },
    limits: {
      7: [0, 83],
      8: [1, 255],
      9: [0, 2],
      10: guarded,
      11: guarded,
      60: guarded,
      61: guarded,
      63: [-32768, 32767],
      68: [174, 175],
      69: [-1000, 1000],
      70: [0, 1100],
      73: [-1000, 1000],
      74: [-1000, 1000],
      88: [0, 1],
      93: [1, 1],
    },
  },
  lunnet: {
    commands: [67, 68],
    passwords: { owner: 4 },
    clock: { word: 0, form: 'yearFirst' },
    limits: {
      6: [1, 127],
      7: [0, 2],
      64: [1, 3],
      67: guarded,
      68: guarded,
      70: [174, 175],
      71: [-1000, 1000],
      72: [0, 1300],
      75: [800, 1000],
      76: [-600, 600],
      100: [0, 3],
      101: [0, 2],
    },
  },
  charger: {
    elsewhere: '11-16:11 17:21 18:18 28-73:23',
    special: { 20: takeHours },
    commands: [19, 22],
    passwords: {},
    limits: {
      ...{ 1: [0, 2], 2: [0, 3], 3: [6, 25], 4: [3, 6], 5: [0, 1], 6: [260, 300], 7: [80, 160] },
      ...{ 11: [0, 2], 17: [0, 136], 18: [16, 300], 20: [-12, 12], 28: [0, 1], 34: [0, 1], 38: [0, 1] },
      ...{ 39: [600, 1800], 70: [1, 3], 71: [1300, 7200], 72: [0, 1], 73: [0, 255] },
    },
  },
  thermlet: {
    commands: [],
    passwords: {},
    limits: {
      ...{ 6: [0, 1], 7: [0, 1], 8: [0, 15], 9: [0, 2], 10: [1, 15], 11: [1, 15] },
      ...{ 14: [0, 100], 15: [0, 1], 17: [10, 100], 18: [0, 1], 19: [0, 1440], 20: [0, 1440] },
      ...Object.fromEntries(Array.from({ length: 16 }, (_, step) => [21 + step, [0, 100]])),
    },
  },
  gridnook: { commands: [], passwords: {} },
}

/** Where a register lies when it is one word. */
export function wordOf(family: RegisterMap, register: number) {
  for (const run of family.elsewhere?.split(' ') ?? []) {
    const [registers = '', word] = run.split(':')
    const [first = 0, last = first] = registers.split('-').map(Number)
    if (register >= first && register <= last) return Number(word) + register - first
  }
  return register - 1
}
