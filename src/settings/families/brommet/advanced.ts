/*
 * Describes the advanced page for either protocol out of rows whose rules compare the grid code,
 * factMode and bits of the device's words. Lists of grid codes are put together first, because
 * some codes count only with registers, and the groups then share them. registersOnly and
 * olderOnly spread to nothing under the other protocol, so one list of groups serves both. The
 * constants above the page function hold rows that just the register protocol gets, and take their
 * word and register numbers directly.
 */
import { rowsIn } from '../../kit/eitherProtocol'
import {
  all,
  bit,
  type Group,
  grid,
  is,
  literal,
  mode,
  not,
  type Protocol,
  type Row,
  type SettingsPage,
  wordIs,
} from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { choice, divider, plain, seconds, under, volts, watts } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  batteryAwaken,
  demandResponse,
  droopDelay,
  exportControl,
  fixedReactivePower,
  frequencyDroop,
  gridLimits,
  lockPoints,
  newPassword,
  powerGradient,
  resetLogs,
  roles,
  tripTimes,
  voltageRanges,
  voltageRates,
  voltWatt,
  withBattery,
} from '../olderMap'

// ---- what only the register protocol knows -------------------------------------------------------------

const networks = [
  'NULL',
  'Ergon/Energex',
  'Ausgrid',
  'SAPN',
  'Endeavour',
  'Essential',
  'EvoEnergy',
  'TasNetwork',
  'Powercor/CitiPower',
  'Jemena',
  'Ausnet',
  'United Energy',
]
/**
 * The code is the place in the list plus one: the first entry is 1, the last of the twelve is 12.
 * A name put in the middle would therefore shift the codes of those after it, so new ones belong
 * at the end.
 */
const network = choice('DNSP', {
  title: literal('DNSP'),
  word: 183,
  reg: 185,
  columns: networks.map((name, index) => ({ text: literal(name), code: index + 1 })),
  when: all(bit(174, 3), grid(2, 29, 30)),
})

/**
 * The ranges meet at 230.0, so the first two points can't lie above the last two. No rule is given
 * here; the page puts the rows under mode 4 and the Australian grids.
 */
const responseCurve = [
  volts('Response_V1', literal('Response_V1'), '180.0', '230.0', { word: 179, reg: 181 }),
  volts('Response_V2', literal('Response_V2'), '180.0', '230.0', { word: 180, reg: 182 }),
  volts('Response_V3', literal('Response_V3'), '230.0', '265.0', { word: 181, reg: 183 }),
  volts('Response_V4', literal('Response_V4'), '230.0', '265.0', { word: 182, reg: 184 }),
]

/**
 * Each switch is followed by its value, which shows while the switch is 1. Export limits are in
 * watts and general ones in VA. A register can't be worked out from its word: 110 goes with 166,
 * 56 further on, but 118 goes with 168, only 50 further on.
 */
const powerLimits: readonly Row[] = [
  divider('ExportControl'),
  choice('ExportSoftLimit', { title: 'SoftLimit', word: 105, reg: 161 }),
  watts('ExportSoftLimitPower', 'SoftLimit', 0, 15000, { word: 118, reg: 168, visible: is('ExportSoftLimit', 1) }),
  choice('ExportHardLimit', { title: 'HardLimit', word: 106, reg: 162 }),
  watts('ExportHardLimitPower', 'HardLimit', 0, 15000, { word: 110, reg: 166, visible: is('ExportHardLimit', 1) }),
  divider('GeneralControl'),
  choice('GeneralSoftLimit', { title: 'SoftLimit', word: 107, reg: 163 }),
  plain('GeneralSoftLimitPower', 'SoftLimit', 0, 15000, {
    unit: 'VA',
    word: 109,
    reg: 165,
    visible: is('GeneralSoftLimit', 1),
  }),
  choice('GeneralHardLimit', { title: 'HardLimit', word: 108, reg: 164 }),
  plain('GeneralHardLimitPower', 'HardLimit', 0, 15000, {
    unit: 'VA',
    word: 111,
    reg: 167,
    visible: is('GeneralHardLimit', 1),
  }),
]

/**
 * Hangs on another bit of word 174, the word that also decides about the network choice.
 */
const extendedBattery = choice('ExtendBATFUNC', { title: 'ExtendBATFUNC', word: 184, reg: 186, when: bit(174, 4) })

// ---- the page ------------------------------------------------------------------------------------------

