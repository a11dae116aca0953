/*
 * Describes the advanced settings page of one inverter family by putting shared groups in display
 * order. Groups written as calls are built for this page, some from a register or a rule given
 * here; the others are the same objects that other pages can use. Only a few groups are spelled
 * out in place, among them the two serial ports and the shadow scan.
 */
import { bit, grid, literal, on, type SettingsPage } from '../../kit/page'
import { choice, choiceGroup, password, plain, selfTest, wordHigh, wordLow } from '../../kit/rows'
import { high, low, whole } from '../../kit/words'
import {
  batteryCurrents,
  batteryHeating,
  baudRates,
  connections,
  modbusPort,
  powerLimit,
  resets,
  safety,
  scans,
  transferSwitch,
} from '../hybrids/common'
import {
  batteryForCharger,
  chargerLimit,
  exportLimit,
  extendedBattery,
  generator,
  gridBias,
  hotStandby,
  mainBreaker,
  meters,
  newFirmware,
  offGrid,
  parallel,
  portUse,
} from '../hybrids/singlePhase/equipment'
import { gridParameters } from '../hybrids/singlePhase/gridParameters'
import { activePower, demandResponse, reactivePower, rideThrough } from '../hybrids/singlePhase/powerQuality'

/**
 * The two scan choices share register 106: PV1 has the low byte and PV2 the high byte. Each names
 * the other's byte as `other`, because a register is written whole and the neighbour's setting
 * would be lost otherwise. With PV1 on High (3) and PV2 on low (1), the register holds 1 * 256 + 3
 * = 259. Battery heating starts at register 116 and so takes 116 to 120.
 */
export const hollinAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(60),
  back: '/hollinsetlist',
  groups: [
    safety(23),
    gridParameters,
    { title: 'Charger', rows: [...batteryCurrents, chargerLimit()] },
    exportLimit(),
    choiceGroup('PvConnection', 'PVConnectionValue', {
      word: 153,
      reg: 154,
      columns: connections,
      when: newFirmware,
    }),
    choiceGroup(literal('ShutDownEnable'), 'ShutDownEnableValue', { word: 154, reg: 155, when: newFirmware }),
    choiceGroup('MicroGridEn', 'MicroGridEnableValue', { word: 155, reg: 156, when: newFirmware }),
    meters(),
    {
      title: literal('GMPPT'),
      rows: [
        choice('ShadowFixValue', {
          title: 'PV1Control',
          read: low(105),
          reg: 106,
          half: 'low',
          other: wordHigh(105),
          columns: scans,
        }),
        choice('PV2ControlValue', {
          title: 'PV2Control',
          read: high(105),
          reg: 106,
          half: 'high',
          other: wordLow(105),
          columns: scans,
        }),
      ],
    },
    { title: literal('Modbus'), rows: [portUse('FunctionSelectValue', on('dongle')), ...modbusPort('Address')] },
    {
      title: literal('Internal485'),
      rows: [
        // Of its own name: what is saved for the other port's row doesn't show here until the next read.
        portUse('InternalFunctionSelectValue'),
        choice('InternalModBusValue', { title: 'ModbusBaudrate', word: 114, reg: 115, columns: baudRates }),
        plain('InternalModBusAddressValue', 'Address', 1, 255, { word: 113, reg: 114 }),
      ],
    },
    transferSwitch,
    reactivePower,
    activePower,
    rideThrough,
    powerLimit,
    demandResponse,
    mainBreaker,
    batteryHeating(116, bit(49, 0)),
    extendedBattery(),
    offGrid(),
    parallel(),
    generator(),
    hotStandby(),
    gridBias(),
    resets,
    batteryForCharger(),
    { title: 'NewPassword', rows: [password({ reg: 80 })] },
    selfTest(grid(9)),
  ],
}
