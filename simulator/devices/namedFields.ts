import { type ClockParts, type Device, familyOf, setClock, setNetwork, unlocks } from './device.ts'
import { wordOf } from './families.ts'

// The older protocol writes settings by name and reads them as one array in the units that people use. Both see the
// same words as the registers do.

/** The fields of a form, as texts. */
export type Fields = Readonly<Record<string, string>>

/** Word of an item, and what a unit is divided by. */
type Items = Readonly<Record<string, readonly [word: number, scale?: number]>>

const sharedItems: Items = {
  VacMin: [0, 10],
  VacMax: [1, 10],
  FacMin: [2, 100],
  FacMax: [3, 100],
  Safety: [4],
  Grid10MinAverage: [6, 10],
  VacMinSlowProtect: [7, 10],
  VacMaxSlowProtect: [8, 10],
  FacMinSlowProtect: [9, 100],
  FacMaxSlowProtect: [10, 100],
  ActivePowerLimit: [12],
  SolarChargerUseMode: [30],
  BatteryMinEnergy: [31],
  ChargeMaxCurrent: [35, 100],
  DischargeMaxCurrent: [36, 100],
  GridChargeContorl: [61],
  ExportLimit: [63],
  EPSMute: [64],
  EPSFrequency: [65],
  Language: [67],
  wMeterType: [68],
  TimeVacMinFastAdj: [69],
  TimeVacMaxFastAdj: [70],
  TimeFacMinFastAdj: [71],
  TimeFacMaxFastAdj: [72],
  TimeVacMinSlowAdj: [73],
  TimeVacMaxSlowAdj: [74],
  TimeFacMinSlowAdj: [75],
  TimeFacMaxSlowAdj: [76],
  BatAwaken: [95],
  PfLockInPoint: [96],
  PfLockOutPoint: [97],
  wInverter_OutPut_Switch: [98],
  wFreqSetPoint: [99, 100],
  wFreqDroopRate: [100],
  wFreDroopDelayTime: [101],
  wQuVrateUp: [102],
  wQuVrateLow: [103],
  NewPassword: [104],
  SetWgra: [125, 100],
  SetV2: [126, 10],
  SetV3: [127, 10],
  SetV4: [128, 10],
  SetQurangeV1: [129],
  SetQurangeV4: [130],
  puFunction: [131],
  bQpower_set: [132],
  wAS4777PowerManagerEnable: [140],
  GridService: [143],
  MeterFunction: [146],
  Meter1_ID: [147],
  Meter2_ID: [148],
  ParallelSetting: [150],
  UFPL_StartPoint: [161, 100],
}

const hybridItems: Items = {
  ClusterControl: [141],
  GridTiedMinCapacity: [170],
  EpsBatLowAutoRecoverEn: [179],
  EpsBatMinCapacity: [181],
}

const familyItems: Readonly<Record<string, Items>> = {
  brommet: { ...hybridItems, OFPL_StartPoint: [162, 100], wGlobalMPPTFuncEnable: [142], 'H/LVRT': [170] },
  carrow: {
    ...hybridItems,
    QuVoltResponse_V1: [175, 10],
    QuResponseV2: [163, 10],
    QuResponseV3: [164, 10],
    QuResponseV4: [165, 10],
    Qu_K: [166, 10],
    ResponseV1: [176, 10],
    ReactiveDelayTime: [174],
    T_Start: [160],
    OFPL_FStop: [182],
    OFPL_RemovePoint: [183, 100],
    PfdelayTimer: [177],
    'H/LVRT': [173],
    HotStandbyEN: [178],
    APCM_DelayTime: [110],
    PhasePowerBalance: [144],
  },
  pimbrel: {
    wMeterType: [135],
    T_Start: [140],
    wAS4777PowerManagerEnable: [142],
    LineImpedanceEnable: [143],
    LineImpedanceValue: [144, 1000],
    Inverter_Start_Stop: [146],
    EarthDetect: [147],
    Q_3Tau: [148, 10],
    'H/LVRT': [149],
  },
  quillon: {
    DCILimit: [11],
    RS485CommAddr: [125],
    FunctionSelect: [126],
    SetWgra: [127, 100],
    SetV2: [128, 10],
    SetV3: [129, 10],
    SetV4: [130, 10],
    SetQurangeV1: [132],
    SetQurangeV4: [133],
    SetOFLimit: [136, 100],
    VacMiddle_slow_Protect: [137, 10],
    bQpower_set: [138],
    wAS4777PowerManagerEnable: [139],
  },
  tarnel: {
    wMeterType: [135],
    LineImpedanceEnable: [138],
    LineImpedanceValue: [139],
    VacMiddle_slow_Protect: [142, 10],
    T_Start: [146],
    PFreqEnable: [147],
    SoftStartEnable: [148],
    ConditionConnectEnable: [149],
    V10MinAvgEnable: [151],
    FreqROCOF: [152],
    wAS4777PowerManagerEnable: [153],
    NLineEnable: [154],
    Inverter_Start_Stop: [155],
    EarthDetect: [156],
    Q_3Tau: [157],
    'H/LVRT': [158],
  },
}

