import { rowsIn } from '../../kit/eitherProtocol'
import {
  all,
  choices,
  type Device,
  type Group,
  grid,
  is,
  literal,
  mode,
  type Protocol,
  type SettingsPage,
} from '../../kit/page'
import { powerFactorForm } from '../../kit/powerFactor'
import { choiceGroup, command, readOnly, resetWifi, under } from '../../kit/rows'
import { always, whole } from '../../kit/words'
import {
  droopDelay,
  gridLimits,
  lockPoints,
  measuredTrips,
  newPassword,
  pvConnection,
  resetLogs,
  tripTimes,
  voltageRanges,
  voltageRates,
  voltWatt,
  withoutBattery,
} from '../olderMap'
import { gridCodes } from './gridCodes'
import { meterAndPorts } from './meterAndPorts'

const generic = true

function powerFactor(protocol: Protocol): Group {
  const codes = gridCodes(protocol)
  return {
    title: 'PowerFactor',
    rows: [
      powerFactorForm({
        protocol,
        excited: ['OverExcited', 'UnderExcited'],
        offered: codes.offeredModes,
        otherwise: [0, 1, 2],
        curve: codes.curve,
      }),
      ...lockPoints(protocol, all(mode('factMode', 3), codes.italian)),
      ...voltageRates(protocol, all(mode('factMode', 4), codes.voltageRates)),
      ...voltageRanges(protocol, all(mode('factMode', 4), codes.australasian)),
      rowsIn(protocol).plain('bQpower_set', 'bQpower_set', -5000, 5000, {
        word: 132,
        reg: 124,
        signed: true,
        when: all(mode('factMode', 5), codes.fixedPower),
      }),
    ],
  }
}

function gridProtection(protocol: Protocol): Group {
  const { hertz, percent, registersOnly, seconds } = rowsIn(protocol)
  const { droop, italian } = gridCodes(protocol)
  /** By dongle the older page writes its bounds without decimals. */
  const tenths = (bound: string) => (device: Device) =>
    protocol === 'older' && device.road === 'dongle' ? Number(bound) : bound
  return {
    title: 'Grid',
    rows: [
      ...gridLimits(protocol, withoutBattery),
      hertz('wFreqSetPoint', 'wFreqSetPoint', '50.20', '50.50', { word: 99, reg: 91, when: droop }),
      percent('wFreqDroopRate', 'wFreqDroopRate', 2, 12, { word: 100, reg: 92, when: droop }),
      droopDelay(protocol, italian),
      ...tripTimes(protocol, italian),
      ...measuredTrips(137),
      seconds('T_Start', 'T_Start', 15, 1000, { word: 140, reg: 132, generic }),
      seconds('Q_3Tau', literal('Q_3Tau'), tenths('6.0'), tenths('60.0'), {
        word: 148,
        reg: 138,
        generic,
        fixed: 10,
        when: grid(1),
      }),
      ...registersOnly(seconds('ReconnectionTime', 'ReconnectionTime', 15, 1000, { word: 162, reg: 153 })),
    ],
  }
}

/** Registers tell a meter from a transformer, and hold less for Australia. */
function exportControl(protocol: Protocol): Group {
  const { choice, watts } = rowsIn(protocol)
  const inRegisters = protocol === 'register'
  const { australian } = gridCodes(protocol)
  return {
    title: 'ExportControl',
    rows: [
      choice('wMeterType', {
        title: 'ExportControl',
        word: 135,
        reg: 96,
        columns: inRegisters ? choices('Disabled', 'Meter', literal('CT')) : undefined,
      }),
      watts('ExportLimit', 'UserValue', 0, device => (inRegisters && australian(device) ? 4999 : 20000), {
        word: 63,
        reg: 66,
        when: inRegisters ? device => !!device.value('wMeterType') : is('wMeterType', 1),
      }),
    ],
  }
}

function lineImpedance(protocol: Protocol): Group {
  const { choice } = rowsIn(protocol)
  const inRegisters = protocol === 'register'
  return {
    title: 'LineImpedanceEnable',
    rows: [
      choice('LineImpedanceEnable', { title: 'LineImpedanceEnable', word: 143, reg: 127, generic }),
      ...under(is('LineImpedanceEnable', 1), [
        // The device doesn't tell it.
        choice('LineImpedanceResetState', {
          title: literal('Reset'),
          reg: 128,
          generic,
          read: inRegisters ? always(0) : undefined,
        }),
        readOnly('LineImpedance', { title: 'LineImpedanceValue', unit: 'Ω', read: whole(144, inRegisters ? 1000 : 1) }),
      ]),
    ],
  }
}

/** Registers report the connection as they take it. */
const pvConnectionInRegisters = choiceGroup('PvConnection', 'PvMode', {
  word: 5,
  reg: 10,
  columns: [
    { text: 'Comm', code: 1 },
    { text: 'Multi', code: 2 },
  ],
})

export function pimbrelAdvanced(protocol: Protocol): SettingsPage {
  const rows = rowsIn(protocol)
  const { australasian } = gridCodes(protocol)
  return {
    title: 'AdvancedSetting',
    protocol,
    gridCode: whole(4),
    back: '/setting',
    groups: [
      { title: 'Safety', rows: [rows.gridCode(4)] },
      powerFactor(protocol),
      gridProtection(protocol),
      rows.choiceGroup('H/LVRTFunction', 'H/LVRT', { word: 149, reg: 139, generic }),
      exportControl(protocol),
      voltWatt(protocol, 125, australasian, under),
      rows.choiceGroup('DRMFunction', 'wAS4777PowerManagerEnable', {
        word: 142,
        reg: 126,
        generic,
        when: australasian,
      }),
      lineImpedance(protocol),
      {
        title: 'SetWgra',
        when: australasian,
        rows: [rows.percent('SetWgra', 'SetWgra', '5.00', '100.00', { word: 125, reg: 117, fixed: 100 })],
      },
      rows.choiceGroup('InverterStartStop', 'Inverter_Start_Stop', { word: 146, reg: 136, generic }),
      protocol === 'register' ? pvConnectionInRegisters : pvConnection(protocol),
      rows.choiceGroup(literal('Earth Detect'), 'EarthDetect', { word: 147, reg: 137, generic }),
      {
        title: 'Reset',
        rows: [
          ...resetLogs(protocol, 129),
          ...rows.registersOnly(command('ResetMeter', { reg: 131 }), resetWifi('ResetWifi', 145)),
        ],
      },
      ...rows.registersOnly(...meterAndPorts),
      newPassword(protocol),
    ],
  }
}
