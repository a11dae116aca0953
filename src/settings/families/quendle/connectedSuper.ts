import type { SettingsPage } from '../../kit/page'
import { command, factoryReset, watts, wordHigh } from '../../kit/rows'

/** For the inverter that is connected over Bluetooth: shorter than the other roads' page. */
export const quendleConnectedSuper: SettingsPage = {
  title: 'SuperSetting',
  back: { bluetooth: '/bluetoothsetting' },
  groups: [
    {
      title: 'FactoryPowerLimit',
      rows: [watts('FactoryPowerLimitValue', 'FactoryPowerLimit', 0, 60000, { word: 30, reg: 13 })],
    },
    {
      title: 'Reset',
      rows: [
        command('ResetInverterE2PROM', { reg: 11, half: 'high', other: wordHigh(5) }),
        factoryReset(command('Restorefactorysettings', { reg: 8, send: 256 })),
      ],
    },
  ],
}