const commands = [
  'ClearInverterHistory',
  'ResetInverterE2PROM',
  'ResetErrorLog',
  'Restorefactorysettings',
  'ResetMeter1Energy',
  'ResetMeter2Energy',
  'LineImpedanceResetState',
  'relay1Match',
  'relay2Match',
  'relay1Consum',
  'relay2Consum',
]

type RecordWrite = (device: Device, number: (field: string) => number) => boolean

/** Writes of several fields at once. */
const records: Readonly<Record<string, RecordWrite>> = {
  Password: (device, number) => unlocks(device, number('PasswordValue')),
  RTC: (device, number) => {
    const [year, ...rest] = ['year', 'month', 'day', 'hour', 'minute'].map(number)
    return setClock(device, [(year ?? 0) % 100, ...rest] as unknown as ClockParts)
  },
  IPAddress: (device, number) => {
    const octets = (first: number) => [0, 1, 2, 3].map(index => number(`Value${first + index}`))
    return setNetwork(device, octets(0), octets(8), octets(4))
  },
  PvMode: (device, number) => put(device, 5, [number('PvModeValue') + 1]),
  PowerFactor: (device, number) =>
    [1, 2, 3, 4, 5, 6]
      .map(part => [12 + part, number(`P${part}Value`)] as const)
      .filter(([, value]) => !Number.isNaN(value))
      .every(([word, value]) => put(device, word, [value])),
  BackupSet: (device, number) =>
    put(device, 135, [
      number('wBackup_GridChargeFlag'),
      ...['Chr_Start_H', 'Chr_Start_M', 'Chr_End_H', 'Chr_End_M'].map(part => number(`wBackUp_${part}`)),
    ]),
  ChargeStartTime1HourMinute: time('ChargeStartTime1', 37),
  ChargeEndTime1HourMinute: time('ChargeEndTime1', 39),
  ChargeStartTime2HourMinute: time('ChargeStartTime2', 45),
  ChargeEndTime2HourMinute: time('ChargeEndTime2', 47),
  relay1Setting: relay(105),
  relay2Setting: relay(115),
}

function time(name: string, word: number): RecordWrite {
  return (device, number) => put(device, word, [number(`${name}HourValue`), number(`${name}MinuteValue`)])
}

function relay(word: number): RecordWrite {
  return (device, number) => {
    const pair = (high: string, low: string) => number(high) * 256 + number(low)
    return put(device, word, [
      number('TrigPowerValue'),
      pair('CloseTimeSetValue', 'TrigTimeSetValue'),
      number('TrigModeValue'),
      pair('StartTime1_H', 'StartTime1_M'),
      pair('EndTime1_H', 'EndTime1_M'),
      number('ManualControlValue'),
    ])
  }
}

function put(device: Device, word: number, values: number[]) {
  const fits = values.every((value, index) => {
    const [min, max] = boundsOf(device, word + index)
    return Number.isInteger(value) && value >= min && value <= max
  })
  if (!fits) return false
  device.words.splice(word, values.length, ...values.map(value => (value < 0 ? value + 0x10000 : value)))
  return true
}

/** What the register of a word takes. */
function boundsOf(device: Device, word: number) {
  const family = familyOf(device)
  const limited = Object.entries(family.limits ?? {}).find(([register]) => wordOf(family, Number(register)) === word)
  return limited?.[1] ?? [-0x8000, 0xffff]
}

const itemsOf = (device: Device): Items => ({ ...sharedItems, ...familyItems[device.family] })

/** False when the device refuses or knows no such item. */
export function writeNamedFields(device: Device, optType: string, fields: Fields) {
  const record = records[optType]
  if (record) return record(device, field => Number(fields[field] || Number.NaN))
  const generic = optType === 'newParaSetting'
  const name = (generic ? fields.subOption : optType) ?? ''
  if (commands.includes(name)) return true
  const item = itemsOf(device)[name]
  const value = generic ? fields.Value : fields[`${name}Value`]
  return item !== undefined && put(device, item[0], [Number(value || Number.NaN)])
}

/** Words that can be negative. The hybrids tell within what bounds their reactive power can be set. */
const signedWords: Readonly<Record<string, readonly number[]>> = {
  brommet: [132, 133, 134],
  carrow: [132, 133, 134, 166],
}

/** The settings as one array, in the units that pages show. */
export function settingsArray(device: Device, words: readonly number[]) {
  const scales = new Map(Object.values(itemsOf(device)).map(([word, scale = 1]) => [word, scale]))
  const signed = signedWords[device.family] ?? [itemsOf(device).bQpower_set?.[0]]
  return words.slice(0, 200).map((word, index) => {
    if (index === 29) return 2000 + word
    if (index >= 14 && index <= 18) return word / 100
    const value = signed.includes(index) && word > 0x7fff ? word - 0x10000 : word
    return value / (scales.get(index) ?? 1)
  })
}
