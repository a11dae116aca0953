import { bit, grid, literal, type SettingsPage } from '../../kit/page'
import { choice, password, plain, selfTest } from '../../kit/rows'
import { whole } from '../../kit/words'
import {
  batteryCurrents,
  batteryHeating,
  baudRates,
  modbusPort,
  portUses,
  powerLimit,
  resets,
  safety,
  transferSwitch,
} from '../hybrids/common'
import {
  australianLimits,
  chargerLimit,
  exportLimit,
  extendedBattery,
  generator,
  gridBias,
  hotStandby,
  mainBreaker,
  meters,
  offGrid,
  panelConnection,
  parallel,
  phaseBalance,
  stringScans,
} from '../hybrids/threePhase/equipment'
import { gridParameters } from '../hybrids/threePhase/gridParameters'
import { activePower, demandResponse, reactivePower, rideThrough } from '../hybrids/threePhase/powerQuality'
import { codes } from './gridCodes'

export const jessopAdvanced: SettingsPage = {
  title: 'AdvancedSetting',
  gridCode: whole(60),
  back: '/jessopsetlist',
  groups: [
    safety(24),
    gridParameters(codes.protection),
    { title: 'Charger', rows: [...batteryCurrents, chargerLimit()] },
    exportLimit,
    meters(),
    stringScans(),
    { title: literal('Modbus'), rows: modbusPort('Address') },
    {
      title: literal('Internal485'),
      rows: [
        choice('CommFunSelectValue', {
          title: 'FuncSelect',
          word: 187,
          reg: 188,
          columns: portUses,
        }),
        choice('InternalModBusValue', { title: 'ModbusBaudrate', word: 168, reg: 169, columns: baudRates }),
        plain('InternalModBusAddressValue', 'Address', 1, 255, { word: 167, reg: 168 }),
      ],
    },
    transferSwitch,
    reactivePower(codes.reactivePower),
    activePower(),
    rideThrough(codes.rideThrough),
    powerLimit,
    demandResponse(codes.demandResponse),
    parallel(),
    mainBreaker,
    phaseBalance,
    batteryHeating(176, bit(170, 0)),
    offGrid(),
    australianLimits,
    generator(),
    hotStandby(),
    extendedBattery(),
    gridBias(),
    panelConnection(),
    resets,
    { title: 'NewPassword', rows: [password({ reg: 116 })] },
    selfTest(grid(9, 38, 39)),
  ],
}