export function brommetAdvanced(protocol: Protocol): SettingsPage {
  const { choiceGroup, gridCode, hertz, percent, registersOnly, olderOnly } = rowsIn(protocol)
  // The protocols can need opposite lists. For the average limits, registers name the grids that
  // have them and the older protocol those that don't, so code 32, named in neither list, gets no
  // average limits with registers but does with the older protocol.
  const inRegisters = protocol === 'register'
  // Kept as plain numbers, not as a rule, so that they can be joined with other lists below. With
  // registers this is 2, 19, 29 and 30, otherwise 2 and 19.
  const australian = [2, 19, ...registersOnly(29, 30)]
  const danish = [6, 7, ...registersOnly(27)]
  // Empty with the older protocol, so there the rules built from it name no grid, and the fast
  // limits are withheld from none.
  const romanian = registersOnly(28)
  const [isAustralian, isItalian] = [grid(...australian), grid(9)]
  const generic = true
  // Rows of the power factor follow factMode: 3 brings the lock points, 4 the voltage settings and
  // 5 the fixed reactive power, each for its own grids. With registers, grid 29 in mode 4 shows
  // the voltage ranges and the response curve, but not the voltage rates, which belong to the
  // Danish codes and 9.
  return {
    title: 'AdvancedSetting',
    protocol,
    gridCode: whole(4),
    back: '/setting',
    groups: [
      { title: 'Safety', rows: [gridCode(3), ...registersOnly(network)] },
      {
        title: 'PowerFactor',
        rows: [
          powerFactorForm({
            protocol,
            excited: ['OverExcited1', 'UnderExcited1'],
            offered: [
              { grid: [...australian, ...danish, 9], modes: [0, 1, 2, 3, 4, 5] },
              { grid: [21], modes: [0, 1, 2] },
            ],
            otherwise: [0, 1, 2, 3],
            curve: not(grid(21)),
          }),
          ...lockPoints(protocol, all(mode('factMode', 3), isItalian)),
          ...voltageRates(protocol, all(mode('factMode', 4), grid(...danish, 9))),
          ...voltageRanges(protocol, all(mode('factMode', 4), isAustralian)),
          ...registersOnly(...under(all(mode('factMode', 4), isAustralian), responseCurve)),
          fixedReactivePower(protocol, all(mode('factMode', 5), grid(...australian, ...danish, 9))),
        ],
      },
      {
        title: 'Grid',
        rows: [
          ...gridLimits(protocol, withBattery, {
            fast: not(grid(...romanian)),
            average: inRegisters
              ? grid(1, 2, 4, 5, 6, 7, 9, 11, 12, 15, 16, 17, 18, 19, 21, 27, 29, 30, 31)
              : not(grid(0, 3, 8, 10, 13, 14, 20)),
          }),
          ...frequencyDroop(protocol, grid(...danish)),
          droopDelay(protocol, isItalian),
          ...tripTimes(protocol, isItalian, grid(9, ...romanian)),
          ...under(isItalian, [
            hertz('UFPL_StartPoint', 'UFPL_StartPoint', '47.00', '49.90', { word: 161, reg: 148, generic }),
            hertz('OFPL_StartPoint', literal('OFPL_StartPoint'), '50.10', '52.00', { word: 162, reg: 149, generic }),
          ]),
          ...registersOnly(seconds('TimeStart', 'TimeStart', 15, 1000, { word: 171, reg: 158, when: not(grid(24)) })),
        ],
      },
      {
        title: 'Charger',
        when: wordIs(32, 1),
        rows: [percent('BatteryMinEnergy', 'MinCapacity', 5, 100, { word: 31, reg: 32 })],
      },
      choiceGroup('H/LVRTFunction', 'H/LVRT', {
        word: 170,
        reg: 157,
        generic,
        when: inRegisters ? grid(1, 2, 24, 26, 28) : undefined,
      }),
      exportControl(protocol, inRegisters ? not(isAustralian) : undefined),
      voltWatt(protocol, 121, grid(...australian, ...romanian)),
      demandResponse(protocol, isAustralian),
      powerGradient(protocol, isAustralian),
      choiceGroup('GlblMPPTFunction', 'wGlobalMPPTFuncEnable', { word: 142, reg: 132, generic }),
      ...olderOnly(choiceGroup('ParallelSetting', 'ParallelSetting', { word: 150, reg: 146, generic, columns: roles })),
      choiceGroup(literal('Grid service'), 'GridService', { word: 143, reg: 135, generic, when: isItalian }),
      { title: 'BatteryAwaken', rows: [batteryAwaken(protocol)] },
      ...registersOnly<Group>(
        { title: 'AS4777Setting', when: isAustralian, rows: powerLimits },
        { title: 'ExtendBATFUNC', rows: [extendedBattery] },
      ),
      { title: 'Reset', rows: resetLogs(protocol, 144) },
      newPassword(protocol),
    ],
  }
}
